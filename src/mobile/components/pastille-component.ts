import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonIcon } from '@ionic/angular/ion-icon';
import { KeyboardService } from '@mobile/shell/platform/keyboard-service';
import { addIcons } from 'ionicons';
import { bluetooth, location } from 'ionicons/icons';

export enum PastilleColorStyle {
  DARK_GRADIENT = 'dark-gradient',
  LIGHT_THEME = 'light-theme',
}

/**
 * The large round icon of set-up and search pages. It is hidden while the keyboard is open, to leave room for the form.
 */
@Component({
  selector: 'app-pastille',
  imports: [IonIcon],
  template: `
    @if (!keyboardShown()) {
      <div class="pastille" [class]="[animation(), colorStyle()]" aria-hidden="true">
        <div class="circle">
          @if (isGlyph()) {
            <i class="pastille-icon" [class]="icon()"></i>
          } @else {
            <ion-icon class="pastille-icon" [name]="icon()" />
          }
        </div>
      </div>
    }
  `,
  styleUrl: './pastille-component.scss',
})
export class PastilleComponent {
  /** A class of the icon font, or the name of one of the toolkit's icons. */
  readonly icon = input('');
  readonly animation = input('');
  readonly colorStyle = input(PastilleColorStyle.DARK_GRADIENT);

  protected readonly keyboardShown = toSignal(inject(KeyboardService).keyboardShown);
  protected readonly isGlyph = computed(() => this.icon().startsWith('kob-'));

  constructor() {
    addIcons({ bluetooth, location });
  }
}

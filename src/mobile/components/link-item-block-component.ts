/*
 * Lays out an icon, a label, a description and projected content in an Ionic item. It neither
 * navigates nor emits, so a click bubbles up to the tag.
 */
import { booleanAttribute, Component, input } from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { TranslatePipe } from '@ngx-translate/core';

/** A row that opens another page. The page handles the click on the block. */
@Component({
  selector: 'app-link-item-block',
  imports: [IonItem, IonLabel, TranslatePipe],
  template: `
    <ion-item button detail="true">
      @if (iconName()) {
        <i slot="start" [class]="iconName()" aria-hidden="true"></i>
      }
      <ion-label>
        <b [class.link-text]="!readonly()">{{ label() | translate }}</b>
        <small>{{ descriptiveLabel() | translate }}</small>
        <ng-content />
      </ion-label>
    </ion-item>
  `,
  styles: ':host { display: block; }',
})
export class LinkItemBlockComponent {
  /**
   * Used as the whole class of the icon. Without it, no icon element is created.
   */
  readonly iconName = input<string>();
  readonly label = input('');
  readonly descriptiveLabel = input('');
  /**
   * Takes the link style from the label. The row remains a button, so the page decides what a
   * click does.
   */
  readonly readonly = input(false, { transform: booleanAttribute });
}

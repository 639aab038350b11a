/*
 * Lists the given entries as tappable rows and answers with the one that was tapped. If the entry
 * has a route, the tap first opens that page; then it closes the surrounding popover with the
 * entry as its data, which is what `PopupService.choose` returns.
 */
import { Component, ElementRef, inject, input } from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { NavController } from '@ionic/angular/nav-controller';
import { type MoreMenuItem } from './more-menu-item';

/** The menu that a more button opens. */
@Component({
  selector: 'app-more-menu-pop-over',
  imports: [IonItem, IonLabel],
  template: `
    @for (item of items(); track item) {
      <ion-item button detail="false" class="more-menu-item" (click)="onAction(item)">
        @if (item.icon) {
          <i slot="start" class="clickable-icon" [class]="item.icon" aria-hidden="true"></i>
        }
        <ion-label class="more-action-text" [class.selected]="item.isSelected">{{ item.label }}</ion-label>
      </ion-item>
    }
  `,
  styles: `
    :host {
      display: block;
      padding: 0.6rem 0;
    }

    ion-item {
      --min-height: 4.8rem;
    }

    .selected {
      color: var(--link);
      font-weight: 600;
    }
  `,
})
export class MoreMenuPopOverComponent {
  readonly items = input.required<MoreMenuItem[]>();

  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private readonly navController = inject(NavController);
  private isAnswered = false;

  /** Only the first tap counts, since the entries can still be tapped while the menu closes. */
  async onAction(item: MoreMenuItem): Promise<void> {
    if (this.isAnswered) {
      return;
    }
    // Set before the first `await`, because another tap can arrive while the navigation is still
    // running.
    this.isAnswered = true;
    if (item.route) {
      await this.navController.navigateForward(item.route, item.routeOptions);
    }
    // The popover is created outside this component, so it is found by going up from the host
    // element.
    await this.host.closest('ion-popover')?.dismiss(item);
  }
}

import { inject, Injectable, type Type } from '@angular/core';
import { RunningCommands } from '@common/session/running-commands';
import { PopoverController } from '@ionic/angular/popover-controller';
import { TranslateService } from '@ngx-translate/core';
import { defer, filter, firstValueFrom, fromEvent, type Observable } from 'rxjs';
import { type MoreMenuItem } from './more-menu-item';
import { MoreMenuPopOverComponent } from './more-menu-pop-over-component';
import { type PopupButtonItem, type PopupContent } from './popup-content';
import { PopupsComponent } from './popups-component';

type PopoverOptions = Parameters<PopoverController['create']>[0];

/**
 * Opens popups and menus. The methods answer with the user's choice, or with `undefined` if the user tapped outside.
 */
@Injectable({ providedIn: 'root' })
export class PopupService {
  private readonly popoverController = inject(PopoverController);
  private readonly runningCommands = inject(RunningCommands);
  private readonly translateService = inject(TranslateService);

  /** Shows a question or message in the middle of the screen. */
  ask(popoverContent: PopupContent): Promise<PopupButtonItem | undefined> {
    return this.open(PopupsComponent, { popoverContent });
  }

  /** Opens a popup with its own component, which uses `app-popups` as its frame. */
  open<Answer = PopupButtonItem>(
    component: Type<unknown>,
    componentProps: Record<string, unknown> = {},
  ): Promise<Answer | undefined> {
    return this.present({ component, componentProps, cssClass: 'centered-popover' });
  }

  /** Opens a menu at the button that was tapped. */
  choose<Id>(event: Event, items: MoreMenuItem<Id>[]): Promise<MoreMenuItem<Id> | undefined> {
    return this.present({
      component: MoreMenuPopOverComponent,
      componentProps: { items },
      event,
      htmlAttributes: { role: 'dialog', 'aria-label': this.translateService.instant('global-common.more-actions') },
    });
  }

  /** Runs as a command until the popup closes, so that a second tap doesn't open a second popup. */
  private present<Answer>(options: PopoverOptions): Promise<Answer | undefined> {
    const answer = defer(() => this.show<Answer>(options));
    return firstValueFrom(this.runningCommands.once('popup', options, answer));
  }

  private async show<Answer>(options: PopoverOptions): Promise<Answer | undefined> {
    const popover = await this.popoverController.create({ arrow: false, ...options });
    const turns = options.event ? this.turns().subscribe(() => void popover.dismiss()) : undefined;
    await popover.present();
    const { data } = await popover.onDidDismiss<Answer>();
    turns?.unsubscribe();
    return data;
  }

  /**
   * Emits when the phone is turned. Menus then close, since their button has moved. Only a new width counts, because
   * the keyboard changes the height.
   */
  private turns(): Observable<unknown> {
    const width = innerWidth;
    return fromEvent(window, 'resize').pipe(filter(() => innerWidth !== width));
  }
}

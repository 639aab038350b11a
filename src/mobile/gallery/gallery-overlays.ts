/*
 * Opens popups, menus, a loading spinner and a toast on demand, with contents that strain their
 * layout. The two popup methods wait for the user and then store the outcome in a shared signal,
 * where the page and its tests can read it. The spinner and the toast report nothing back.
 */
import { Component, inject, signal } from '@angular/core';
import { ToastController } from '@ionic/angular/toast-controller';
import { type PopupContent } from '@mobile/components/popups/popup-content';
import { PopupService } from '@mobile/components/popups/popup-service';
import { SharedModule } from '@mobile/components/shared-module';
import { LoadingSpinnerService } from '@mobile/shell/loading-spinner-service';

@Component({ selector: 'app-gallery-overlays', imports: [SharedModule], templateUrl: './gallery-overlays.html' })
export class GalleryOverlays {
  protected readonly answer = signal('');
  /**
   * The keys are the names that ask() accepts. The entries differ in what they leave out or
   * overdo: "three" has no message, "wide" has no title but long German words, and "long" repeats
   * a paragraph twelve times. Some button texts are translation keys, others are plain words.
   */
  protected readonly popups: Record<string, PopupContent> = {
    question: {
      title: 'Delete this network',
      message: "Clients of Guest Wi-Fi will be disconnected. This can't be undone.",
      buttonItems: [{ text: 'popup-confirm.button-cancel' }, { text: 'popup-confirm.button-delete' }],
    },
    three: {
      title: 'Software update',
      buttonItems: [{ text: 'Later' }, { text: 'Tonight' }, { text: 'popup-confirm.button-install' }],
    },
    wide: {
      message: 'Die Benachrichtigungseinstellungen wurden noch nicht gespeichert.',
      buttonItems: [{ text: 'Änderungen verwerfen' }, { text: 'Weiter bearbeiten' }],
    },
    long: {
      title: 'Terms',
      message: '<p>Every device of the site restarts, one after the other.</p>'.repeat(12),
      buttonItems: [{ text: 'popup-confirm.button-ok' }],
    },
  };

  private readonly popupService = inject(PopupService);
  private readonly toastController = inject(ToastController);
  private readonly loadingSpinnerService = inject(LoadingSpinnerService);

  protected async ask(name: string): Promise<void> {
    // The name must be a key of the popups. For another one the lookup yields undefined, which is
    // passed on as it is.
    const button = await this.popupService.ask(this.popups[name]);
    // A popup that yields no button is recorded as "none", so that it can be told from the initial
    // empty answer.
    this.answer.set(button?.text ?? 'none');
  }

  protected async choose(event: Event): Promise<void> {
    // The entries cover a plain item, a preselected one, one with a route and one with a label
    // that is long for a narrow menu.
    const item = await this.popupService.choose(event, [
      { id: 'rename', label: 'Rename', icon: 'kob-edit' },
      { id: 'restart', label: 'Restart', icon: 'kob-restart', isSelected: true },
      { id: 'rows', label: 'Open the rows', icon: 'kob-list-todo', route: '/gallery/rows' },
      { id: 'long', label: 'Aus der Gerätegruppe entfernen und zurücksetzen', icon: 'kob-trash' },
    ]);
    // Records the id here, not the label: choosing "Rename" gives "rename".
    this.answer.set(item?.id ?? 'none');
  }

  protected load(): void {
    // The result isn't awaited, so load() returns at once.
    void this.loadingSpinnerService.present('global-common.loading', 3000);
  }

  protected async toast(): Promise<void> {
    // The toast goes after five seconds or when its button is tapped, whichever comes first.
    const toast = await this.toastController.create({
      message: 'Your internet connection appears to be offline.',
      duration: 5000,
      buttons: ['OK'],
    });
    await toast.present();
  }
}

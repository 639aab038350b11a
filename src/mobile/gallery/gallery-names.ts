/*
 * Puts one string that contains tags into list items, a form control, links, tabs and overlays, so
 * that a place that renders it as HTML is easy to spot. The fields hold it in the shapes that the
 * components take, while show() covers the overlays, which exist only after a call.
 */
import { Component, inject } from '@angular/core';
import { FormControl } from '@angular/forms';
import { escapeHtml } from '@common/vocabulary/escape-html';
import { ToastController } from '@ionic/angular/toast-controller';
import { PopupService } from '@mobile/components/popups/popup-service';
import { SharedModule } from '@mobile/components/shared-module';

/** All components that show names, with a name that contains markup. It must show as plain text. */
@Component({ selector: 'app-gallery-names', imports: [SharedModule], templateUrl: './gallery-names.html' })
export class GalleryNames {
  protected readonly name = '<b>AP</b><img src="http://x.test/y">';
  protected readonly items = [{ id: this.name, value: this.name, label: this.name, descriptiveLabel: this.name }];
  protected readonly control = new FormControl(this.name);
  protected readonly links = [{ id: 'link', text: this.name }];
  /**
   * Only the name is escaped. The double braces aren't template literal syntax, so {{link}} stays
   * in the string as a placeholder.
   */
  protected readonly sentence = `${escapeHtml(this.name)} {{link}}`;
  protected readonly tabs = [{ id: 'tab', text: this.name }];

  private readonly popupService = inject(PopupService);
  private readonly toastController = inject(ToastController);

  protected async show(event: Event): Promise<void> {
    const toast = await this.toastController.create({ message: this.name, duration: 5000 });
    // This waits until the toast is shown, not until it is gone, so the toast can still be visible
    // when the choice opens.
    await toast.present();
    await this.popupService.choose(event, [{ id: 'name', label: this.name }]);
    // Opens only after the choice has settled. The message is escaped, unlike the title and the
    // button text, which get the raw name.
    await this.popupService.ask({
      title: this.name,
      message: escapeHtml(this.name),
      buttonItems: [{ text: this.name, id: 'gallery-name-button' }],
    });
  }
}

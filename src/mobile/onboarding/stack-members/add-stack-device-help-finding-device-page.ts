/*
 * Shows a static help text, taken wholly from translations. The header, section title and body are
 * found by adding a suffix to one common key.
 */
import { Component } from '@angular/core';
import { SharedModule } from '@mobile/components/shared-module';

/** Explains why a switch can't be selected for a stack. */
@Component({
  selector: 'app-add-stack-device-help-finding-device',
  imports: [SharedModule],
  template: `
    <ion-header id="add-stack-device-help-finding-device-page-header">
      <app-plain-toolbar back="/"><app-alerts-button /></app-plain-toolbar>
    </ion-header>
    <ion-content id="add-stack-device-help-finding-device-page-content">
      <app-page-header [title]="texts + '.header'" />
      <h2>{{ texts + '.section-header' | translate }}</h2>
      @let paragraphs = $any(texts + '.text' | translate);
      <p>{{ paragraphs[0] }}</p>
      <ul>
        @for (reason of paragraphs.slice(1); track $index) {
          <li>{{ reason }}</li>
        }
      </ul>
    </ion-content>
  `,
  styleUrl: './stack-help-page.scss',
})
export class AddStackDeviceHelpFindingDevicePage {
  /**
   * The translation at '.text' must be a list: the first entry becomes the paragraph, the others
   * the bullets. Three entries give one paragraph and two bullets.
   */
  protected readonly texts = 'device-stack-add-device-help-add-device.help-finding-device';
}

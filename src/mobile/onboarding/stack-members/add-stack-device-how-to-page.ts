import { Component } from '@angular/core';
import { SharedModule } from '@mobile/components/shared-module';

/** Shows how the switches of a stack are connected. */
@Component({
  selector: 'app-add-stack-device-how-to',
  imports: [SharedModule],
  template: `
    <ion-header id="add-stack-device-how-to-page-header">
      <app-plain-toolbar back="/"><app-alerts-button /></app-plain-toolbar>
    </ion-header>
    <ion-content id="add-stack-device-how-to-page-content">
      <app-page-header title="device-stack-add-device.header-how-to" />
      <img src="./assets/img/quick-card/extend-stack.png" alt="" />
      <h2>{{ 'extend-assistant-wired.stack.title' | translate }}</h2>
      @for (paragraph of $any('extend-assistant-wired.stack.text' | translate); track $index) {
        <p>{{ paragraph }}</p>
      }
    </ion-content>
  `,
  styleUrl: './stack-help-page.scss',
})
export class AddStackDeviceHowToPage {}

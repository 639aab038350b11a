import { Component } from '@angular/core';
import { SharedModule } from '@mobile/components/shared-module';

/** Shows how the switches of a stack are connected. */
@Component({
  selector: 'app-add-stack-device-how-to',
  imports: [SharedModule],
  template: `
    <ion-header id="add-stack-device-how-to-page-header">
      <ion-toolbar>
        <ion-buttons slot="start"><ion-back-button defaultHref="/" /></ion-buttons>
        <ion-buttons slot="end"><app-alerts-button /></ion-buttons>
      </ion-toolbar>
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

/*
 * Offers the found devices as radio buttons and acts as a form control that holds one string. A
 * value from the form comes in through writeValue() and marks the matching radio button. A choice
 * of the user goes through onChange() to the form block and then to the parent. Rows are tracked
 * by serial number, but the chosen value is the MAC address.
 */
import { Component, input, output } from '@angular/core';
import { type DiscoveredDevice } from '@common/onboarding/discovered-device';
import { FormBlock } from '@mobile/components/forms/form-block';
import { provideValueAccessor } from '@mobile/components/forms/value-accessor-base';
import { SharedModule } from '@mobile/components/shared-module';
import { DetectedDeviceItemComponent } from './detected-device-item-component';

/** A list of the devices found, to choose one. The value is its MAC address. */
@Component({
  selector: 'app-detected-device-radio-block-selection',
  imports: [DetectedDeviceItemComponent, SharedModule],
  providers: [provideValueAccessor(() => DetectedDeviceRadioBlockSelectionComponent)],
  template: `
    <div class="card">
      <ion-radio-group class="rows" [value]="value" (ionChange)="onChange($event.detail.value)">
        @for (device of devices(); track device.serialNumber) {
          @let macAddress = device.macAddress.getValue();
          <ion-radio
            labelPlacement="end"
            justify="start"
            [id]="'detected-device-radio-' + macAddress"
            [value]="macAddress"
          >
            <app-detected-device-item [device]="device" [showDeviceLinkIcon]="false" />
          </ion-radio>
        }
      </ion-radio-group>
    </div>
  `,
  styles: `
    /* Without this, the toolkit's radio buttons would lie above the header while the list is scrolled. */
    :host {
      display: block;
      isolation: isolate;
    }

    ion-radio {
      padding-inline-start: 14px;
    }

    app-detected-device-item {
      margin-inline-start: -14px;
    }
  `,
})
export class DetectedDeviceRadioBlockSelectionComponent extends FormBlock<string> {
  readonly devices = input<readonly DiscoveredDevice[]>([]);
  readonly radioChange = output<string>();

  /**
   * A form passes null when it is reset. That becomes '' here, as String(null) would give the text
   * "null".
   */
  override writeValue(value: unknown): void {
    super.writeValue(value ? String(value) : '');
  }

  /**
   * The inherited choose() runs first, so a listener of radioChange is called after the form block
   * has handled the new address.
   */
  protected onChange(macAddress: string): void {
    this.choose(macAddress);
    this.radioChange.emit(macAddress);
  }
}

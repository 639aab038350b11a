/*
 * Draws one row for a device, with its model's icon, its name and a line of type text. Whether the
 * device is an IgnoredDevice decides the rest: a details button then replaces the type text, and
 * the icon at the end becomes an error icon instead of the link type's. The button opens a popup
 * with the text of the reason.
 */
import { booleanAttribute, Component, computed, inject, input } from '@angular/core';
import { type DeviceBase } from '@common/devices/device-base';
import { IgnoredDevice } from '@common/onboarding/ignored-device';
import { PopupService } from '@mobile/components/popups/popup-service';
import { SharedModule } from '@mobile/components/shared-module';

/** A device that was found. If it can't be added, a link explains why. */
@Component({
  selector: 'app-detected-device-item',
  imports: [SharedModule],
  host: { '[id]': "'detected-device-item-' + device().macAddress.getValue()" },
  template: `
    @let model = device().model;
    <div class="row">
      <i [class]="model.getIcon()" aria-hidden="true"></i>
      <div class="grow">
        <b><app-font-resize-text [text]="device().name" /></b>
        @if (ignoredReason()) {
          <button type="button" class="link-text" (click)="showReason()">
            {{ 'global-common.view-details' | translate }}
          </button>
        } @else if (model.hasWirelessCapability) {
          <small>{{ model.getStr() | translate }}</small>
        } @else {
          <small>{{ model.getVersion() | translate }} {{ model.getStrShort() | translate }}</small>
        }
      </div>
      @if (showDeviceLinkIcon()) {
        <i
          aria-hidden="true"
          [class]="ignoredReason() ? 'kob-info-circled error-icon' : device().linkType.getIcon() + ' good'"
        ></i>
      }
    </div>
  `,
  styleUrl: './detected-item.scss',
})
export class DetectedDeviceItemComponent {
  readonly device = input.required<DeviceBase>();
  /**
   * The transform lets a bare attribute count as true and the text "false" as false.
   */
  readonly showDeviceLinkIcon = input(true, { transform: booleanAttribute });

  private readonly popupService = inject(PopupService);

  /**
   * Stays undefined for a device of another class, which is how the template picks the normal row.
   */
  protected readonly ignoredReason = computed(() => {
    const device = this.device();
    return device instanceof IgnoredDevice ? device.ignoredReason : undefined;
  });

  /**
   * The reason is set whenever this runs, since the template draws the button only while
   * ignoredReason() is truthy.
   */
  protected showReason(): void {
    void this.popupService.ask({
      message: this.ignoredReason()!.getStr(),
      buttonItems: [{ id: 'detected-device-item-ignored-reason', text: 'popup-confirm.button-ok' }],
    });
  }
}

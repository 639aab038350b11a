/*
 * Lists single devices first, with the ignored ones after the usable ones, and then one row for
 * each stack. The computed signals join the inputs, count the rows and decide whether the large
 * icon is shown above the card. With no rows at all, neither the icon nor the card is drawn. The
 * members of a stack appear only in a popup that its row opens.
 */
import { Component, computed, inject, input } from '@angular/core';
import { type DeviceBase } from '@common/devices/device-base';
import { type AvailableDeviceStack } from '@common/onboarding/available-device-stack';
import { PopupService } from '@mobile/components/popups/popup-service';
import { SharedModule } from '@mobile/components/shared-module';
import { DetectedDeviceItemComponent } from './detected-device-item-component';
import { DeviceStackMembersComponent } from './device-stack-members-component';

/**
 * Used for the row of each stack, and for the large icon when a stack is the only thing found.
 */
const STACK_ICON = 'kob-switch-stacking';

/** The devices and stacks that a search has found. A single one is shown with a large icon. */
@Component({
  selector: 'app-device-list',
  imports: [DetectedDeviceItemComponent, SharedModule],
  template: `
    @if (singleIcon(); as icon) {
      <app-pastille [icon]="icon" />
      <p class="found">{{ 'add-new-devices.label-found' | translate }}</p>
    }
    @if (totalDeviceEntity()) {
      <div class="card" role="list">
        @for (device of allDevices(); track device.id) {
          <app-detected-device-item role="listitem" [device]="device" />
        }
        @for (stack of deviceStacks(); track stack.id) {
          <div role="listitem" class="row">
            <i [class]="stackIcon" aria-hidden="true"></i>
            <div class="grow">
              <b>
                <app-font-resize-text
                  [text]="'device-stack.name' | translate | replace: { deviceSerialNumber: stack.serialNumber }"
                />
              </b>
              <button type="button" class="link-text" (click)="showMembers(stack)">
                {{ 'device-stack.link-view-members' | translate }}
              </button>
            </div>
            <i class="good" [class]="stack.devices.at(0)?.linkType?.getIcon()" aria-hidden="true"></i>
          </div>
        }
      </div>
    }
  `,
  styleUrl: './detected-item.scss',
  styles: `
    .found {
      text-align: center;
    }
  `,
})
export class DeviceListComponent {
  readonly devices = input<readonly DeviceBase[]>([]);
  readonly deviceStacks = input<readonly AvailableDeviceStack[]>([]);
  readonly ignoredAvailableDevices = input<readonly DeviceBase[]>([]);

  private readonly popupService = inject(PopupService);

  protected readonly stackIcon = STACK_ICON;
  protected readonly allDevices = computed(() => [...this.devices(), ...this.ignoredAvailableDevices()]);
  /**
   * A stack counts as one, however many switches it has: two devices, one ignored device and one
   * stack of three switches give 4.
   */
  protected readonly totalDeviceEntity = computed(() => this.allDevices().length + this.deviceStacks().length);
  /**
   * If the total is 1 and allDevices() is empty, the single entry must be a stack, so the missing
   * model falls back to the stack icon. Any other total gives undefined, which hides the large
   * icon.
   */
  protected readonly singleIcon = computed(() =>
    this.totalDeviceEntity() === 1 ? (this.allDevices().at(0)?.model.getIcon() ?? STACK_ICON) : undefined,
  );

  /**
   * The key is the name of the required input of DeviceStackMembersComponent, so the two have to
   * be renamed together.
   */
  protected showMembers({ devices }: AvailableDeviceStack): void {
    void this.popupService.open(DeviceStackMembersComponent, { detectedDeviceStackMembers: devices });
  }
}

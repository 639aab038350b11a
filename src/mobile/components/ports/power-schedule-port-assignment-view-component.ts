/*
 * Lets the user decide for each port whether it follows the PoE schedule. `poeSupportedDevices`
 * pairs each suitable device with the port records from the form value, and the panels and the two
 * buttons work on those records in place. After a change, `onPortMappingChange` raises
 * `changeTrigger`, from which the disabled states of the buttons are worked out again.
 */
import { Component, computed } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { EthernetPortVisual } from '@common/ports/faceplate/ethernet-port-visual';
import { type PoeScheduleDeviceMapping } from '@common/ports/poe-schedule';
import { provideValueAccessor } from '@mobile/components/forms/value-accessor-base';
import { EthernetPortsPanelComponent } from './ethernet-ports-panel-component';
import { PortAssignmentView } from './port-assignment-view';

/** Chooses the ports that have power only during the site's PoE schedule. */
@Component({
  selector: 'lib-power-schedule-port-assignment-view',
  imports: [EthernetPortsPanelComponent, TranslatePipe],
  providers: [provideValueAccessor(() => PowerSchedulePortAssignmentViewComponent)],
  template: `
    @if (!isReadonly()) {
      <div class="port-menu-selector">
        <button type="button" class="link-text" [disabled]="isClearButtonDisabled()" (click)="letAllFollow(false)">
          {{ 'power-schedule.port-assignment.menu-selector.clear' | translate }}
        </button>
        <button type="button" class="link-text" [disabled]="isAllFollowButtonDisabled()" (click)="letAllFollow(true)">
          {{ 'power-schedule.port-assignment.menu-selector.all-follow' | translate }}
        </button>
      </div>
    }
    @for (entry of poeSupportedDevices(); track entry.device.id) {
      @if (getMemberName(entry.device); as name) {
        <p class="stack-member-name" translate="no">{{ name }}</p>
      }
      <lib-ethernet-ports-panel
        [portVisual]="POWER_SCHEDULE_PORT_ASSIGNMENT"
        [device]="entry.device"
        [poeSchedulePortMappings]="entry.portMappings"
        [changeTrigger]="changeTrigger()"
        [readonly]="isReadonly()"
        (poeSchedulePortMappingsChange)="onPortMappingChange()"
      />
    }
  `,
  styleUrl: './port-assignment-view.scss',
})
export class PowerSchedulePortAssignmentViewComponent extends PortAssignmentView<PoeScheduleDeviceMapping> {
  protected readonly POWER_SCHEDULE_PORT_ASSIGNMENT = EthernetPortVisual.POWER_SCHEDULE_PORT_ASSIGNMENT;
  protected readonly poeSupportedDevices = computed(() =>
    this.devices()
      .filter((device) => device.isPoeSupported && device.isKnown())
      .flatMap((device) => {
        // A device without an entry in the form value is dropped by the empty array below, so
        // there are no panels until a value is there.
        const mapping = this.value?.find(({ deviceId }) => deviceId === device.id);
        return mapping ? { device, portMappings: mapping.getPoeSchedulePortMappings() } : [];
      }),
  );
  /**
   * A button is disabled when pressing it would change nothing. With one port following and one
   * not, both are enabled; when both ports follow, only "all follow" is disabled; with no free
   * ports, both are disabled.
   */
  protected readonly isClearButtonDisabled = computed(() => this.doAllFollow(false));
  protected readonly isAllFollowButtonDisabled = computed(() => this.doAllFollow(true));

  protected letAllFollow(isFollowing: boolean): void {
    this.getFreeMappings().forEach((record) => (record.usePoeSchedule = isFollowing));
    this.onPortMappingChange();
  }

  private doAllFollow(isFollowing: boolean): boolean {
    // Registers the dependency on changes in place, since `usePoeSchedule` is set on records that
    // stay the same objects.
    this.changeTrigger();
    return this.getFreeMappings().every(({ usePoeSchedule }) => usePoeSchedule === isFollowing);
  }

  private getFreeMappings() {
    // Ports that may not use the schedule are neither changed by the buttons nor counted in their
    // disabled states.
    return this.poeSupportedDevices()
      .flatMap(({ portMappings }) => portMappings)
      .filter(({ isPoeScheduleAllowed }) => isPoeScheduleAllowed);
  }
}

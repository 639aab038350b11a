/*
 * Supplies sample values for the list, slider and schedule editors of a gallery page. Form
 * controls hold the simple values, and two schedule objects cover one time range for several days
 * and separate hours for each day. CapabilitiesService is replaced, for this component and its
 * children, by an object with a single property; a child that reads another capability gets
 * undefined.
 */
import { Component, signal } from '@angular/core';
import { FormControl } from '@angular/forms';
import { SimpleSchedule } from '@common/networks/simple-schedule';
import { WeekSchedule } from '@common/networks/week-schedule';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { CustomValidators } from '@common/validation/custom-validators';
import { type Weekday } from '@common/vocabulary/weekday';
import { InlineEditListComponent } from '@mobile/components/forms/inline-edit-list-component';
import { InputSliderBandwidthUsageComponent } from '@mobile/components/forms/input-slider-bandwidth-usage-component';
import { InputSliderSelectComponent } from '@mobile/components/forms/input-slider-select-component';
import { ScheduleDayDetailsComponent } from '@mobile/components/schedules/schedule-day-details-component';
import { ScheduleSelectorComponent } from '@mobile/components/schedules/schedule-selector-component';
import { SharedModule } from '@mobile/components/shared-module';

/**
 * Monday uses this very object, while Tuesday and Friday spread it into copies and override one
 * field each. A change here reaches all three, except for the overridden fields.
 */
const closedAtNight = { enabled: true, activeAllDay: false, startTime: '08:00', endTime: '18:30' };

@Component({
  selector: 'app-gallery-editors',
  imports: [
    InlineEditListComponent,
    InputSliderBandwidthUsageComponent,
    InputSliderSelectComponent,
    ScheduleDayDetailsComponent,
    ScheduleSelectorComponent,
    SharedModule,
  ],
  providers: [{ provide: CapabilitiesService, useValue: { maxNetworkOrClientBandwidthLimitInMbps: 64 } }],
  templateUrl: './gallery-editors.html',
})
export class GalleryEditors {
  protected readonly addresses = new FormControl(['192.168.20.10', '192.168.20.11']);
  protected readonly fullList = new FormControl(['192.168.20.53']);
  protected readonly download = new FormControl(40);
  /**
   * Two of the steps in powers, which powerText turns into "10 dBm" and "20 dBm".
   */
  protected readonly power = new FormControl([2, 4]);
  protected readonly level = new FormControl('Medium');
  protected readonly levels = ['Low', 'Medium', 'High'];
  protected readonly powers = [1, 2, 3, 4, 5];
  /**
   * An arrow function in a field, so it can be handed to a component as a value.
   */
  protected readonly powerText = (power: number) => `${power * 5} dBm`;
  protected readonly addressValidator = CustomValidators.validateIpV4Address;

  /**
   * The end is earlier on the clock than the start, which is the case of a range across midnight:
   * 17:00 to 02:00 spans nine hours.
   */
  protected readonly fixed = new SimpleSchedule({
    enabled: true,
    activeDays: ['thursday', 'friday', 'saturday'],
    activeTimeRange: { enabled: true, startTime: '17:00', endTime: '02:00' },
  });
  /**
   * Covers several cases at once: a schedule that is switched off, four weekdays without an entry,
   * a Tuesday that is active all day but still carries times, and a Friday that ends at 01:00,
   * after midnight.
   */
  protected readonly week = new WeekSchedule({
    enabled: false,
    schedulePerWeekdayMap: {
      monday: closedAtNight,
      tuesday: { ...closedAtNight, activeAllDay: true },
      friday: { ...closedAtNight, endTime: '01:00' },
    },
  });
  /**
   * Undefined means that no weekday is chosen yet.
   */
  protected readonly day = signal<Weekday | undefined>(undefined);
  protected readonly texts = {
    descriptionEnabled: 'Network access will only be allowed during the following days and hours of the week.',
    descriptionDisabled: 'Network access is always allowed.',
    variableDescription: 'Hours of each day',
  };
}

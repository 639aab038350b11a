import { Component, computed, inject, type OnDestroy } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { type ViewWillEnter, type ViewWillLeave } from '@ionic/angular';
import { NavController } from '@ionic/angular/nav-controller';
import { type PoeSchedule } from '@common/ports/poe-schedule';
import { sitePath } from '@common/session/site-path';
import { type Weekday } from '@common/vocabulary/weekday';
import {
  ScheduleSelectorComponent,
  type ScheduleTexts,
} from '@mobile/components/schedules/schedule-selector-component';
import { type TimeRangeTexts } from '@mobile/components/schedules/schedule-time-range-component';
import { SharedModule } from '@mobile/components/shared-module';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { PortManagementService } from '@mobile/site-services/port-management-service';
import { PowerScheduleService } from '@mobile/site-services/power-schedule-service';
import { SITE_ID } from '@mobile/site-services/site-id';
import { EditedPowerSchedule } from './edited-power-schedule';

/**
 * Edits the PoE schedule of the site: when the ports that follow it have power. It is saved when the page is left. If
 * the page was opened from a port, it passes the schedule on to the page of the port instead, which saves it.
 */
@Component({
  selector: 'app-power-schedule',
  imports: [ScheduleSelectorComponent, SharedModule],
  templateUrl: './power-schedule-page.html',
})
export class PowerSchedulePage implements OnDestroy, ViewWillEnter, ViewWillLeave {
  private readonly navController = inject(NavController);
  private readonly powerScheduleService = inject(PowerScheduleService);
  private readonly route = inject(ActivatedRoute);
  protected readonly deviceListPath = `${sitePath(inject(SITE_ID))}/tabs/inventory/device-list`;

  protected readonly poeSchedule = inject(EditedPowerSchedule).poeSchedule;
  protected readonly isDaysValid = computed(() => {
    const schedule = this.poeSchedule()?.schedule;
    return !schedule || schedule.weekSchedule.enabled || schedule.simpleSchedule.scheduledDays.length > 0;
  });

  protected readonly powerSchedulePageTexts: ScheduleTexts = {
    variableDescription: 'power-schedule.variable-hours.title',
  };
  protected readonly powerScheduleTimeRangeTexts: TimeRangeTexts = {
    activeAllDay: 'power-schedule.active-hours.text-all-day',
    activeBetween: 'power-schedule.active-hours.text-between',
  };

  /** The port whose page opened this one. Its own "follow the schedule" setting may not be saved yet. */
  private readonly port = this.powerScheduleService.saveOnLeave
    ? undefined
    : inject(PortManagementService).getEthernetPort();
  private readonly deviceId = inject(InventoryService).getCurrentDevice()?.id;
  /** Whether a sub-page is being opened. */
  private isBeingCovered = false;

  constructor() {
    this.powerScheduleService
      .readPoeSchedule()
      .pipe(takeUntilDestroyed())
      .subscribe((schedule) => this.startEditing(schedule.clone()));
  }

  ionViewWillEnter(): void {
    this.isBeingCovered = false;
  }

  ionViewWillLeave(): void {
    const poeSchedule = this.poeSchedule();
    if (!poeSchedule || !this.isDaysValid()) {
      return;
    }
    if (!this.powerScheduleService.saveOnLeave) {
      this.handToPort(poeSchedule.clone());
      return;
    }
    this.save(poeSchedule);
  }

  ngOnDestroy(): void {
    const poeSchedule = this.poeSchedule();
    // The user has left a sub-page by tapping on a notification, so this page didn't get the chance to save.
    if (this.isBeingCovered && !this.port && poeSchedule && this.isDaysValid()) {
      this.save(poeSchedule);
    }
    this.poeSchedule.set(undefined);
  }

  protected goToDayDetails(day: Weekday): void {
    this.open('power-schedule-variable-day', day.getId()!);
  }

  protected gotToPowerSchedulePortAssignment(): void {
    this.open('power-schedule-port-assignment');
  }

  protected expectOtherPage(): void {
    this.isBeingCovered = true;
  }

  private startEditing(poeSchedule: PoeSchedule): void {
    if (this.port) {
      poeSchedule.followPort(this.deviceId, this.port);
    }
    this.poeSchedule.set(poeSchedule);
  }

  private save(poeSchedule: PoeSchedule): void {
    const { weekSchedule } = poeSchedule.schedule;
    // If the user has just switched to a schedule by day, no day may be active yet. Saving that would cut the power of
    // all ports that follow the schedule.
    if (!this.isBeingCovered || !weekSchedule.enabled || weekSchedule.isAnyDayActive()) {
      this.powerScheduleService.savePoeSchedule(poeSchedule);
      this.powerScheduleService.clear();
    }
  }

  private handToPort(poeSchedule: PoeSchedule): void {
    const mapping = this.port && poeSchedule.findPortMapping(this.deviceId, this.port.portNumber);
    if (this.port && mapping?.isPoeScheduleAllowed) {
      this.port.usePoeSchedule = mapping.usePoeSchedule;
    }
    this.powerScheduleService.setPoeSchedule(poeSchedule);
  }

  private open(...path: string[]): void {
    this.expectOtherPage();
    void this.navController.navigateForward(path, { relativeTo: this.route });
  }
}

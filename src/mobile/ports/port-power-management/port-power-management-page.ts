import { Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { type ViewWillEnter } from '@ionic/angular';
import { NavController } from '@ionic/angular/nav-controller';
import { type EthernetPort } from '@common/ports/ethernet-port';
import { PoePowerManagementMode } from '@common/ports/poe-power-management-mode';
import { PoePriority } from '@common/ports/poe-priority';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { type RadioItem } from '@mobile/components/forms/radio-group-block-component';
import { ScheduleSummaryService } from '@mobile/components/schedules/schedule-summary-service';
import { SharedModule } from '@mobile/components/shared-module';
import { whileShown } from '@mobile/components/while-shown';
import { InventoryNavigationService } from '@mobile/shell/inventory-navigation-service';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { PortManagementService } from '@mobile/site-services/port-management-service';
import { PowerScheduleService } from '@mobile/site-services/power-schedule-service';

const toRadioItem = (member: PoePowerManagementMode | PoePriority): RadioItem => ({
  id: member.getId()!,
  value: member,
  label: member.getStr(),
  descriptiveLabel: member.getDescription(),
});

/** The power settings of a port. The changes are saved by the page of the port. */
@Component({
  selector: 'app-port-power-management',
  imports: [SharedModule],
  templateUrl: './port-power-management-page.html',
})
export class PortPowerManagementPage implements ViewWillEnter {
  private readonly navController = inject(NavController);
  private readonly powerScheduleService = inject(PowerScheduleService);
  private readonly route = inject(ActivatedRoute);
  private readonly scheduleSummaryService = inject(ScheduleSummaryService);

  protected readonly isUserAdministratorOnSite = inject(SelectedSiteService).isUserAdministratorOnSite();
  /**
   * The same object that the page of the port edits. Set again after each change in place, so that the view is updated.
   */
  protected readonly port = signal(inject(PortManagementService).getEthernetPort()!, { equal: () => false });
  protected readonly portPath = inject(InventoryNavigationService).getDevicePortDetailsPath(
    inject(InventoryService).getCurrentDevice()!.id,
    this.port().portNumber,
  );
  /** Read each time the page is shown, since the page of the schedule may have changed it. */
  private readonly poeSchedule = whileShown(this.powerScheduleService.readPoeSchedule());

  protected readonly poePowerManagementModeRadioOptions = PoePowerManagementMode.members.map(toRadioItem);
  protected readonly poePriorityRadioOptions = PoePriority.members.map(toRadioItem);

  protected readonly scheduleSummaryScheduleStr = computed(() =>
    this.scheduleSummaryService.getSummaryOf(this.poeSchedule()?.schedule),
  );

  /** Updates the view: the page of the schedule may have changed whether the port follows it. */
  ionViewWillEnter(): void {
    this.change({});
  }

  protected change(changes: Partial<EthernetPort>): void {
    this.port.update((port) => Object.assign(port, changes));
  }

  protected gotoPowerSchedule(): void {
    void this.navController.navigateForward(['power-schedule'], { relativeTo: this.route });
  }
}

/*
 * Keeps the chosen backup in a signal, starting with the first selected switch, and writes it to
 * CreateStackService only when the user continues. The page that creates the stack then reads the
 * roles from there.
 */
import { Component, inject, signal } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { DeviceStackRole } from '@common/devices/device-stack-role';
import { SharedModule } from '@mobile/components/shared-module';
import { InventoryNavigationService } from '@mobile/shell/inventory-navigation-service';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { CreateStackService } from './create-stack-service';

/** Asks which of several switches is the backup of the first one. */
@Component({
  selector: 'app-create-stack-select-role',
  imports: [SharedModule],
  templateUrl: './create-stack-select-role-page.html',
  styleUrl: './create-stack-select-role-page.scss',
})
export class CreateStackSelectRolePage {
  private readonly createStackService = inject(CreateStackService);
  private readonly navController = inject(NavController);

  protected readonly flowPath = `${inject(InventoryNavigationService).getDeviceDetailsPath(
    inject(InventoryService).getCurrentDevice()?.id ?? '',
  )}/create-stack`;
  protected readonly devices = this.createStackService.devices;
  /** The MAC address of that switch. */
  protected readonly selectedBackupId = signal(this.devices.at(0)?.macAddress.getValue() ?? '');

  protected getRole(macAddress: string): string {
    // For display only. With B, C and D selected and C chosen, B and D are labelled as MEMBER1,
    // but their entries in the service carry no role.
    const role = macAddress === this.selectedBackupId() ? DeviceStackRole.BACKUP : DeviceStackRole.MEMBER1;
    return role.getStr();
  }

  protected onContinue(): void {
    // Has to precede the navigation, as the next page collects the roles on construction.
    // Continuing again with another switch moves the role, since the service takes it from the
    // previous one.
    this.createStackService.setDeviceRole(this.selectedBackupId(), DeviceStackRole.BACKUP);
    void this.navController.navigateForward(`${this.flowPath}/create-stack-add`);
  }
}

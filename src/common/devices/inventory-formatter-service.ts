import { inject, Injectable, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { type Observable, tap } from 'rxjs';
import { type DeviceStack } from './device-stack';
import { type DeviceStackContainer } from './device-stack-container';
import { type Port } from '@common/ports/port';
import { DeviceStackDataSource } from './device-stack-data-source';

/**
 * Names the members of stacks with their role, such as "Conductor, Cellar". For a device without a stack the texts are
 * empty. Templates and `computed` that use them are updated with the inventory.
 */
@Injectable({ providedIn: 'root' })
export class InventoryFormatterService {
  private readonly translateService = inject(TranslateService);
  private readonly deviceStackDataSource = inject(DeviceStackDataSource);
  private readonly stackContainer = signal<DeviceStackContainer | undefined>(undefined);

  /** Reads the stacks as long as there is a subscriber. The other methods need that. */
  initSiteSubscription(): Observable<DeviceStackContainer> {
    return this.deviceStackDataSource
      .getPeriodicallyNonNull()
      .pipe(tap((stackContainer) => this.stackContainer.set(stackContainer)));
  }

  findStack(stackId: string | null | undefined): DeviceStack | undefined {
    return this.stackContainer()?.findStack(stackId);
  }

  findStackByDeviceId(deviceId: string | null | undefined): DeviceStack | undefined {
    return this.stackContainer()?.findStackByDeviceId(deviceId);
  }

  /** "Conductor, Cellar", or "Conductor, (CN12345678)" while the device has no name of its own. */
  getMemberRoleName(deviceId: string | null | undefined): string {
    const { role, name } = this.describeMember(deviceId);
    return [role, name].filter((text) => text).join(', ');
  }

  /** "Office, Conductor, Cellar". */
  getMemberStackRoleName(deviceId: string | null | undefined): string {
    const { stack, role, name } = this.describeMember(deviceId);
    return [stack, role, name].filter((text) => text).join(', ');
  }

  /** "Conductor, Office". */
  getMemberRoleStack(deviceId: string | null | undefined): string {
    const { stack, role } = this.describeMember(deviceId);
    return [role, stack].filter((text) => text).join(', ');
  }

  /** The device at the other end of a port. */
  getFormattedNameInPort(port: Port, withStack = true): string {
    const deviceId = port.directlyConnectedDeviceId;
    return (
      (withStack ? this.getMemberStackRoleName(deviceId) : this.getMemberRoleName(deviceId)) ||
      (port.getDirectlyConnectedDeviceName() ?? '')
    );
  }

  private describeMember(deviceId: string | null | undefined): { stack?: string; role?: string; name?: string } {
    const stack = this.findStackByDeviceId(deviceId);
    const member = stack?.findMember(deviceId ?? undefined);
    if (!stack || !member) {
      return {};
    }
    const { name, serialNumber } = member.device;
    return {
      stack: stack.name,
      role: member.role && this.translateService.instant(member.role.getStr()),
      name: name === serialNumber ? `(${serialNumber})` : name,
    };
  }
}

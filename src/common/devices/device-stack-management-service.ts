/*
 * Keeps a working copy of which device has which role, apart from the stack itself. After
 * initContent the user's choices change this copy alone, and updateMembersRole writes it into a
 * stack.
 */
import { computed, Injectable, linkedSignal, signal } from '@angular/core';
import { type DeviceStack } from './device-stack';
import { DeviceStackRole } from './device-stack-role';

/** The roles of the members of a stack while the user changes them. */
@Injectable()
export class DeviceStackManagementService {
  private readonly deviceStack = signal<DeviceStack | undefined>(undefined);
  /**
   * Can be written like a signal, but is worked out anew when another stack object is set, which
   * drops the user's changes.
   */
  private readonly deviceIdByRole = linkedSignal(() => rolesOf(this.deviceStack()));

  readonly deviceList = computed(
    () => this.deviceStack()?.memberList.map(({ deviceId, device }) => ({ id: deviceId, value: device.name })) ?? [],
  );
  readonly deviceStackRoleItems = computed(() =>
    DeviceStackRole.members.filter((role) => this.deviceIdByRole().has(role)),
  );

  initContent(stack: DeviceStack): void {
    this.deviceStack.set(stack);
  }

  getDeviceIdForRole(role: DeviceStackRole): string | undefined {
    return this.deviceIdByRole().get(role);
  }

  /** The member that had this role gets the device's former role, so each role still has one member. */
  onRoleMemberChange(deviceId: string, role: DeviceStackRole): void {
    const roles = this.deviceIdByRole();
    const previousId = roles.get(role);
    const [formerRole] = [...roles].find(([, id]) => id === deviceId) ?? [];
    if (previousId && formerRole) {
      // Later pairs win in a Map. With conductor A and backup B, choosing B as conductor sets
      // backup to A and conductor to B.
      this.deviceIdByRole.set(new Map([...roles, [formerRole, previousId], [role, deviceId]]));
    }
  }

  verifyChanges(): boolean {
    const stored = rolesOf(this.deviceStack());
    // Compares with the stored roles, so a swap that was undone is no change.
    return [...this.deviceIdByRole()].some(([role, deviceId]) => stored.get(role) !== deviceId);
  }

  updateMembersRole(stack: DeviceStack): void {
    for (const [role, deviceId] of this.deviceIdByRole()) {
      const member = stack.findMember(deviceId);
      if (member) {
        member.role = role;
      }
    }
  }
}

/**
 * Members without a role are left out; without a stack the map is empty.
 */
function rolesOf(stack: DeviceStack | undefined): Map<DeviceStackRole, string> {
  return new Map(stack?.memberList.flatMap(({ deviceId, role }) => (role ? [[role, deviceId] as const] : [])));
}

/*
 * Decides which actions the menu of a device or stack offers and describes the entry for each one.
 * `getDeviceActions` weighs the state of the device, the abilities of the site and the rights of
 * the user, and returns the actions in menu order. `getActionItems` gives labels and routes
 * without checking whether an action is possible, so a caller picks from its record by the actions
 * that the first function returned.
 */
import { Device } from '@common/devices/device';
import { type DeviceStack } from '@common/devices/device-stack';
import { type CapabilitiesService } from '@common/sites/capabilities-service';
import { type MoreMenuItem } from '@mobile/components/popups/more-menu-item';

/** The entries in the menu of a device or stack. */
export enum DeviceAction {
  /**
   * The numbers identify the actions and are the keys of the record from `getActionItems`. They
   * have no influence on the order in the menu.
   */
  CREATE_STACK = 1,
  LOCATE = 2,
  RESTART = 3,
  REPLACE_DEVICE = 4,
  REMOVE = 5,
  SWITCH_TO_LOCAL_MANAGEMENT = 6,
  CONFIGURE_SWITCH_ROUTING = 7,
  CONFIGURE_PORT_MIRRORING = 8,
  CONNECTIVITY_TEST = 9,
  JUMBO_FRAME = 10,
}

interface ActionContext {
  isAdministrator: boolean;
  site: Pick<
    CapabilitiesService,
    | 'isJumboFrameSupported'
    | 'isLocatorLedSupported'
    | 'isNetworkDiagnosticsSupported'
    | 'isPortMirroringSupported'
    | 'isStaticRoutingSupported'
  >;
  /** The switches of the site that could form a stack now. */
  stackableDevices: readonly Device[];
}

/** The actions that are possible now. None while the device restarts or is being deleted. */
export function getDeviceActions(entity: Device | DeviceStack, context: ActionContext): DeviceAction[] {
  // A stack that is restarting or being deleted keeps its menu as long as one member is active.
  if (!entity.hasActiveMember() && (entity.isDeleting() || entity.isRestarting())) {
    return [];
  }
  const { isAdministrator, site, stackableDevices } = context;
  const { capabilities } = entity;
  // Members of a stack are removed on the page of the stack.
  const isStackMember = entity instanceof Device && !!entity.deviceStackId;
  // Routing can be set up if no device routes yet or if this one does. With the id `a` and the
  // router `b`, the action is not offered.
  const isRoutingFree = !entity.routerDeviceId || entity.routerDeviceId === entity.id;
  const canTest = entity.canShowNetworkDiagnostics() && entity.hasActiveMember() && site.isNetworkDiagnosticsSupported;

  // The order of this list is the order in the menu. An entity that isn't up gets only the
  // replacement here, and REMOVE is added to either list below. CREATE_STACK needs at least two
  // candidates with this device among them, since a switch can't form a stack alone.
  const offers: [DeviceAction, boolean][] = entity.isUp()
    ? [
        [DeviceAction.LOCATE, site.isLocatorLedSupported],
        [DeviceAction.CONNECTIVITY_TEST, canTest],
        [DeviceAction.RESTART, true],
        [
          DeviceAction.CREATE_STACK,
          isAdministrator && stackableDevices.length > 1 && stackableDevices.some(({ id }) => id === entity.id),
        ],
        [
          DeviceAction.CONFIGURE_SWITCH_ROUTING,
          isAdministrator && site.isStaticRoutingSupported && !!capabilities.staticRouting && isRoutingFree,
        ],
        [
          DeviceAction.CONFIGURE_PORT_MIRRORING,
          isAdministrator && site.isPortMirroringSupported && !!capabilities.portMirroring,
        ],
        [DeviceAction.JUMBO_FRAME, isAdministrator && site.isJumboFrameSupported && !!capabilities.jumboFrame],
        [
          DeviceAction.SWITCH_TO_LOCAL_MANAGEMENT,
          isAdministrator && !isStackMember && entity.hasLocalManagementSupport(),
        ],
      ]
    : [[DeviceAction.REPLACE_DEVICE, isAdministrator && !entity.isStack()]];
  // Added whether the entity is up or down. A device with the gateway role can be replaced while
  // down, but not removed.
  offers.push([DeviceAction.REMOVE, isAdministrator && !isStackMember && !entity.hasGatewayRole()]);
  // `flatMap` keeps a plain value as one entry and drops an empty array, so LOCATE with true and
  // CREATE_STACK with false leave just LOCATE.
  return offers.flatMap(([action, isOffered]) => (isOffered ? action : []));
}

/**
 * The menu entries of all actions; their labels are translation keys. `path` is the path of the page about the device
 * or stack.
 */
export function getActionItems(
  entity: Device | DeviceStack,
  path: string,
  sitePath: string,
): Record<DeviceAction, Omit<MoreMenuItem, 'id'>> {
  // The gateway is replaced through a path of its own. The role decides this, not the type, so an
  // access point that acts as the gateway takes that path, too.
  const replacement = entity.hasGatewayRole() ? 'replace-gateway' : 'replace-device';
  // The record type demands an entry for each member of the enum, so a new action doesn't compile
  // until it has a label and route here.
  return {
    [DeviceAction.LOCATE]: { label: 'device-details.actions.locate.name', route: `${path}/device-action/locate` },
    [DeviceAction.CONNECTIVITY_TEST]: {
      label: 'connectivity-test.action-name',
      route: `${sitePath}/connectivity-test`,
      routeOptions: { queryParams: { deviceEntityId: entity.id } },
    },
    [DeviceAction.RESTART]: { label: 'device-details.actions.restart.name', route: `${path}/device-action/restart` },
    [DeviceAction.CREATE_STACK]: { label: 'device-details.actions.create-stack.name', route: `${path}/create-stack` },
    [DeviceAction.CONFIGURE_SWITCH_ROUTING]: {
      label: 'device-details.actions.routing.name',
      route: `${path}/switch-routing`,
    },
    [DeviceAction.CONFIGURE_PORT_MIRRORING]: {
      label: 'device-details.actions.port-mirroring.name',
      route: `${path}/port-mirroring`,
    },
    [DeviceAction.JUMBO_FRAME]: { label: 'device-details.actions.jumbo-frame.name', route: `${path}/jumbo-frame` },
    [DeviceAction.SWITCH_TO_LOCAL_MANAGEMENT]: {
      label: 'device-details.actions.switch-to-local-management.name',
      route: `${path}/device-action/switch-to-local-management`,
    },
    [DeviceAction.REPLACE_DEVICE]: {
      label: 'device-details.actions.replace-hardware.name',
      route: `${sitePath}/inventory/${replacement}/${encodeURIComponent(entity.id)}`,
    },
    [DeviceAction.REMOVE]: entity.isStack()
      ? { label: 'device-stack-details.actions.remove-stack.name', route: `${path}/stack-action/remove` }
      : { label: 'device-details.actions.remove.name', route: `${path}/device-action/remove` },
  };
}

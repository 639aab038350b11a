import { type Device } from '@common/devices/device';
import { type DeviceStack } from '@common/devices/device-stack';
import { type EthernetPort, type PortIconInfo } from '../ethernet-port';
import { type TrunkPort } from '../trunk-port';

/**
 * The status of a port, as port tiles and summaries show it. If its link aggregation is off, the port shows that status
 * instead.
 */
export class PortStatus {
  readonly trunkPort?: TrunkPort;
  /** Style class for the colour of the port. */
  readonly portStatusClass: string;
  /** Translation keys and complete texts, which are shown next to each other. */
  readonly portStatusLabels: string[];
  /** Whether the device gets its power through this port. */
  readonly isPoweredPort: boolean;

  /** For a member of a stack, the stack has the link aggregations. */
  constructor(
    private readonly device: Device,
    deviceStack: DeviceStack | undefined,
    private readonly port: EthernetPort,
  ) {
    const isOverTheAir = device.isOverTheAirConnectivity();
    this.trunkPort = (deviceStack ?? device).findTrunkPort(port.trunkNumber);
    this.portStatusClass = this.trunkPort?.getTrunkStatusClass() || port.getPortStatusClass(isOverTheAir);
    const trunkLabel = this.trunkPort?.getTrunkStatusLabel();
    this.portStatusLabels = trunkLabel ? [trunkLabel] : port.getPortStatusLabels(isOverTheAir);
    this.isPoweredPort = device.isDevicePoweredByPoe() && device.findFirstPort() === port;
  }

  getAutoConfiguredIconInfo(): PortIconInfo {
    const { deviceStackId } = this.device;
    return this.port.getAutoConfiguredIconInfo(!!deviceStackId && this.port.directlyConnectedStackId === deviceStackId);
  }
}

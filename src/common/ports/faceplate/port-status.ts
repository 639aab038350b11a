import { type Device } from '@common/devices/device';
import { type DeviceStack } from '@common/devices/device-stack';
import { type EthernetPort, type PortIconInfo } from '../ethernet-port';
import { type TrunkPort } from '../trunk-port';

/** A port on its device, as tiles and summaries show it. An aggregation that is off speaks for its ports. */
export class PortStatus {
  readonly trunkPort?: TrunkPort;
  /** Colours the port. */
  readonly portStatusClass: string;
  /** Translation keys and finished texts, to be shown in a row. */
  readonly portStatusLabels: string[];
  /** The device gets its power through this port. */
  readonly isPoweredPort: boolean;

  /** A stack, where there is one, holds the link aggregations of its members. */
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

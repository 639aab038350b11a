/*
 * Gathers the text about one port as plain data, where the display mode decides which parts are
 * filled in. createPortSummary first asks PortStatus for the status and the trunk port, and then
 * builds the result for the mode from these and from the port. Titles and member lists are
 * finished strings, while status labels may still be translation keys that the caller has to
 * translate.
 */
import { type Device } from '@common/devices/device';
import { type DeviceStack } from '@common/devices/device-stack';
import { type WiredNetwork } from '@common/networks/wired-network';
import { TranslateSingleton } from '@common/vocabulary/translate-singleton';
import { type Throughput } from '@common/vocabulary/throughput';
import { type EthernetPort, type PortIconInfo } from '../ethernet-port';
import { type EthernetPortTagging } from '../ethernet-port-tagging';
import { type Port } from '../port';
import { EthernetPortVisual } from './ethernet-port-visual';
import { PortStatus } from './port-status';

/** The text below a ports panel about the selected port, or about its link aggregation. */
export interface PortSummary {
  /** Empty for devices other than switches. */
  portLabel: string;
  /** The name that the user has given to the port. May be empty. */
  name: string;
  portStatusClass?: string;
  /** Translation keys and complete texts, which are shown next to each other. */
  portStatusLabels?: string[];
  portIconDescriptionIconInfo?: PortIconInfo;
  tagging?: EthernetPortTagging;
  /**
   * Both throughputs are set only in the STATUS mode, and only for an active port with a link.
   */
  downstreamThroughput?: Throughput;
  upstreamThroughput?: Throughput;
  autoConfiguredIconInfo?: PortIconInfo;
  otherIconInfo?: PortIconInfo;
  transceiverSummaryList?: string[];
  hasUnsupportedTransceiver?: boolean;
  /** The ports of the link aggregation. */
  trunkMembers?: string;
}

export interface PortSummaryOptions {
  portVisual?: EthernetPortVisual;
  device: Device;
  deviceStack?: DeviceStack;
  port: EthernetPort;
  wiredNetwork?: WiredNetwork;
}

/** Undefined if the display mode has no summary, or none for this port. */
export function createPortSummary(options: PortSummaryOptions): PortSummary | undefined {
  const { portVisual, device, deviceStack, port, wiredNetwork } = options;
  const status = new PortStatus(device, deviceStack, port);
  const { trunkPort, portStatusClass, portStatusLabels, isPoweredPort } = status;
  // Shared by STATUS and NETWORK. LINK_AGG leaves it out, because its title and name are those of
  // the trunk and not of the port.
  const statusBlock = {
    portLabel: device.capabilities.switching ? getPortTitle(device, port) : '',
    name: port.getName(),
    portStatusClass,
    portStatusLabels,
  };

  switch (portVisual) {
    // Spreading a false or undefined value adds nothing, so without a link the throughput keys are
    // missing instead of being zero.
    case EthernetPortVisual.STATUS:
      return {
        ...statusBlock,
        portIconDescriptionIconInfo: ifShown(port.getPortIconDescriptionInfo()),
        autoConfiguredIconInfo: ifShown(status.getAutoConfiguredIconInfo()),
        otherIconInfo: ifShown(port.getOtherIconInfo(isPoweredPort)),
        transceiverSummaryList: port.transceiverSummary?.transceiverSummaryList,
        hasUnsupportedTransceiver: port.transceiverSummary?.isPartiallyCompliant,
        ...(port.isActive &&
          port.isLinkUp && {
            downstreamThroughput: port.downstreamThroughput,
            upstreamThroughput: port.upstreamThroughput,
          }),
      };
    // For a member of an aggregation, the trunk port decides how the network is carried. The
    // port's own tagging counts only if no trunk port was found.
    case EthernetPortVisual.NETWORK:
      return { ...statusBlock, tagging: (trunkPort ?? port).getTaggingForNetwork(wiredNetwork) };
    case EthernetPortVisual.LINK_AGG:
      return (
        trunkPort && {
          portLabel: getTitle(device, trunkPort, 'member-trunk', trunkPort.trunkNumber),
          name: trunkPort.getName(),
          trunkMembers: listMembers(device, trunkPort.trunkNumber),
        }
      );
    default:
      return undefined;
  }
}

/**
 * An info without an icon counts as nothing to show, so its description is dropped as well.
 */
const ifShown = (info: PortIconInfo): PortIconInfo | undefined => (info.icon ? info : undefined);

/** "Port 5", or "Conductor, port 5" on a member of a stack. */
export const getPortTitle = (device: Device, port: EthernetPort): string =>
  getTitle(device, port, 'member-port', port.portNumber);

/**
 * `portNb` is a trunk number when the text is 'member-trunk'. The role is a translation key
 * itself, so it is translated first and then inserted: "Conductor" and 1 give "Conductor, port 1".
 * Without a stack id or a role, the default name of the port is used.
 */
function getTitle(device: Device, port: Port, memberText: 'member-port' | 'member-trunk', portNb: number): string {
  const translation = TranslateSingleton.getInstance();
  const role = device.deviceStackId && device.deviceStackRole?.getStr();
  return role
    ? translation.translate(`device-details.ethernet-ports.${memberText}`, {
        role: translation.translate(role),
        portNb,
      })
    : port.defaultName;
}

/**
 * Lists members on this device only, even if the trunk port was found in the stack. The empty
 * arrays vanish in flatMap, so it filters and maps in one step, and the sort works on the new
 * array, not on that of the device. The comparison has to be numeric, as a plain sort compares
 * text and would put 10 before 3.
 */
function listMembers({ ethernetPorts }: Device, trunkNumber: number): string {
  return ethernetPorts
    .flatMap((port) => (port.trunkNumber === trunkNumber ? port.portNumber : []))
    .sort((one, other) => one - other)
    .join(', ');
}

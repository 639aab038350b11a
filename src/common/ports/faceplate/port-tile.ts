/*
 * Works out how one port looks on a faceplate, as data without markup. createPortTile picks a
 * function from `looks` by display mode and lays its result over the options, so the tile carries
 * its input along. Modes about the present state take colour and trunk from a new PortStatus,
 * while the two assignment modes rely on the mapping record of the port. Phrases stay untranslated
 * in the tile until describePortTile joins them into one text.
 */
import { type Device } from '@common/devices/device';
import { type DeviceStack } from '@common/devices/device-stack';
import { type WiredNetwork } from '@common/networks/wired-network';
import { isNil, isTruthy } from '@common/vocabulary/is-truthy';
import { TranslateSingleton } from '@common/vocabulary/translate-singleton';
import { type EthernetPort } from '../ethernet-port';
import { EthernetPortTagging } from '../ethernet-port-tagging';
import { type PoeSchedulePortMapping } from '../poe-schedule';
import { type WiredNetworkPortMapping } from '../wired-network-port-mapping';
import { EthernetPortVisual } from './ethernet-port-visual';
import { PortStatus } from './port-status';

/** Everything that the look of a port depends on. */
export interface PortTileOptions {
  portVisual: EthernetPortVisual;
  device: Device;
  deviceStack?: DeviceStack;
  port: EthernetPort;
  labelAtBottom?: boolean;
  isSfpPort?: boolean;
  selected?: boolean;
  disabled?: boolean;
  /** The link aggregation that the user is editing. */
  selectedTrunkNumber?: number | null;
  wiredNetwork?: WiredNetwork;
  networkAssignmentPortMapping?: WiredNetworkPortMapping;
  /**
   * Without this record, the port is drawn as one that can't follow the schedule, and is fixed. A
   * missing network record instead gives an assignable tile without a letter.
   */
  poeSchedulePortMapping?: PoeSchedulePortMapping;
}

interface TileLook {
  /** Style class for the colour of the port. */
  portContentClass?: string;
  portIconClass?: string;
  /** A letter or a number that shows instead of an icon. */
  portIconContent?: string | number | null;
  isPortEmpty?: boolean;
  /** Whether a tap changes nothing. */
  isFixed?: boolean;
  /** Whether the port is selected, carries the network, or follows the schedule. */
  isPressed?: boolean;
  /** The look in words, for screen readers. Each phrase consists of translation keys and complete texts. */
  phrases?: string[][];
}

/** One port on the faceplate of a device. */
export interface PortTile extends PortTileOptions, TileLook {}

export function createPortTile(options: PortTileOptions): PortTile {
  // The look is spread last so that it can overrule `isPressed`: in the schedule mode,
  // `usePoeSchedule` replaces the selection.
  return { ...options, isPressed: !!options.selected, ...looks[options.portVisual](options) };
}

/** The text for screen readers, such as "Port 5, Lobby ceiling, 1 Gbps / full duplex, Uplink". */
export function describePortTile({ port, phrases = [] }: PortTile): string {
  // An empty text is returned as it is and never looked up as a key. showNeighbour puts one into
  // its phrase when the device has no name.
  const translate = (text: string) => text && TranslateSingleton.getInstance().translate(text).trim();
  const texts = phrases.map((phrase) => phrase.map(translate).join(' '));
  // A port without a name and a phrase without texts both end up as empty strings. The filter
  // drops them, so no commas follow each other: `[['a', 'b'], []]` adds only "a b".
  return [port.defaultName, port.getName(), ...texts].filter((text) => text).join(', ');
}

const TEXTS = 'device-details.ethernet-ports';

/**
 * The Record type demands a function for each display mode, so createPortTile needs no fallback.
 */
const looks: Record<EthernetPortVisual, (options: PortTileOptions) => TileLook> = {
  [EthernetPortVisual.STATUS]({ device, deviceStack, port }) {
    const status = new PortStatus(device, deviceStack, port);
    const hasPoeDeviceIcon = !!port.directlyConnectedDeviceModel?.getPoeDeviceIcon();
    const neighbour = status.getAutoConfiguredIconInfo();
    // The order is the priority, and the first info with an icon wins. An info without an icon
    // doesn't hide a later one.
    const info = [
      port.getPortIconDescriptionInfo(hasPoeDeviceIcon, status.isPoweredPort),
      neighbour,
      port.getOtherIconInfo(status.isPoweredPort, false, false),
    ].find(({ icon }) => icon);
    // Compares by identity, so that the name of the connected device is read out only if its icon
    // is the one on show. Otherwise the value is falsy and is filtered out of the phrase.
    const neighbourName = info === neighbour && port.getDirectlyConnectedDeviceName();
    return {
      portContentClass: status.portStatusClass,
      portIconClass: info?.icon,
      phrases: [status.portStatusLabels, [info?.description, neighbourName].filter(isTruthy)],
    };
  },

  [EthernetPortVisual.LINK_AGG]({ device, deviceStack, port }) {
    const { portStatusClass, trunkPort } = new PortStatus(device, deviceStack, port);
    return {
      portContentClass: portStatusClass,
      portIconContent: port.trunkNumber,
      isPortEmpty: isNil(port.trunkNumber),
      phrases: [trunkPort ? [trunkPort.getDisplayName()] : []],
    };
  },

  [EthernetPortVisual.NETWORK]({ device, deviceStack, port, wiredNetwork }) {
    const { portStatusClass, trunkPort } = new PortStatus(device, deviceStack, port);
    // A port that can't be a downlink counts as excluded whatever its settings say. For others,
    // the tagging of the trunk port goes before that of the port.
    const tagging = port.canBeUsedAsDownlink(device.isOverTheAirConnectivity())
      ? (trunkPort ?? port).getTaggingForNetwork(wiredNetwork)
      : EthernetPortTagging.EXCLUDED;
    return {
      portContentClass: portStatusClass,
      portIconContent: tagging?.getAbbreviation(),
      isPortEmpty: !tagging || tagging === EthernetPortTagging.EXCLUDED,
      phrases: [tagging ? [tagging.getStr()] : []],
    };
  },

  [EthernetPortVisual.LINK_AGG_EDIT]({ device, deviceStack, port, selected, disabled, selectedTrunkNumber }) {
    const { trunkPort } = new PortStatus(device, deviceStack, port);
    // A disabled port keeps its own number, such as 1 for a member of trunk 1. A free port that
    // was just chosen for trunk 3 shows 3, although its own `trunkNumber` is still unset.
    return {
      portIconContent: disabled ? port.trunkNumber : selected ? selectedTrunkNumber : undefined,
      isPortEmpty: !selected && isNil(port.trunkNumber),
      phrases: [trunkPort ? [trunkPort.getDisplayName()] : []],
    };
  },

  [EthernetPortVisual.PORT_MIRRORING_EDIT]: ({ selected }) => ({
    portIconClass: selected ? 'kob-checkmark' : undefined,
    isPortEmpty: !selected,
  }),

  [EthernetPortVisual.NETWORK_ASSIGNMENT]({ port, wiredNetwork, networkAssignmentPortMapping: record }) {
    // A missing record lands here too, since undefined isn't FORBIDDEN. Below this branch the
    // record is therefore known to exist.
    if (record?.mapping !== EthernetPortTagging.FORBIDDEN) {
      const isAbsent = record?.mapping === EthernetPortTagging.ABSENT;
      // An absent network is read out with the text for EXCLUDED, while the letter on the tile
      // still comes from the mapping itself.
      const tagging = isAbsent ? EthernetPortTagging.EXCLUDED : record?.mapping;
      return {
        portContentClass: 'vlan-port-assignment',
        portIconContent: record?.mapping?.getAbbreviation() || getTrunkNumber(record),
        phrases: [tagging ? [tagging.getStr()] : []],
      };
    }
    const isForVoice = wiredNetwork?.isVoiceNetwork && record.isVoiceClientConnected;
    // The connected device comes before the uplink, and the uplink before the voice client. Only
    // if none applies does the tile show a trunk number.
    const reason = showNeighbour(port, record) ?? (record.isUplink ? UPLINK : isForVoice ? VOICE_CLIENT : undefined);
    return {
      portContentClass: 'port-configuration-forbidden',
      portIconContent: reason ? undefined : getTrunkNumber(record),
      isFixed: true,
      ...reason,
    };
  },

  [EthernetPortVisual.POWER_SCHEDULE_PORT_ASSIGNMENT]({ port, poeSchedulePortMapping: record }) {
    const neighbour = record && showNeighbour(port, record);
    // The schedule icon is spread after the neighbour and replaces its icon, but the neighbour's
    // phrase stays for screen readers.
    if (record?.isPoeScheduleAllowed) {
      return {
        portContentClass: 'power-schedule-assignment',
        isPressed: record.usePoeSchedule,
        ...neighbour,
        ...(record.usePoeSchedule && { portIconClass: 'kob-poe-schedule' }),
      };
    }
    // Unlike in NETWORK_ASSIGNMENT, an uplink goes before the connected device here, and so does a
    // mirroring destination.
    const reason = record?.isUplink ? UPLINK : record?.isDestinationMirroringPort ? MIRRORING_DESTINATION : neighbour;
    return {
      portContentClass: 'power-schedule-not-allowed',
      portIconContent: reason ? undefined : getTrunkNumber(record),
      isFixed: true,
      ...reason,
    };
  },
};

/**
 * The functions in `looks` read these constants only when a tile is created, after the module has
 * been evaluated. Tiles share the phrase arrays, so nobody may change them in place.
 */
const UPLINK: TileLook = { portIconClass: 'kob-cloud', phrases: [[`${TEXTS}.icon-labels.uplink`]] };
const VOICE_CLIENT: TileLook = { portIconClass: 'kob-phone', phrases: [[`${TEXTS}.voice-dedicated-port`]] };
const MIRRORING_DESTINATION: TileLook = { portIconClass: 'kob-mirroring', phrases: [[`${TEXTS}.port-mirroring`]] };

type PortMapping = WiredNetworkPortMapping | PoeSchedulePortMapping;

/** Shows the device that is connected to the port. */
function showNeighbour(port: EthernetPort, record: PortMapping): TileLook | undefined {
  // The record decides whether a device is connected, while its name and stack are read from the
  // port.
  if (!record.directlyConnectedDeviceId) {
    return undefined;
  }
  return {
    portIconClass: port.directlyConnectedStackId
      ? 'kob-switch-stacking'
      : record.directlyConnectedDeviceModel?.getIcon(),
    phrases: [[`${TEXTS}.autoconfigured-device-description`, port.getDirectlyConnectedDeviceName() ?? '']],
  };
}

function getTrunkNumber(record: PortMapping | undefined): number | undefined {
  // The number gives way to a connected device or an uplink: a member of trunk 2 that is an uplink
  // yields undefined, not 2.
  return record?.directlyConnectedDeviceId || record?.isUplink ? undefined : record?.memberOfTrunkNumber;
}

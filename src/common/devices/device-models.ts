/*
 * Holds the table of device models as plain data, put together from small shared pieces for texts,
 * icons, port layouts and trunk limits. An entry spreads its names first, then the piece for its
 * kind of device, then its own values. A later spread replaces equal keys of an earlier one, so
 * the order within an entry decides which value counts. DeviceModel wraps these items and supplies
 * the defaults for members left out.
 */
import type { ApiDeviceModel } from '../vocabulary/api-enums';
import type { MemberItem } from '../vocabulary/base-enum';

/**
 * A block of ports drawn together; it holds rows times columns ports, so 2 by 6 is a block of 12.
 */
export interface PortGroup {
  readonly rows: number;
  readonly columns: number;
}

/** A text that is printed beside a port. */
export interface PortLabel {
  /** Translation key. */
  readonly text: string;
  /**
   * A CSS value that refers to a custom property, not a fixed colour.
   */
  readonly color: string;
}

/** What the app knows about a device model. A missing number means 0, a missing flag means false. */
export interface DeviceModelItem extends MemberItem<ApiDeviceModel> {
  readonly strShort: string;
  /** Translation key of the name of the series, or of the kind of device. */
  readonly version: string;

  /** Icon classes of the device: after it was found, while it is replaced, and at the port that powers it. */
  readonly iconAddedDevice: string;
  readonly iconReplacement: string;
  readonly iconPoeDevice: string;
  /** File in "assets/img/". */
  readonly imageBig?: string;

  readonly hasWirelessCapability?: boolean;
  /**
   * Can be set together with hasWirelessCapability, as for access points with a built-in switch.
   */
  readonly hasSwitchingCapability?: boolean;
  readonly isOutdoor?: boolean;

  /** The ports as they are drawn: first the copper ports, then those for 10GBASE-T (XGT), then the SFP slots. */
  readonly firstPortNumber: 0 | 1;
  /**
   * Has to equal the sum of rows times columns over the group templates, since the two are stored
   * separately: 48 ports are four blocks of 2 by 6.
   */
  readonly ethernetPortsCount?: number;
  readonly ethernetPortsGroupTemplates: readonly PortGroup[];
  /** One label for each port, for models whose ports have names instead of numbers. */
  readonly labels?: readonly PortLabel[];
  readonly xgtPortsCount?: number;
  readonly xgtPortRows?: number;
  readonly sfpPortsCount?: number;
  readonly sfpPortRows?: number;
  readonly sfpPortHideSeparator?: boolean;

  /** The limits for link aggregations. */
  readonly trunkPortsCount?: number;
  /**
   * How many ports one trunk may have, whereas trunkPortsCount is the number of trunks.
   */
  readonly portsPerTrunkCount?: number;
}

/**
 * Builds translation keys, not texts: 'TRESSIK' gives "device-model-enum.TRESSIK.str" and its two
 * siblings. A new model therefore needs these three keys in the translations.
 */
const texts = (model: string): Pick<DeviceModelItem, 'str' | 'strShort' | 'version'> => ({
  str: `device-model-enum.${model}.str`,
  strShort: `device-model-enum.${model}.strShort`,
  version: `device-model-enum.${model}.version`,
});

/**
 * Uses one string both as the API id and in the translation keys. An entry that sets apiId again
 * after this spread changes the id alone and goes on using the texts of the first name.
 */
const named = (apiId: ApiDeviceModel) => ({ apiId, ...texts(apiId) });

/**
 * With the kind 'poe' the colour is "var(--port-label-poe)"; without a kind it is the general
 * "var(--port-label)".
 */
const portLabel = (name: string, kind?: 'lan' | 'poe'): PortLabel => ({
  text: `device-details.ethernet-ports.port-labels.${name}`,
  color: kind ? `var(--port-label-${kind})` : 'var(--port-label)',
});

/**
 * The names give the number of trunks first, then the ports in each: 8X4 means 8 trunks of up to 4
 * ports.
 */
const TRUNKS_4X4 = { trunkPortsCount: 4, portsPerTrunkCount: 4 };
const TRUNKS_8X4 = { trunkPortsCount: 8, portsPerTrunkCount: 4 };
const TRUNKS_16X8 = { trunkPortsCount: 16, portsPerTrunkCount: 8 };

/**
 * These objects are shared by reference between many models, so code that reads them must not
 * change them.
 */
const ROW_OF_1 = { rows: 1, columns: 1 };
const ROW_OF_4 = { rows: 1, columns: 4 };
const BLOCK_OF_12 = { rows: 2, columns: 6 };

/**
 * Count and layout are kept in one piece so that they can't drift apart: two rows of 4 make 8
 * ports.
 */
const PORTS_8 = { ethernetPortsCount: 8, ethernetPortsGroupTemplates: [ROW_OF_4, ROW_OF_4] };
const PORTS_24 = { ethernetPortsCount: 24, ethernetPortsGroupTemplates: [BLOCK_OF_12, BLOCK_OF_12] };
const PORTS_48 = {
  ethernetPortsCount: 48,
  ethernetPortsGroupTemplates: [BLOCK_OF_12, BLOCK_OF_12, BLOCK_OF_12, BLOCK_OF_12],
};

/**
 * The base for access points, with a single port numbered 0. "as const" keeps firstPortNumber as
 * the literal 0; as a plain number it would not fit the type 0 | 1.
 */
const ACCESS_POINT = {
  icon: 'kob-device-ap',
  svgIcon: 'technology_access_point',
  iconAddedDevice: 'kob-device-found',
  iconReplacement: 'kob-replace-device',
  iconPoeDevice: 'kob-device-poe',
  hasWirelessCapability: true,
  firstPortNumber: 0,
  ethernetPortsCount: 1,
  ethernetPortsGroupTemplates: [ROW_OF_1],
} as const;

/**
 * Replaces the icons for the device and for a found one; the icons for replacement and PoE stay
 * those of ACCESS_POINT.
 */
const OUTDOOR_ACCESS_POINT = {
  ...ACCESS_POINT,
  icon: 'kob-device-druvell',
  iconAddedDevice: 'kob-device-druvell-found',
  imageBig: 'druvell-bg.png',
  isOutdoor: true,
} as const;

/**
 * Still carries the single port of ACCESS_POINT. Entries that use this piece have to replace both
 * the port count and the group templates, as ELVARO and OSSALIN do.
 */
const ACCESS_POINT_WITH_SWITCH = {
  ...ACCESS_POINT,
  icon: 'kob-device-elvaro',
  iconAddedDevice: 'kob-device-elvaro-found',
  iconPoeDevice: 'kob-device-elvaro-poe',
  imageBig: 'corvane-bg.png',
  hasSwitchingCapability: true,
} as const;

/**
 * Has no ports of its own. An entry must add group templates, which DeviceModelItem requires, so
 * the compiler reports an entry without them. Ports count from 1 here.
 */
const SWITCH = {
  icon: 'kob-device-switch',
  svgIcon: 'technology_network_switch',
  iconAddedDevice: 'kob-device-switch-found',
  iconReplacement: 'kob-replace-switch',
  iconPoeDevice: 'kob-device-switch-poe',
  hasSwitchingCapability: true,
  firstPortNumber: 1,
} as const;

/**
 * Sets neither capability flag, so both read as false. Ports count from 0: a gateway with 4 ports
 * has the numbers 0 to 3.
 */
const GATEWAY = {
  icon: 'kob-device-new-gateway',
  svgIcon: 'technology_gateway',
  iconAddedDevice: 'kob-device-new-gateway',
  iconReplacement: 'kob-device-new-gateway',
  iconPoeDevice: 'kob-device-new-gateway',
  firstPortNumber: 0,
} as const;

/**
 * Has no SFP members, which means no SFP slots.
 */
const BRANTEL_8 = { ...SWITCH, ...PORTS_8, ...TRUNKS_4X4 };
const BRANTEL_24 = { ...SWITCH, ...PORTS_24, ...TRUNKS_8X4, sfpPortsCount: 2, sfpPortRows: 1 };
/**
 * Four SFP slots in 2 rows make 2 columns. Apart from the hidden separator the values are those of
 * CALVEX_48.
 */
const BRANTEL_48 = {
  ...SWITCH,
  ...PORTS_48,
  ...TRUNKS_16X8,
  sfpPortsCount: 4,
  sfpPortRows: 2,
  sfpPortHideSeparator: true,
};

/**
 * The same as BRANTEL_8 plus two SFP slots in one row.
 */
const CALVEX_8 = { ...SWITCH, ...PORTS_8, ...TRUNKS_4X4, sfpPortsCount: 2, sfpPortRows: 1 };
const CALVEX_24 = { ...SWITCH, ...PORTS_24, ...TRUNKS_8X4, sfpPortsCount: 4, sfpPortRows: 2 };
const CALVEX_48 = { ...SWITCH, ...PORTS_48, ...TRUNKS_16X8, sfpPortsCount: 4, sfpPortRows: 2 };

/**
 * The trunk limits don't depend on the number of ports in this series: models with 12, 24 and 48
 * ports share them. Each entry adds its ports itself.
 */
const DORNAK = { ...SWITCH, ...TRUNKS_16X8 };
/**
 * Two ports in two rows stand above each other, so each kind takes up one column.
 */
const XGT_2_SFP_2 = { xgtPortsCount: 2, xgtPortRows: 2, sfpPortsCount: 2, sfpPortRows: 2 };

/**
 * Kept as a constant because a second entry reuses it under another API id. The first port is
 * drawn apart from the other three.
 */
const HAVRETTE = {
  ...named('HAVRETTE'),
  ...GATEWAY,
  ethernetPortsCount: 4,
  ethernetPortsGroupTemplates: [ROW_OF_1, { rows: 1, columns: 3 }],
  imageBig: 'gateway-4p.png',
};

/**
 * Has an id but no apiId, unlike the known models. Without ports, trunk limits or flags, the
 * getters of DeviceModel report 0 or false for it.
 */
export const UNKNOWN_MODEL: DeviceModelItem = {
  id: 'unknown',
  ...texts('UNKNOWN'),
  icon: 'kob-device-unknown',
  svgIcon: 'status_unknown',
  iconAddedDevice: '',
  iconReplacement: '',
  iconPoeDevice: 'kob-device-unknown',
  imageBig: 'unknown.png',
  firstPortNumber: 1,
  ethernetPortsGroupTemplates: [],
};

/**
 * Entries that share hardware differ in apiId alone, so several items can have the same texts. API
 * ids have to be unique, since they are what tells such entries apart.
 */
export const KNOWN_MODELS: readonly DeviceModelItem[] = [
  { ...named('TRESSIK'), ...ACCESS_POINT },
  { ...named('OMBREL'), ...ACCESS_POINT },
  { ...named('KESTRAV'), ...ACCESS_POINT },
  { ...named('HALWICK'), ...ACCESS_POINT },
  { ...named('CORVANE'), ...ACCESS_POINT },
  {
    ...named('ELVARO'),
    ...ACCESS_POINT_WITH_SWITCH,
    ethernetPortsCount: 4,
    ethernetPortsGroupTemplates: [ROW_OF_4],
    labels: [portLabel('e0pt'), portLabel('e1', 'lan'), portLabel('e2', 'lan'), portLabel('e3', 'poe')],
  },
  { ...named('DRUVELL'), ...OUTDOOR_ACCESS_POINT },
  { ...named('PYRRANE'), ...OUTDOOR_ACCESS_POINT },
  { ...named('LUNZET'), ...ACCESS_POINT },
  { ...named('MORVASH'), ...ACCESS_POINT },
  {
    ...named('OSSALIN'),
    ...ACCESS_POINT_WITH_SWITCH,
    ethernetPortsCount: 5,
    ethernetPortsGroupTemplates: [ROW_OF_1, ROW_OF_4],
    labels: [
      portLabel('e0'),
      portLabel('e1', 'poe'),
      portLabel('e2', 'poe'),
      portLabel('e3', 'lan'),
      portLabel('e4', 'lan'),
    ],
  },
  { ...named('FENWOLD'), ...ACCESS_POINT, imageBig: 'ravlint-bg.png' },
  { ...named('RAVLINT'), ...ACCESS_POINT, imageBig: 'ravlint-bg.png' },
  { ...named('TAMSOCK'), ...OUTDOOR_ACCESS_POINT },
  { ...named('ZORWIK'), ...ACCESS_POINT },

  { ...named('BRANTEL_8G'), ...BRANTEL_8 },
  { ...named('BRANTEL_8G_POE_65W'), ...BRANTEL_8 },
  { ...named('BRANTEL_24G_2SFP'), ...BRANTEL_24 },
  { ...named('BRANTEL_24G_POE_2SFP_195W'), ...BRANTEL_24 },
  { ...named('BRANTEL_48G_4SFP'), ...BRANTEL_48 },
  { ...named('BRANTEL_48G_POE_4SFP_370W'), ...BRANTEL_48 },

  // "_ALT" is a second part number of the same hardware
  { ...named('CALVEX_8G_2SFP'), ...CALVEX_8 },
  { ...named('CALVEX_8G_POE_2SFP_124W'), ...CALVEX_8 },
  { ...named('CALVEX_24G_4SFP'), ...CALVEX_24 },
  { ...named('CALVEX_24G_POE_4SFP_195W'), ...CALVEX_24 },
  { ...named('CALVEX_24G_POE_4SFP_195W'), ...CALVEX_24, apiId: 'CALVEX_24G_POE_4SFP_195W_ALT' },
  { ...named('CALVEX_24G_POE_4SFP_370W'), ...CALVEX_24 },
  { ...named('CALVEX_24G_POE_4SFP_370W'), ...CALVEX_24, apiId: 'CALVEX_24G_POE_4SFP_370W_ALT' },
  { ...named('CALVEX_48G_4SFP'), ...CALVEX_48 },
  { ...named('CALVEX_48G_POE_4SFP_370W'), ...CALVEX_48 },
  { ...named('CALVEX_48G_POE_4SFP_370W'), ...CALVEX_48, apiId: 'CALVEX_48G_POE_4SFP_370W_ALT' },

  {
    ...named('DORNAK_8G_4SR_POE_2XGT_2SFP_480W'),
    ...DORNAK,
    ...XGT_2_SFP_2,
    ethernetPortsCount: 12,
    ethernetPortsGroupTemplates: [BLOCK_OF_12],
  },
  {
    ...named('DORNAK_12XGT_4SFP'),
    ...DORNAK,
    ethernetPortsCount: 12,
    ethernetPortsGroupTemplates: [ROW_OF_4, ROW_OF_4, ROW_OF_4],
    sfpPortsCount: 4,
    sfpPortRows: 1,
  },
  { ...named('DORNAK_24G_2XGT_2SFP'), ...DORNAK, ...PORTS_24, ...XGT_2_SFP_2 },
  { ...named('DORNAK_24G_POE_2XGT_2SFP_370W'), ...DORNAK, ...PORTS_24, ...XGT_2_SFP_2 },
  { ...named('DORNAK_48G_2XGT_2SFP'), ...DORNAK, ...PORTS_48, ...XGT_2_SFP_2 },
  { ...named('DORNAK_48G_POE_2XGT_2SFP_600W'), ...DORNAK, ...PORTS_48, ...XGT_2_SFP_2 },

  HAVRETTE,
  {
    ...named('JOLVANE'),
    ...GATEWAY,
    ethernetPortsCount: 5,
    ethernetPortsGroupTemplates: [ROW_OF_1, ROW_OF_4],
    imageBig: 'gateway-5p.png',
  },
  { ...HAVRETTE, apiId: 'orlemo' },
];

/*
 * Builds a table of hardware properties per model once, when the module loads, from the app's own
 * model table and from patterns in the model ids. `factsOf` reads it, and `capabilitiesOf` turns
 * an entry into the flags of a device's record. Two more models borrow an existing entry, so they
 * have to be added after the table is built.
 */
import { KNOWN_MODELS } from '../../../src/common/devices/device-models.ts';
import type {
  ApiDeviceModel,
  ApiDeviceType,
  ApiEthernetSpeed,
  ApiRadioBand,
} from '../../../src/common/vocabulary/api-enums.ts';

export interface PortFacts {
  portNumber: number;
  maxSpeed: ApiEthernetSpeed;
  isSfp: boolean;
  /** Whether the port can power a device. */
  isPoe: boolean;
}

/** Properties of a model that aren't in the app's own table. */
export interface ModelFacts {
  deviceType: ApiDeviceType;
  isSwitching: boolean;
  isOutdoor: boolean;
  isStackable: boolean;
  /** Simple switches don't support routing, nor the authentication of single clients. */
  isSimple: boolean;
  bands: ApiRadioBand[];
  ports: PortFacts[];
  poeBudgetInWatts?: number;
  trunkCount: number;
  portsPerTrunk: number;
}

const modelsWith6Ghz: ApiDeviceModel[] = ['RAVLINT', 'ZORWIK'];
/**
 * These are port numbers, not indexes. A model listed here ignores the rule based on its id.
 */
const poePortsOfAccessPoints: Partial<Record<ApiDeviceModel, number[]>> = { ELVARO: [3], OSSALIN: [1, 2] };

const facts = new Map(
  KNOWN_MODELS.flatMap((item): [string, ModelFacts][] => {
    const { apiId, firstPortNumber, ethernetPortsCount = 0, xgtPortsCount = 0, sfpPortsCount = 0 } = item;
    if (!apiId) return [];
    const isSwitching = item.hasSwitchingCapability === true;
    const isWireless = item.hasWirelessCapability === true;
    const isSimple = apiId.startsWith('BRANTEL');
    const has6Ghz = modelsWith6Ghz.includes(apiId);
    const copperPorts = ethernetPortsCount + xgtPortsCount;
    // The first pattern skips parts between "POE" and the wattage, as in
    // DORNAK_24G_POE_2XGT_2SFP_370W, which gives 370. BRANTEL_8G_POE_65W has none and needs the
    // second. Without a match, the budget is null.
    const budget = /_POE_.*_(\d+)W/.exec(apiId) ?? /_POE_(\d+)W/.exec(apiId);
    // On simple switches only the first half can power devices: with 8 Ethernet ports, those at
    // index 0 to 3.
    const poePorts = isSimple ? ethernetPortsCount / 2 : ethernetPortsCount;

    // The order matters: Ethernet ports come first, then XGT, then SFP, numbered without gaps.
    const ports = Array.from({ length: copperPorts + sfpPortsCount }, (_, index): PortFacts => {
      const portNumber = firstPortNumber + index;
      const isSfp = index >= copperPorts;
      const isFast = index >= ethernetPortsCount || apiId === 'DORNAK_12XGT_4SFP';
      const hasGigabitSfp = isSimple || apiId.startsWith('CALVEX_8G');
      return {
        portNumber,
        isSfp,
        isPoe: poePortsOfAccessPoints[apiId]?.includes(portNumber) ?? (budget !== null && index < poePorts),
        maxSpeed: isFast && !hasGigabitSfp ? 'gbps10' : has6Ghz ? 'mbps2500' : 'mbps1000',
      };
    });
    return [
      [
        apiId,
        {
          deviceType: isWireless ? 'accessPoint' : isSwitching ? 'switch' : 'gateway',
          isSwitching,
          isOutdoor: item.isOutdoor === true,
          isStackable: apiId.startsWith('DORNAK'),
          isSimple,
          bands: !isWireless ? [] : has6Ghz ? ['2.4ghz', '5ghz', '6ghz'] : ['2.4ghz', '5ghz'],
          ports,
          poeBudgetInWatts: budget ? Number(budget[1]) : undefined,
          trunkCount: item.trunkPortsCount ?? 0,
          portsPerTrunk: item.portsPerTrunkCount ?? 0,
        },
      ],
    ];
  }),
);

/** Access points that the app doesn't know, since they are newer or very old. */
for (const model of ['ulvex', 'pellux'] satisfies ApiDeviceModel[]) {
  // Stores the same object, not a copy, so changing it would affect all three models.
  facts.set(model, factsOf('TRESSIK'));
}

/**
 * Throws for an unknown model, so callers can use the result without checking it.
 */
export function factsOf(model: ApiDeviceModel): ModelFacts {
  const found = facts.get(model);
  if (!found) throw new Error(`nothing is known of ${model}`);
  return found;
}

/** The `capabilities` of a device's record: what the app can do with it. */
export function capabilitiesOf(model: ApiDeviceModel) {
  const { bands, deviceType, isSimple, isStackable, isSwitching, trunkCount } = factsOf(model);
  // Narrower than `isSwitching`: a wireless device that can switch counts as an access point and
  // gets `switching`, but not `portMirroring`.
  const isSwitch = deviceType === 'switch';
  const has6Ghz = bands.includes('6ghz');
  const flags = {
    switching: isSwitching,
    wireless: bands.length > 0,
    wifi6E: has6Ghz,
    radioBandMapping: has6Ghz,
    ledMode: bands.length > 0,
    gatewayRoleSupport: !isSwitch,
    localManagement: isSwitch,
    networkDiagnostics: true,
    discoverableThroughBle: !isSwitch,
    switchStacking: isStackable,
    linkAggregation: trunkCount > 0,
    portMirroring: isSwitch,
    jumboFrame: isSwitch,
    staticRouting: isSwitch && !isSimple,
    voiceNetwork: isSwitch,
    wiredNetworkAcl: isSwitch,
    networkSecurityProtections: isSwitch,
    wiredPortBasedAuthentication: isSwitch,
    wiredClientBasedAuthentication: isSwitch && !isSimple,
  };
  // Flags that are off are dropped, so a missing key means "not supported".
  return Object.fromEntries(Object.entries(flags).filter(([, isOn]) => isOn));
}

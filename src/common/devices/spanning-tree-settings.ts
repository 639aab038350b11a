import { BridgePriority } from './bridge-priority';
import { DurationType } from '@common/vocabulary/duration-type';

export interface SpanningTreeSettingsData {
  useRstp: boolean;
  stpBaseBridgePriority?: number;
  rootBridgeId?: string;
  rootBridgePriority?: number;
  helloMessageFrequencyInSeconds?: number;
  topologyChangesCount?: number;
  topologyChangesDurationInSeconds?: number;
}

/** How the switches of a site prevent loops. */
export class SpanningTreeSettings {
  useRstp: boolean;
  /** The cloud computes the priority of each switch from this one. */
  stpBaseBridgePriority: BridgePriority;
  readonly rootBridgeId?: string;
  readonly rootBridgePriority?: number;
  /** In seconds. */
  readonly helloMessageFrequency?: number;
  readonly topologyChangesCount?: number;
  /** The time since the last change. */
  readonly topologyChangesDurationInSeconds?: DurationType;

  constructor(data: SpanningTreeSettingsData) {
    this.useRstp = data.useRstp;
    this.stpBaseBridgePriority = BridgePriority.fromValue(data.stpBaseBridgePriority);
    this.rootBridgeId = data.rootBridgeId;
    this.rootBridgePriority = data.rootBridgePriority;
    this.helloMessageFrequency = data.helloMessageFrequencyInSeconds;
    this.topologyChangesCount = data.topologyChangesCount;
    if (data.topologyChangesDurationInSeconds !== undefined) {
      this.topologyChangesDurationInSeconds = new DurationType(data.topologyChangesDurationInSeconds);
    }
  }

  prepareData(): Pick<SpanningTreeSettingsData, 'useRstp' | 'stpBaseBridgePriority'> {
    return { useRstp: this.useRstp, stpBaseBridgePriority: this.stpBaseBridgePriority.getValue() };
  }
}

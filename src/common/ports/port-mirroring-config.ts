/*
 * Holds the mirroring settings of a switch while they are edited. The constructor turns API ids
 * into enum members and fills in defaults, `isMirroringConfigValid` checks the choice, and
 * `prepareData` turns the members back into API ids.
 */
import { type ApiPortMirroringDirection, type ApiPortMirroringSource } from '@common/vocabulary/api-enums';
import { PortMirroringDirection } from './port-mirroring-direction';
import { PortMirroringSource } from './port-mirroring-source';

export interface PortMirroringConfigData {
  isEnabled?: boolean;
  destinationPortNumber?: number | null;
  sourceType?: ApiPortMirroringSource;
  sourceNetworkId?: string | null;
  sourcePortNumbers?: number[];
  directionType?: ApiPortMirroringDirection;
}

/** Port mirroring: a switch copies the traffic of a network or of some of its ports to another port. */
export class PortMirroringConfig {
  static readonly MAX_SOURCE_MIRRORING_PORTS = 8;

  isEnabled: boolean;
  destinationPortNumber?: number | null;
  sourceType?: PortMirroringSource;
  directionType?: PortMirroringDirection;
  sourceNetworkId?: string | null;
  sourcePortNumbers: number[];

  constructor(data: PortMirroringConfigData = {}) {
    this.isEnabled = data.isEnabled ?? false;
    this.destinationPortNumber = data.destinationPortNumber;
    // Without a stored type, the source is a network and, below, the direction is both ways.
    this.sourceType = data.sourceType
      ? PortMirroringSource.fromStoredApiId(data.sourceType)
      : PortMirroringSource.NETWORK;
    this.directionType = data.directionType
      ? PortMirroringDirection.fromStoredApiId(data.directionType)
      : PortMirroringDirection.BOTH;
    this.sourceNetworkId = data.sourceNetworkId;
    // Copied, so that changes to this list don't reach the data passed in.
    this.sourcePortNumbers = [...(data.sourcePortNumbers ?? [])];
  }

  isMirroringConfigValid(): boolean {
    // Tests the type and not the truth of the value, so null and undefined fail but the number 0
    // would pass.
    if (typeof this.destinationPortNumber !== 'number') {
      return false;
    }
    // Just the chosen source counts: port numbers left over from the other choice don't matter
    // here.
    if (this.sourceType === PortMirroringSource.NETWORK) {
      return !!this.sourceNetworkId;
    }
    const { length } = this.sourcePortNumbers;
    // One to eight source ports are valid; an empty list or nine ports are not.
    return length > 0 && length <= PortMirroringConfig.MAX_SOURCE_MIRRORING_PORTS;
  }

  prepareData(): PortMirroringConfigData {
    return {
      isEnabled: this.isEnabled,
      destinationPortNumber: this.destinationPortNumber,
      sourceType: this.sourceType?.getApiId(),
      sourceNetworkId: this.sourceNetworkId,
      sourcePortNumbers: this.sourcePortNumbers,
      directionType: this.directionType?.getApiId(),
    };
  }
}

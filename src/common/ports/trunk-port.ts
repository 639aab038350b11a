/*
 * Extends the common port with the number and kind of a link aggregation. Name, state and networks
 * are handled by `Port`.
 */
import { type ApiTrunkType } from '@common/vocabulary/api-enums';
import { TrunkType } from './trunk-type';
import { Port, type PortData } from './port';

export interface TrunkPortData extends PortData {
  trunkNumber: number;
  trunkType?: ApiTrunkType;
}

/** A link aggregation: several ports that work as one. Use `PortFactoryService` to make one. */
export class TrunkPort extends Port<TrunkPortData> {
  readonly trunkNumber: number;
  trunkType: TrunkType;

  constructor(data: TrunkPortData, defaultName: string) {
    super(data, defaultName);
    this.trunkNumber = data.trunkNumber;
    // If the lookup finds no type, the trunk counts as static, so `prepareData` can rely on a
    // member being there.
    this.trunkType = TrunkType.fromStoredApiId(data.trunkType) ?? TrunkType.STATIC;
  }

  getTrunkStatusClass(): string {
    // An active trunk needs no extra class and, below, no status text, so both are empty.
    return this.isActive ? '' : 'ethernet-port-inactive';
  }

  getTrunkStatusLabel(): string {
    return this.isActive ? '' : 'device-details.ethernet-ports.state-labels.inactive';
  }

  override prepareData(): TrunkPortData {
    return { ...super.prepareData(), trunkNumber: this.trunkNumber, trunkType: this.trunkType.getApiId() };
  }
}

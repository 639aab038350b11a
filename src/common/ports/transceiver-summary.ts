/*
 * Turns the transceiver fields of a port's data into a read-only object for display. Missing texts
 * become empty strings, which the summary list then leaves out.
 */
import { type ApiSfpSupport } from '@common/vocabulary/api-enums';
import { SfpSupportLevel } from './sfp-support-level';

export interface TransceiverData {
  sfpSupportLevel?: ApiSfpSupport;
  sfpVendor?: string;
  sfpType?: string;
  sfpSku?: string;
  sfpSkuDescription?: string;
  sfpSerialNumber?: string;
}

/** The SFP transceiver plugged into a port. */
export class TransceiverSummary {
  readonly vendor: string;
  readonly type: string;
  readonly sku: string;
  readonly skuDescription: string;
  readonly serialNumber: string;
  readonly supportLevel?: SfpSupportLevel;

  constructor(data: TransceiverData) {
    this.vendor = data.sfpVendor ?? '';
    this.type = data.sfpType ?? '';
    this.sku = data.sfpSku ?? '';
    this.skuDescription = data.sfpSkuDescription ?? '';
    this.serialNumber = data.sfpSerialNumber ?? '';
    // `supportLevel` may be undefined. Both getters below are then false, and the summary is still
    // shown.
    this.supportLevel = SfpSupportLevel.fromApiId(data.sfpSupportLevel);
  }

  get isNotCompliant(): boolean {
    return this.supportLevel === SfpSupportLevel.NOT_COMPLIANT;
  }

  get isPartiallyCompliant(): boolean {
    return this.supportLevel === SfpSupportLevel.PARTIALLY_COMPLIANT;
  }

  /** The known facts about the transceiver. Empty if it doesn't work. */
  get transceiverSummaryList(): string[] {
    // The order is the display order. The SKU stands in when there is no description, so the two
    // don't appear together. With just a vendor "A" and a SKU "B", the list is "A", "B".
    return this.isNotCompliant
      ? []
      : [this.vendor, this.type, this.serialNumber, this.skuDescription || this.sku].filter((text) => text);
  }
}

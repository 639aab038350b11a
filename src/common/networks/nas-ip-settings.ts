/**
 * Holds a flag and an address for RADIUS requests, with false and null as defaults. The
 * constructor goes through `copy`, which replaces both fields: a field missing from the source is
 * reset, not kept.
 */
export interface NasIpSettingsData {
  useNasIpAddress: boolean;
  nasIpAddress: string | null;
}

/** The NAS address that a network's RADIUS requests carry. */
export class NasIpSettings {
  useNasIpAddress = false;
  nasIpAddress: string | null = null;

  constructor(data?: Partial<NasIpSettingsData> | null) {
    this.copy(data);
  }

  copy(data?: Partial<NasIpSettingsData> | null): void {
    this.useNasIpAddress = data?.useNasIpAddress ?? false;
    this.nasIpAddress = data?.nasIpAddress ?? null;
  }

  prepareData(): NasIpSettingsData {
    return { useNasIpAddress: this.useNasIpAddress, nasIpAddress: this.nasIpAddress };
  }
}

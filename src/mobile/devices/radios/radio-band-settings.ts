import { computed, signal, type WritableSignal } from '@angular/core';
import { type ChannelWidth } from '@common/devices/channel-width';
import { type RadioBand } from '@common/devices/radio-band';
import { type RadioChannelConfig } from '@common/devices/radio-channel-config';
import { RadioTxPowerConfigLevel } from '@common/devices/radio-tx-power-config-level';
import { cloneOf } from '@common/vocabulary/clone-of';

/** The button of one channel. */
export interface ChannelItem {
  id: number;
  isSelected: boolean;
}

/** The band as it is used in element ids and translation keys: "24ghz", "5ghz" or "6ghz". */
export const toBandId = (band: RadioBand): string => band.getApiId()!.replace('.', '');

/**
 * The settings that the user makes for the radios of one band. Settings that the user doesn't change keep their value.
 */
export class RadioBandSettings {
  readonly bandId: string;
  /** The settings to be written. */
  readonly configuration: WritableSignal<RadioChannelConfig>;
  readonly isChanged = computed(() => this.configuration() !== this.shown);
  readonly width = computed(() => this.configuration().channelWidth);
  readonly channels = computed(() => {
    const selected = this.configuration().channels;
    return this.getAvailableChannels(this.width()).map((id): ChannelItem => ({
      id,
      isSelected: !!selected?.includes(id),
    }));
  });

  readonly txPowerSteps: number[];
  /** The steps of the lowest and the highest power. */
  readonly txPower = computed(() => {
    const { minTxPower, maxTxPower } = this.configuration();
    return [this.getStep(minTxPower, 0), this.getStep(maxTxPower, this.txPowerSteps.length - 1)];
  });

  /** The selected channels for each width used before, so that they come back with the width. */
  private readonly selections = new Map<ChannelWidth | undefined, number[] | undefined>();

  constructor(
    readonly band: RadioBand,
    private readonly available: readonly RadioChannelConfig[],
    private readonly shown: RadioChannelConfig,
  ) {
    this.bandId = toBandId(band);
    this.configuration = signal(shown);
    this.txPowerSteps = RadioTxPowerConfigLevel.getStepsForGivenBand(band);
  }

  getAvailableChannels(width: ChannelWidth | undefined): number[] {
    return this.available.find(({ channelWidth }) => channelWidth === width)?.channels ?? [];
  }

  /** Changes the width. If it is selected for the first time, all its channels are selected. */
  setWidth(channelWidth: ChannelWidth): void {
    this.selections.set(this.width(), this.configuration().channels);
    const channels = this.selections.get(channelWidth) ?? this.getAvailableChannels(channelWidth);
    this.change({ channelWidth, channels });
  }

  /** Returns false if the channel is the last one, which can't be removed. */
  toggleChannel(id: number): boolean {
    const channels = this.channels()
      .filter((channel) => channel.isSelected !== (channel.id === id))
      .map((channel) => channel.id);
    if (channels.length > 0) {
      this.change({ channels });
    }
    return channels.length > 0;
  }

  setTxPower([low, high]: number[]): void {
    this.change({ minTxPower: this.getTxPowerLevel(low), maxTxPower: this.getTxPowerLevel(high) });
  }

  getTxPowerLevel(step: number): RadioTxPowerConfigLevel | undefined {
    return RadioTxPowerConfigLevel.getEnumValueFromStepAndBand(step, this.band);
  }

  /** If the level is missing or doesn't exist in this band, returns the end of the scale. */
  private getStep(level: RadioTxPowerConfigLevel | undefined, end: number): number {
    const step = level?.getStepForGivenBand(this.band) ?? -1;
    return step < 0 ? end : step;
  }

  private change(changes: Partial<RadioChannelConfig>): void {
    this.configuration.update((configuration) => Object.assign(cloneOf(configuration), changes));
  }
}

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

/** As ids and texts have it: "24ghz", "5ghz" or "6ghz". */
export const toBandId = (band: RadioBand): string => band.getApiId()!.replace('.', '');

/** What the user sets on the radios of one band. What they leave alone stays as it was read. */
export class RadioBandSettings {
  readonly bandId: string;
  /** As it is to be written. */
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

  /** The channels of the widths that the user has turned away from. */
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

  /** A width that was not in use begins with all its channels. */
  setWidth(channelWidth: ChannelWidth): void {
    this.selections.set(this.width(), this.configuration().channels);
    const channels = this.selections.get(channelWidth) ?? this.getAvailableChannels(channelWidth);
    this.change({ channelWidth, channels });
  }

  /** Answers false for the last channel, which stays. */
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

  /** A level that is missing, or is none of this band, shows as the end of the scale. */
  private getStep(level: RadioTxPowerConfigLevel | undefined, end: number): number {
    const step = level?.getStepForGivenBand(this.band) ?? -1;
    return step < 0 ? end : step;
  }

  private change(changes: Partial<RadioChannelConfig>): void {
    this.configuration.update((configuration) => Object.assign(cloneOf(configuration), changes));
  }
}

import { booleanAttribute, Component, computed, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { map, startWith, Subject, switchMap, timer } from 'rxjs';
import { ChannelWidth } from '@common/devices/channel-width';
import { RadioBand } from '@common/devices/radio-band';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { ReplacePipe } from '@common/vocabulary/replace-pipe';
import { InputSliderSelectComponent } from '@mobile/components/forms/input-slider-select-component';
import { type RadioItem } from '@mobile/components/forms/radio-group-block-component';
import { SharedModule } from '@mobile/components/shared-module';
import { type ChannelItem, type RadioBandSettings } from './radio-band-settings';

const { WIDTH_20MHZ, WIDTH_40MHZ, WIDTH_80MHZ, WIDTH_160MHZ } = ChannelWidth;
const ERROR_DURATION_MS = 1500;

/** Channel width, channels and transmit power for the radios of one band. */
@Component({
  selector: 'app-radio-band',
  imports: [InputSliderSelectComponent, SharedModule],
  templateUrl: './radio-band-component.html',
  styleUrl: './radio-band-component.scss',
})
export class RadioBandComponent {
  readonly settings = input.required<RadioBandSettings>();
  readonly showTransmitPower = input(true, { transform: booleanAttribute });
  /** Emits when the user has changed the settings. */
  readonly settingsChange = output();

  private readonly capabilities = inject(CapabilitiesService);
  private readonly replacePipe = inject(ReplacePipe);
  private readonly translateService = inject(TranslateService);

  protected readonly widthItems = computed((): RadioItem<ChannelWidth>[] => {
    const { bandId } = this.settings();
    return this.getWidths()
      .filter((width) => this.settings().getAvailableChannels(width).length > 0)
      .map((width) => {
        const entityName = this.translate(width.getLabel());
        const template = width === this.getDefaultWidth() ? 'global-common.default-entity-template' : '{{entityName}}';
        return {
          id: `channel-${bandId}-width-${width.getApiId()}-option`,
          value: width,
          label: this.replacePipe.transform(this.translate(template), { entityName }),
        };
      });
  });

  private readonly refusals = new Subject<void>();
  /** Shown for a moment when the user tries to remove the last channel. */
  protected readonly showChannelsValidationError = toSignal(
    this.refusals.pipe(
      switchMap(() =>
        timer(ERROR_DURATION_MS).pipe(
          map(() => false),
          startWith(true),
        ),
      ),
    ),
  );

  protected readonly txPowerDescription = computed(() => {
    const [min, max] = this.settings().txPower().map(this.describeTxPower);
    const isOne = min === max;
    return this.replacePipe.transform(
      this.translate(isOne ? 'radio-management.transmit-power-at' : 'radio-management.transmit-power-between'),
      isOne ? { txPowerValue: min } : { txPowerValueMin: min, txPowerValueMax: max },
    );
  });

  /** Only some of the steps have a label. */
  protected readonly formatTxPowerLabel = (step: number): string => {
    const { band } = this.settings();
    return this.translate(this.settings().getTxPowerLevel(step)?.getLabelForGivenBand(band));
  };

  protected readonly describeTxPower = (step: number): string =>
    this.translate(this.settings().getTxPowerLevel(step)?.getStr());

  protected onWidthChange(width: ChannelWidth): void {
    this.settings().setWidth(width);
    this.settingsChange.emit();
  }

  protected onChannelChange({ id }: ChannelItem): void {
    if (this.settings().toggleChannel(id)) {
      this.settingsChange.emit();
    } else {
      this.refusals.next();
    }
  }

  protected onTxPowerChange(steps: number[]): void {
    this.settings().setTxPower(steps);
    this.settingsChange.emit();
  }

  private getWidths(): ChannelWidth[] {
    const site = this.capabilities;
    switch (this.settings().band) {
      case RadioBand.BAND_2_4GHZ:
        return [WIDTH_20MHZ, WIDTH_40MHZ];
      case RadioBand.BAND_5GHZ:
        return [
          ...[WIDTH_20MHZ, WIDTH_40MHZ, WIDTH_80MHZ],
          ...(site.isChannelBandwidth160MhzSupported ? [WIDTH_160MHZ] : []),
        ];
      default:
        return [
          ...(site.isWifi6ESupported ? [WIDTH_80MHZ] : []),
          ...(site.isWifi6ESupported && site.isChannelBandwidth160MhzOn6GhzSupported ? [WIDTH_160MHZ] : []),
        ];
    }
  }

  private getDefaultWidth(): ChannelWidth {
    switch (this.settings().band) {
      case RadioBand.BAND_2_4GHZ:
        return WIDTH_20MHZ;
      case RadioBand.BAND_5GHZ:
        return WIDTH_80MHZ;
      default:
        return this.capabilities.isChannelBandwidth160MhzOn6GhzSupported ? WIDTH_160MHZ : WIDTH_80MHZ;
    }
  }

  private translate(key: string | undefined): string {
    return key ? (this.translateService.instant(key) as string) : '';
  }
}

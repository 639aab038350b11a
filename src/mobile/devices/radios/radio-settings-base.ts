import { computed, DestroyRef, Directive, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { type ViewWillLeave } from '@ionic/angular';
import { debounce, merge, type Observable, Subject, timer } from 'rxjs';
import { type RadioBand } from '@common/devices/radio-band';
import { RadioBandMapping } from '@common/devices/radio-band-mapping';
import { type RadioManagement } from '@common/devices/radio-management';
import { RadioManagementDataSource } from '@common/devices/radio-management-data-source';
import { type RadioBandSettings, toBandId } from './radio-band-settings';
import { writeInTurn } from '@mobile/components/write-in-turn';

const SAVE_DELAY_MS = 1000;

/**
 * Base of the pages for radio settings. There is no button to save: changes are written after a short pause, or when
 * the page is left.
 */
@Directive()
export abstract class RadioSettingsBase implements ViewWillLeave {
  protected readonly radioManagementDataSource = inject(RadioManagementDataSource);

  /** The settings of the site, read once. A copy that can be changed. */
  protected readonly radioManagement = signal<RadioManagement | undefined>(undefined);

  /** The settings by band. Empty until they have been read. */
  protected readonly settings = signal<ReadonlyMap<RadioBand, RadioBandSettings>>(new Map());
  /** The id of the selected mapping. */
  protected readonly radioBandMapping = signal<string | undefined>(undefined);
  protected readonly radioBandMappings = RadioBandMapping.members;
  /** Access points connect with each other on 5 GHz, which this mapping doesn't have. */
  protected readonly showMeshWarning = computed(
    () => this.radioBandMapping() === RadioBandMapping.BAND_2_4GHZ_AND_6GHZ.getId(),
  );

  private readonly changes = new Subject<void>();
  private readonly leaving = new Subject<void>();

  constructor() {
    this.changes
      .pipe(
        debounce(() => merge(timer(SAVE_DELAY_MS), this.leaving)),
        writeInTurn(() => this.write()),
      )
      .subscribe();
    // Writes changes that are still waiting.
    inject(DestroyRef).onDestroy(() => this.changes.complete());

    this.radioManagementDataSource
      .getFirstAnswer()
      .pipe(takeUntilDestroyed())
      .subscribe((latest) => {
        const radioManagement = latest.clone();
        this.radioManagement.set(radioManagement);
        this.show(radioManagement);
      });
  }

  ionViewWillLeave(): void {
    this.leaving.next();
  }

  /** Shows the settings that were read. */
  protected abstract show(radioManagement: RadioManagement): void;

  /** Writes all settings as they are now. */
  protected abstract write(): Observable<unknown>;

  protected getTitle(band: RadioBand): string {
    return `radio-management.${toBandId(band)}-radio.title`;
  }

  protected saveChanges(): void {
    this.changes.next();
  }
}

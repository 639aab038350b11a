import { DestroyRef, Directive, inject, signal } from '@angular/core';
import { type ViewWillLeave } from '@ionic/angular';
import { debounce, merge, type Observable, Subject, timer } from 'rxjs';
import { type RadioBand } from '@common/devices/radio-band';
import { RadioManagementDataSource } from '@common/devices/radio-management-data-source';
import { type RadioBandSettings, toBandId } from './radio-band-settings';
import { writeInTurn } from './write-in-turn';

const SAVE_DELAY = 1000;

/**
 * Base of the pages that set radios. They have no button to save: what has been changed is written once the user rests
 * for a moment or leaves.
 */
@Directive()
export abstract class RadioSettingsBase implements ViewWillLeave {
  protected readonly radioManagementDataSource = inject(RadioManagementDataSource);

  /** What is set, by band. Empty until it has been read. */
  protected readonly settings = signal<ReadonlyMap<RadioBand, RadioBandSettings>>(new Map());
  /** The id of the chosen one. */
  protected readonly radioBandMapping = signal<string | undefined>(undefined);

  private readonly changes = new Subject<void>();
  private readonly leaving = new Subject<void>();

  constructor() {
    this.changes
      .pipe(
        debounce(() => merge(timer(SAVE_DELAY), this.leaving)),
        writeInTurn(() => this.write()),
      )
      .subscribe();
    // What still waits is written then.
    inject(DestroyRef).onDestroy(() => this.changes.complete());
  }

  ionViewWillLeave(): void {
    this.leaving.next();
  }

  /** Writes everything as it is now. */
  protected abstract write(): Observable<unknown>;

  protected getTitle(band: RadioBand): string {
    return `radio-management.${toBandId(band)}-radio.title`;
  }

  protected saveChanges(): void {
    this.changes.next();
  }
}

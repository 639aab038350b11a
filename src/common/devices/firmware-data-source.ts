/*
 * Reads the upgrade state, version and build of the software on a site's devices, and starts an
 * upgrade. RestDataSource does the requests with the path and the type given here.
 */
import { Injectable } from '@angular/core';
import { type Observable } from 'rxjs';
import { RestDataSource } from '@common/session/rest-data-source';

/** The software of a site's devices. */
export class FirmwareState {
  readonly imageUpgradeState?: string;
  readonly firmwareVersion?: string;
  readonly firmwareBuild?: string;

  constructor(data: FirmwareState) {
    this.imageUpgradeState = data.imageUpgradeState;
    this.firmwareVersion = data.firmwareVersion;
    this.firmwareBuild = data.firmwareBuild;
  }
}

@Injectable({ providedIn: 'root' })
export class FirmwareDataSource extends RestDataSource<FirmwareState> {
  protected readonly resourcePath = 'firmware';
  protected readonly objectType = FirmwareState;

  /**
   * The body is empty because the command names no single device: the action alone tells what to
   * do.
   */
  updateFirmware(): Observable<unknown> {
    return this.executeAction({}, { action: 'imageUpgrade' });
  }
}

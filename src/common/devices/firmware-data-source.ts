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

export class FirmwareContainer {
  private readonly firmware: FirmwareState;

  constructor(reply: FirmwareState) {
    this.firmware = new FirmwareState(reply);
  }

  getFirmware(): FirmwareState {
    return this.firmware;
  }
}

@Injectable({ providedIn: 'root' })
export class FirmwareDataSource extends RestDataSource<FirmwareContainer> {
  protected readonly resourcePath = 'firmware';
  protected readonly objectType = FirmwareContainer;

  updateFirmware(): Observable<unknown> {
    return this.executeAction({}, { action: 'imageUpgrade' });
  }
}

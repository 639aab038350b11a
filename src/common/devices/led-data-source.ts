/*
 * Reads the LED mode of a site's devices. RestDataSource makes a LedSettings from the reply, and
 * its constructor turns the API's id into the DeviceLedMode that the app works with.
 */
import { Injectable } from '@angular/core';
import { RestDataSource } from '@common/session/rest-data-source';
import { type ApiLedMode } from '@common/vocabulary/api-enums';
import { DeviceLedMode } from './device-led-mode';

export class LedSettings {
  readonly ledMode?: DeviceLedMode;

  constructor(reply: { ledMode: ApiLedMode }) {
    this.ledMode = DeviceLedMode.fromApiId(reply.ledMode);
  }
}

/** The lights of a site's devices. */
@Injectable({ providedIn: 'root' })
export class LedDataSource extends RestDataSource<LedSettings> {
  protected readonly resourcePath = 'led';
  protected readonly objectType = LedSettings;
}

import { inject, Injectable } from '@angular/core';
import { BleService } from '@mobile/shell/platform/ble-service';
import { PlatformService } from '@mobile/shell/platform/platform-service';

/**
 * Asks the phone whether Bluetooth searches are allowed, before a page opens that would start one. Always opens the
 * page.
 */
@Injectable({ providedIn: 'root' })
export class AddNewDevicesGuard {
  private readonly bluetoothService = inject(BleService);
  private readonly platformService = inject(PlatformService);

  canActivate(): Promise<boolean> {
    return this.isBlePermissionGranted();
  }

  async isBlePermissionGranted(): Promise<boolean> {
    const isLocationAllowed = this.platformService.isIos || (await this.bluetoothService.isLocationAllowed());
    const isBluetoothAllowed = await this.bluetoothService.isBluetoothAllowed();
    this.bluetoothService.setBluetoothScanPermission(isLocationAllowed && isBluetoothAllowed);
    return true;
  }
}

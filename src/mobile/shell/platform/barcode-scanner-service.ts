/*
 * Runs one camera scan at a time and turns every outcome into either a barcode or null.
 * `startScan` gets the permission, makes the page transparent and waits for a promise that the
 * plugin's listeners or `stopScan` settle. Whatever ends the scan on a phone, `stopScan` runs once
 * more at the end, so that the page and the camera return to their resting state. In a browser,
 * the value comes from the environment instead.
 */
import { DOCUMENT, inject, Injectable, Injector, signal } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import type { Barcode } from '@capacitor-mlkit/barcode-scanning';
import { logText } from '@common/vocabulary/log-text';
import { LoggerService } from '@common/vocabulary/logger-service';
import { environment } from '@environment';
import { filter } from 'rxjs';
import { CAMERA_BACK_BUTTON_PRIORITY } from './back-button-priority';
import { PlatformService } from './platform-service';

export interface BarcodeScan {
  readonly format: string;
  readonly content: string;
}

/** A class of the body. It makes the page transparent, so that the camera picture behind the web view is visible. */
const SCANNER_CLASS = 'barcode-scanner';

const plugin = () => import('@capacitor-mlkit/barcode-scanning');

/** Scans the code on the label of a device with the camera. */
@Injectable({ providedIn: 'root' })
export class BarcodeScannerService {
  private readonly injector = inject(Injector);
  private readonly platformService = inject(PlatformService);
  private readonly logger = inject(LoggerService);
  private readonly body = inject(DOCUMENT).body;
  /** Whether the camera is on. */
  readonly isScanning = signal(false);
  /**
   * Shared by callers that come while a scan is on. It is cleared when the scan settles, so that
   * the next call starts a new one.
   */
  private running?: Promise<BarcodeScan | null>;
  /**
   * Settles the promise that `scan` waits for. After a scan it stays set, but calling it then has
   * no effect, since a promise settles only once.
   */
  private endScan?: (barcode: null) => void;

  /** Resolves with null if nothing was scanned: the user has refused or cancelled, or the scan has failed. */
  startScan(): Promise<BarcodeScan | null> {
    this.running ??= this.run().finally(() => (this.running = undefined));
    return this.running;
  }

  /** Shows the page again. `startScan` resolves with null. */
  async stopScan(): Promise<void> {
    // The result and the page come first, so that the user gets the page back even if the plugin
    // is slow or fails.
    this.endScan?.(null);
    this.showCamera(false);
    if (this.platformService.isMobileOnDevice) {
      const { BarcodeScanner } = await plugin();
      await BarcodeScanner.removeAllListeners();
      await BarcodeScanner.stopScan();
    }
  }

  async checkAndRequestCameraPermission(): Promise<boolean> {
    const { BarcodeScanner } = await plugin();
    let { camera } = await BarcodeScanner.checkPermissions();
    if (camera !== 'granted') {
      // The parentheses are needed: a line that begins with a brace would be read as a block.
      ({ camera } = await BarcodeScanner.requestPermissions());
    }
    if (camera === 'granted') {
      return true;
    }
    this.logger.info(`Barcode scan error: permission ${camera}`);
    const { PhoneSettings } = await import('./phone-settings');
    // Uses the injector because `inject` no longer works after an await.
    const isChanged = await this.injector.get(PhoneSettings).offer('camera-refused');
    // Checks again only if the offer reports a change, so a user who declines ends the recursion
    // with false.
    return isChanged && this.checkAndRequestCameraPermission();
  }

  private async run(): Promise<BarcodeScan | null> {
    this.logger.info('Starting Barcode scan...');
    if (this.platformService.isMobileOnBrowser) {
      const content = environment.phoneStandIns?.scanBarcode();
      return content ? { format: 'CODE_128', content } : null;
    }
    try {
      // False without the permission and null after a cancelled scan; both lead to null below.
      const barcode = (await this.checkAndRequestCameraPermission()) && (await this.scan());
      if (!barcode) {
        return null;
      }
      const { format, displayValue: content } = barcode;
      this.logger.info('Barcode scan success: ');
      this.logger.info(`    format: ${format}`);
      this.logger.info(`    text: ${content}`);
      return { format, content };
    } catch (error) {
      this.logger.info(`Barcode scan error: ${logText(error)}`);
      return null;
    } finally {
      // After a cancelled scan this is the second stop. An error here must not replace the result
      // that is about to be returned.
      await this.stopScan().catch(() => 'it was not running');
    }
  }

  private async scan(): Promise<Barcode | null> {
    const { BarcodeFormat, BarcodeScanner, LensFacing } = await plugin();
    this.showCamera(true);
    // Whatever comes first decides: the first barcode of a reading, an error, which `run` turns
    // into null, or null from `stopScan`. The listeners are added before the camera starts, so
    // that they are ready for its first reading.
    const found = new Promise<Barcode | null>((resolve, reject) => {
      this.endScan = resolve;
      void BarcodeScanner.addListener('barcodesScanned', ({ barcodes }) => resolve(barcodes[0]));
      void BarcodeScanner.addListener('scanError', reject);
    });
    const { backButton } = this.platformService.platform;
    const ending = backButton.subscribeWithPriority(CAMERA_BACK_BUTTON_PRIORITY, () => void this.stopScan());
    // If the user taps a notification meanwhile, its page would open behind the camera picture.
    const navigations$ = this.injector.get(Router).events.pipe(filter((event) => event instanceof NavigationStart));
    // Joined to the back button's subscription, so that the single `unsubscribe` below ends both.
    ending.add(navigations$.subscribe(() => void this.stopScan()));
    try {
      await BarcodeScanner.startScan({
        formats: [BarcodeFormat.QrCode, BarcodeFormat.Code39, BarcodeFormat.Code128],
        lensFacing: LensFacing.Back,
      });
      return await found;
    } finally {
      ending.unsubscribe();
    }
  }

  private showCamera(isScanning: boolean): void {
    this.isScanning.set(isScanning);
    this.body.classList.toggle(SCANNER_CLASS, isScanning);
  }
}

import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { Platform } from '@ionic/angular/platform';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { BarcodeScannerService } from './barcode-scanner-service';
import { PhoneSettings } from './phone-settings';
import { PlatformService } from './platform-service';

type Listener = (event: unknown) => void;

/**
 * Hoisted because `vi.mock` moves above the imports, and its factory could not reach an ordinary
 * constant.
 */
const camera = vi.hoisted(() => ({
  permission: 'granted',
  running: false,
  failing: false,
  listeners: new Map<string, (event: unknown) => void>(),
}));

vi.mock('@capacitor-mlkit/barcode-scanning', () => ({
  BarcodeFormat: {},
  LensFacing: {},
  BarcodeScanner: {
    // The answer is the same each time, so every check goes on to `requestPermissions`, where the
    // test decides.
    checkPermissions: async () => ({ camera: 'prompt' }),
    requestPermissions: async () => ({ camera: camera.permission }),
    addListener: async (name: string, listener: Listener) => camera.listeners.set(name, listener),
    removeAllListeners: async () => camera.listeners.clear(),
    startScan: async () => {
      if (camera.failing) {
        throw new Error('no camera');
      }
      camera.running = true;
    },
    stopScan: async () => (camera.running = false),
  },
}));

describe('BarcodeScannerService', () => {
  let scanner: BarcodeScannerService;
  const offer = vi.fn();
  /** The toolkit calls only the handler with the highest priority. */
  const pressBackKey = () => {
    // Handlers register themselves while the event is dispatched, which is synchronous, so the
    // list is complete when it is sorted.
    const handlers: { priority: number; handle: () => void }[] = [];
    const register = (priority: number, handle: () => void) => handlers.push({ priority, handle });
    document.dispatchEvent(new CustomEvent('ionBackButton', { detail: { register } }));
    handlers.sort((one, other) => other.priority - one.priority)[0].handle();
  };
  const isPageHidden = () => document.body.classList.contains('barcode-scanner');

  beforeEach(() => {
    vi.spyOn(console, 'info').mockReturnValue();
    Object.assign(camera, { permission: 'granted', running: false, failing: false });
    TestBed.configureTestingModule({ providers: [{ provide: PhoneSettings, useValue: { offer } }] });
    TestBed.inject(PlatformService).devicePlatform = 'mobile';
    scanner = TestBed.inject(BarcodeScannerService);
  });

  it('shows the camera until a code is read', async () => {
    const scan = scanner.startScan();
    // The scan passes several awaits before the camera starts. Without this wait, the listener
    // would not be there yet.
    await vi.waitUntil(() => camera.running);
    expect(isPageHidden()).toBe(true);
    camera.listeners.get('barcodesScanned')!({ barcodes: [{ format: 'QR_CODE', displayValue: 'CN12345678' }] });
    expect(await scan).toEqual({ format: 'QR_CODE', content: 'CN12345678' });
    expect([isPageHidden(), camera.running]).toEqual([false, false]);
  });

  it.each([
    ['its button', () => void scanner.stopScan()],
    ['the back key, which reaches no page behind it', pressBackKey],
    ['a notification that opens a page', () => void TestBed.inject(Router).navigateByUrl('/')],
  ])('reads nothing when the user closes it with %s', async (_, close) => {
    const turnPage = vi.fn();
    // Stands for a page behind the camera. Its 100 is below the scanner's 200, so it must not be
    // called.
    const backKey = TestBed.inject(Platform).backButton.subscribeWithPriority(100, turnPage);
    const scan = scanner.startScan();
    await vi.waitUntil(() => camera.running);
    close();
    expect(await scan).toBeNull();
    expect([isPageHidden(), camera.running, turnPage.mock.calls.length]).toEqual([false, false, 0]);
    backKey.unsubscribe();
  });

  it('leaves the page as it was when the camera fails', async () => {
    camera.failing = true;
    expect(await scanner.startScan()).toBeNull();
    expect(isPageHidden()).toBe(false);
  });

  it('opens the settings if the camera was refused, and continues when that was changed', async () => {
    camera.permission = 'denied';
    offer.mockResolvedValueOnce(false);
    expect(await scanner.startScan()).toBeNull();
    offer.mockImplementation(async () => {
      camera.permission = 'granted';
      return true;
    });
    // Not awaited, since nothing is read here and the scan would end only with `stopScan` below.
    void scanner.startScan();
    await vi.waitUntil(() => camera.running);
    // One offer for each scan: the first is declined and ends in null, the second is taken up and
    // the permission asked for again.
    expect(offer.mock.calls).toEqual([['camera-refused'], ['camera-refused']]);
    await scanner.stopScan();
  });
});

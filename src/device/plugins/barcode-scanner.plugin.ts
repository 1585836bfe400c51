import { InjectionToken } from '@angular/core';
import { isNativePlatform } from './runtime';

/** "prompt" and its like: nobody has asked the visitor yet. */
export type CameraPermission =
  'granted' | 'denied' | 'limited' | 'prompt' | 'prompt-with-rationale';

/** Reads codes with the camera, whose picture lies behind the app. */
export interface BarcodeScannerPlugin {
  checkPermission(): Promise<CameraPermission>;
  requestPermission(): Promise<CameraPermission>;
  /** Tells each code that it sees, until it is stopped. */
  start(onCode: (text: string) => void, onError: () => void): Promise<void>;
  /** Nobody hears of anything any more. */
  stop(): Promise<void>;
}

export class BrowserBarcodeScanner implements BarcodeScannerPlugin {
  checkPermission(): Promise<CameraPermission> {
    return Promise.resolve('granted');
  }

  requestPermission(): Promise<CameraPermission> {
    return Promise.resolve('granted');
  }

  start(): Promise<void> {
    return Promise.resolve();
  }

  stop(): Promise<void> {
    return Promise.resolve();
  }
}

const load = async () => (await import('@capacitor-mlkit/barcode-scanning')).BarcodeScanner;

class NativeBarcodeScanner implements BarcodeScannerPlugin {
  private starting?: Promise<void>;

  async checkPermission(): Promise<CameraPermission> {
    return (await (await load()).checkPermissions()).camera;
  }

  async requestPermission(): Promise<CameraPermission> {
    return (await (await load()).requestPermissions()).camera;
  }

  start(onCode: (text: string) => void, onError: () => void): Promise<void> {
    return (this.starting = this.begin(onCode, onError));
  }

  async stop(): Promise<void> {
    // Whoever leaves at once would otherwise leave the camera on.
    await this.starting?.catch(() => undefined);
    const scanner = await load();
    await scanner.removeAllListeners();
    await scanner.stopScan();
  }

  private async begin(onCode: (text: string) => void, onError: () => void): Promise<void> {
    const scanner = await load();
    await scanner.addListener('barcodesScanned', ({ barcodes }) => {
      if (barcodes.length) onCode(barcodes[0].displayValue);
    });
    await scanner.addListener('scanError', onError);
    await scanner.startScan();
  }
}

export const BARCODE_SCANNER_PLUGIN = new InjectionToken<BarcodeScannerPlugin>(
  'BARCODE_SCANNER_PLUGIN',
  {
    providedIn: 'root',
    factory: () => (isNativePlatform() ? new NativeBarcodeScanner() : new BrowserBarcodeScanner()),
  },
);

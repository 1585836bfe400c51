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

/** On iOS the shell answers under the same name: the package has nothing for its projects. */
class NativeBarcodeScanner implements BarcodeScannerPlugin {
  // The module, not its plugin: awaited itself, that would be asked for a method "then".
  private readonly plugin = import('@capacitor-mlkit/barcode-scanning');
  private starting?: Promise<void>;

  async checkPermission(): Promise<CameraPermission> {
    const { BarcodeScanner } = await this.plugin;
    return (await BarcodeScanner.checkPermissions()).camera;
  }

  async requestPermission(): Promise<CameraPermission> {
    const { BarcodeScanner } = await this.plugin;
    return (await BarcodeScanner.requestPermissions()).camera;
  }

  start(onCode: (text: string) => void, onError: () => void): Promise<void> {
    return (this.starting = this.begin(onCode, onError));
  }

  async stop(): Promise<void> {
    // Whoever leaves at once would otherwise leave the camera on.
    await this.starting?.catch(() => undefined);
    const { BarcodeScanner } = await this.plugin;
    await BarcodeScanner.removeAllListeners();
    await BarcodeScanner.stopScan();
  }

  private async begin(onCode: (text: string) => void, onError: () => void): Promise<void> {
    const { BarcodeFormat, BarcodeScanner } = await this.plugin;
    await BarcodeScanner.addListener('barcodesScanned', ({ barcodes }) => {
      if (barcodes.length) onCode(barcodes[0].displayValue);
    });
    await BarcodeScanner.addListener('scanError', onError);
    // Many cards carry a library's bar code, too.
    await BarcodeScanner.startScan({ formats: [BarcodeFormat.QrCode] });
  }
}

export const BARCODE_SCANNER_PLUGIN = new InjectionToken<BarcodeScannerPlugin>(
  'BARCODE_SCANNER_PLUGIN',
  {
    providedIn: 'root',
    factory: () => (isNativePlatform() ? new NativeBarcodeScanner() : new BrowserBarcodeScanner()),
  },
);

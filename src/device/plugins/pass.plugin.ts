import { InjectionToken } from '@angular/core';
import { isNativePlatform } from './runtime';

/** Offers a pass to the wallet of the iPhone. */
export interface PassPlugin {
  downloadPass(nativeURL: string): Promise<void>;
}

export class BrowserPass implements PassPlugin {
  readonly calls: string[] = [];

  downloadPass(nativeURL: string): Promise<void> {
    this.calls.push(nativeURL);
    return Promise.resolve();
  }
}

/** No package does this: the native shell has to bring "WalletPass" along. */
class NativePass implements PassPlugin {
  async downloadPass(nativeURL: string): Promise<void> {
    const { registerPlugin } = await import('@capacitor/core');
    const pass = registerPlugin<{ add(options: { url: string }): Promise<void> }>('WalletPass');
    await pass.add({ url: nativeURL });
  }
}

export const PASS_PLUGIN = new InjectionToken<PassPlugin>('PASS_PLUGIN', {
  providedIn: 'root',
  factory: () => (isNativePlatform() ? new NativePass() : new BrowserPass()),
});

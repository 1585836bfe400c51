import { InjectionToken } from '@angular/core';
import { isNativePlatform } from './runtime';

export type Side = 'top' | 'right' | 'bottom' | 'left';
export type Insets = Partial<Record<Side, number>>;

/** The rim of the screen that the notch, rounded corners and system bars cover. */
export interface SafeAreaPlugin {
  getInsets(): Promise<Insets>;
  hideNavigationBar(): Promise<void>;
  /** One listener at a time: a new one takes the place of the last. */
  onChange(listener: (insets: Insets) => void): void;
}

export class BrowserSafeArea implements SafeAreaPlugin {
  readonly calls: string[] = [];
  private listener?: (insets: Insets) => void;

  /** A page in a browser keeps the values of its stylesheet. */
  getInsets(): Promise<Insets> {
    return Promise.resolve({});
  }

  hideNavigationBar(): Promise<void> {
    this.calls.push('hideNavigationBar');
    return Promise.resolve();
  }

  onChange(listener: (insets: Insets) => void): void {
    this.listener = listener;
  }

  change(insets: Insets): void {
    this.listener?.(insets);
  }
}

class NativeSafeArea implements SafeAreaPlugin {
  private listener?: (insets: Insets) => void;

  constructor() {
    window.addEventListener('resize', async () => this.listener?.(await this.getInsets()));
  }

  /** The web view knows them, but only a stylesheet can ask. */
  getInsets(): Promise<Insets> {
    const probe = document.createElement('div');
    probe.style.cssText = ['top', 'right', 'bottom', 'left']
      .map((side) => `padding-${side}:env(safe-area-inset-${side})`)
      .join(';');
    document.body.append(probe);
    const { paddingTop, paddingRight, paddingBottom, paddingLeft } = getComputedStyle(probe);
    const [top, right, bottom, left] = [paddingTop, paddingRight, paddingBottom, paddingLeft].map(
      parseFloat,
    );
    probe.remove();
    return Promise.resolve({ top, right, bottom, left });
  }

  async hideNavigationBar(): Promise<void> {
    const { SafeArea, SystemBarsType } = await import('@capacitor-community/safe-area');
    await SafeArea.hideSystemBars({ type: SystemBarsType.NavigationBar });
  }

  onChange(listener: (insets: Insets) => void): void {
    this.listener = listener;
  }
}

export const SAFE_AREA_PLUGIN = new InjectionToken<SafeAreaPlugin>('SAFE_AREA_PLUGIN', {
  providedIn: 'root',
  factory: () => (isNativePlatform() ? new NativeSafeArea() : new BrowserSafeArea()),
});

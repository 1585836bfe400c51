declare global {
  interface Window {
    /** Put there by the native shell, before any of our scripts runs. */
    Capacitor?: { isNativePlatform(): boolean; getPlatform(): string };
  }
}

export type PlatformName = 'ios' | 'android' | 'web';

export const isNativePlatform = (): boolean => !!window.Capacitor?.isNativePlatform();

export const platformName = (): PlatformName =>
  isNativePlatform() ? (window.Capacitor?.getPlatform() as PlatformName) : 'web';

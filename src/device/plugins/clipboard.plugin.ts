/*
 * Puts text on the clipboard, through Capacitor's plugin in the shell and the browser's Clipboard
 * API elsewhere. Either promise rejects when the writing fails, which is left to the caller.
 */
import { InjectionToken } from '@angular/core';
import { isNativePlatform } from './runtime';

export interface ClipboardPlugin {
  write(text: string): Promise<void>;
}

class NativeClipboard implements ClipboardPlugin {
  async write(text: string): Promise<void> {
    const { Clipboard } = await import('@capacitor/clipboard');
    await Clipboard.write({ string: text });
  }
}

export const CLIPBOARD_PLUGIN = new InjectionToken<ClipboardPlugin>('CLIPBOARD_PLUGIN', {
  providedIn: 'root',
  factory: () =>
    isNativePlatform()
      ? new NativeClipboard()
      : { write: (text) => navigator.clipboard.writeText(text) },
});

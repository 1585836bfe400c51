import { InjectionToken } from '@angular/core';
import { SavedFile } from './files.plugin';
import { isNativePlatform } from './runtime';
import { saveAs } from './save-as';

export interface SharedFiles {
  subject: string;
  message: string;
  files: SavedFile[];
}

/** The phone's own sheet to hand something on. */
export interface SharePlugin {
  /** Ends when the sheet is closed, also without a choice. */
  share(shared: SharedFiles): Promise<void>;
}

export class BrowserShare implements SharePlugin {
  readonly calls: SharedFiles[] = [];

  share(shared: SharedFiles): Promise<void> {
    this.calls.push(shared);
    shared.files.forEach(({ name, nativeURL }) => saveAs(name, nativeURL));
    return Promise.resolve();
  }
}

class NativeShare implements SharePlugin {
  async share({ subject, message, files }: SharedFiles): Promise<void> {
    const { Share } = await import('@capacitor/share');
    try {
      await Share.share({
        title: subject,
        text: message,
        files: files.map(({ nativeURL }) => nativeURL),
      });
    } catch (error) {
      // The plugin calls it a failure when the visitor thinks again.
      if (!/cancel/i.test(String(error))) throw error;
    }
  }
}

export const SHARE_PLUGIN = new InjectionToken<SharePlugin>('SHARE_PLUGIN', {
  providedIn: 'root',
  factory: () => (isNativePlatform() ? new NativeShare() : new BrowserShare()),
});

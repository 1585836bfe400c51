import { InjectionToken } from '@angular/core';
import { SavedFile } from './files.plugin';
import { isNativePlatform } from './runtime';
import { saveAs } from './save-as';

export interface SharedFiles {
  subject: string;
  message: string;
  files: SavedFile[];
}

export interface SharedLink {
  subject: string;
  /** With the link in it. */
  message: string;
  url: string;
}

/** The phone's own sheet to hand something on. Closing it without a choice is no failure. */
export interface SharePlugin {
  share(shared: SharedFiles): Promise<void>;
  /** Where there is no such sheet, the link lies in the clipboard afterwards. */
  shareLink(shared: SharedLink): Promise<'shared' | 'copied'>;
}

export class BrowserShare implements SharePlugin {
  readonly calls: SharedFiles[] = [];

  share(shared: SharedFiles): Promise<void> {
    this.calls.push(shared);
    shared.files.forEach(({ name, nativeURL }) => saveAs(name, nativeURL));
    return Promise.resolve();
  }

  async shareLink({ subject, message, url }: SharedLink): Promise<'shared' | 'copied'> {
    // Older browsers and some computers have none.
    const { share } = navigator as Partial<Navigator>;
    try {
      if (share) {
        await share.call(navigator, { title: subject, text: message });
        return 'shared';
      }
    } catch (error) {
      // Closed without a choice, or open already. Any other refusal leaves the clipboard.
      if (/AbortError|InvalidStateError/.test((error as Error).name)) return 'shared';
    }
    await navigator.clipboard.writeText(url);
    return 'copied';
  }
}

class NativeShare implements SharePlugin {
  async share({ subject, message, files }: SharedFiles): Promise<void> {
    await this.open({
      title: subject,
      text: message,
      files: files.map(({ nativeURL }) => nativeURL),
    });
  }

  async shareLink({ subject, message }: SharedLink): Promise<'shared'> {
    await this.open({ title: subject, text: message });
    return 'shared';
  }

  private async open(options: { title: string; text: string; files?: string[] }): Promise<void> {
    const { Share } = await import('@capacitor/share');
    try {
      await Share.share(options);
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

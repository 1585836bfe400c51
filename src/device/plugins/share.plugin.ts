import { inject, InjectionToken } from '@angular/core';
import { CLIPBOARD_PLUGIN } from './clipboard.plugin';
import { FILES_PLUGIN, SavedFile } from './files.plugin';
import { isNativePlatform, platformName } from './runtime';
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
  picture?: File;
}

/** The phone's own sheet to hand something on. Closing it without a choice is no failure. */
export interface SharePlugin {
  share(shared: SharedFiles): Promise<void>;
  /** What the sheet can't take along lies in the clipboard: the link. */
  shareLink(shared: SharedLink): Promise<'shared' | 'copied'>;
}

export class BrowserShare implements SharePlugin {
  readonly calls: SharedFiles[] = [];

  share(shared: SharedFiles): Promise<void> {
    this.calls.push(shared);
    shared.files.forEach(({ name, nativeURL }) => saveAs(name, nativeURL));
    return Promise.resolve();
  }

  async shareLink({ subject, message, url, picture }: SharedLink): Promise<'shared' | 'copied'> {
    // Older browsers and some computers have none.
    const { share } = navigator as Partial<Navigator>;
    const files = picture && [picture];
    try {
      if (share) {
        const takesFiles = !!files && navigator.canShare?.({ files });
        await share.call(navigator, {
          title: subject,
          text: message,
          ...(takesFiles && { files }),
        });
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
  private readonly files = inject(FILES_PLUGIN);
  private readonly clipboard = inject(CLIPBOARD_PLUGIN);

  async share({ subject, message, files }: SharedFiles): Promise<void> {
    await this.open({
      title: subject,
      text: message,
      files: files.map(({ nativeURL }) => nativeURL),
    });
  }

  async shareLink({ subject, message, url, picture }: SharedLink): Promise<'shared' | 'copied'> {
    const saved = picture && (await this.files.save('CACHE', picture.name, picture));
    const files = saved && [saved.nativeURL];
    // An iPhone leaves out the apps that take pictures only, as soon as there are words, too.
    if (files && platformName() === 'ios') {
      await this.clipboard.write(url);
      await this.open({ title: subject, files });
      return 'copied';
    }
    await this.open({ title: subject, text: message, files });
    return 'shared';
  }

  private async open(options: { title: string; text?: string; files?: string[] }): Promise<void> {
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

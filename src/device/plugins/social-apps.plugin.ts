/*
 * Passes a message to another app by opening an address in that app's own scheme. Callers first
 * ask canShareVia or canMail and hand over after a yes, because shareVia and mail don't check
 * again. In a browser the answers are no, and the attempts to send are only noted.
 */
import { InjectionToken } from '@angular/core';
import { openApp } from './open-app';
import { isNativePlatform } from './runtime';

export type SocialApp = 'Facebook' | 'Twitter' | 'WhatsApp';

export interface Mail {
  to: string;
  subject: string;
  message: string;
}

/** Other apps on the phone that take a message. */
export interface SocialAppsPlugin {
  canShareVia(app: SocialApp): Promise<boolean>;
  shareVia(app: SocialApp, message: string): Promise<void>;
  canMail(): Promise<boolean>;
  mail(mail: Mail): Promise<void>;
}

/** A browser knows no other apps. */
export class BrowserSocialApps implements SocialAppsPlugin {
  readonly calls: string[] = [];

  canShareVia(app: SocialApp): Promise<boolean> {
    this.calls.push(`canShareVia ${app}`);
    return Promise.resolve(false);
  }

  shareVia(app: SocialApp): Promise<void> {
    this.calls.push(`shareVia ${app}`);
    return Promise.resolve();
  }

  canMail(): Promise<boolean> {
    return Promise.resolve(false);
  }

  mail({ to }: Mail): Promise<void> {
    this.calls.push(`mail ${to}`);
    return Promise.resolve();
  }
}

/** Where an app takes a message. The others get one from the share sheet only. */
const ADDRESSES: Partial<Record<SocialApp, string>> = {
  Twitter: 'twitter://post?message=',
  WhatsApp: 'whatsapp://send?text=',
};

/** Both phones answer only for the schemes that their projects name. */
class NativeSocialApps implements SocialAppsPlugin {
  private readonly plugin = import('@capacitor/app-launcher');

  async canShareVia(app: SocialApp): Promise<boolean> {
    // Facebook has no address here, so its answer is no without asking the phone.
    const address = ADDRESSES[app];
    return !!address && (await this.canOpen(address));
  }

  shareVia(app: SocialApp, message: string): Promise<void> {
    // Encoding keeps the text in one parameter: "A & B" for WhatsApp ends in "text=A%20%26%20B",
    // where a bare & would cut it off after "A ".
    return openApp(`${ADDRESSES[app]}${encodeURIComponent(message)}`);
  }

  canMail(): Promise<boolean> {
    return this.canOpen('mailto:');
  }

  mail({ to, ...draft }: Mail): Promise<void> {
    // The receiver "a@b" becomes "a%40b" here and gets its @ back below; subject and body stay
    // encoded.
    const [address, subject, body] = [to, draft.subject, draft.message].map(encodeURIComponent);
    // Not every app reads it otherwise.
    const receiver = address.replace('%40', '@');
    return openApp(`mailto:${receiver}?subject=${subject}&body=${body}`);
  }

  private async canOpen(url: string): Promise<boolean> {
    const { AppLauncher } = await this.plugin;
    // A question that fails counts as a no, so callers move on to another way.
    const { value } = await AppLauncher.canOpenUrl({ url }).catch(() => ({ value: false }));
    return value;
  }
}

export const SOCIAL_APPS_PLUGIN = new InjectionToken<SocialAppsPlugin>('SOCIAL_APPS_PLUGIN', {
  providedIn: 'root',
  factory: () => (isNativePlatform() ? new NativeSocialApps() : new BrowserSocialApps()),
});

import { InjectionToken } from '@angular/core';
import { isNativePlatform, platformName } from './runtime';

export type SocialApp = 'Facebook' | 'Instagram' | 'Twitter' | 'WhatsApp';

export interface Mail {
  to: string;
  subject: string;
  message: string;
}

/** Other apps on the phone that take a message. Who backs out of them ends in "cancelled". */
export interface SocialAppsPlugin {
  canShareVia(app: SocialApp, message: string, image?: string): Promise<boolean>;
  shareVia(app: SocialApp, message: string, image?: string): Promise<void>;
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

type Native = Record<string, ((...values: unknown[]) => void) | undefined>;

declare global {
  interface Window {
    /** Put there by the native shell. */
    plugins?: { socialsharing?: Native };
  }
}

class NativeSocialApps implements SocialAppsPlugin {
  canShareVia(app: SocialApp, message: string, image: string | null = null): Promise<boolean> {
    // The iPhone knows two of them as services of its own.
    const isService = platformName() === 'ios' && (app === 'Twitter' || app === 'Facebook');
    const service = `${isService ? 'com.apple.social.' : ''}${app.toLowerCase()}`;
    return succeeds(this.call('canShareVia', service, message, null, image, null));
  }

  shareVia(app: SocialApp, message: string, image: string | null = null): Promise<void> {
    const rest = app === 'Instagram' ? [] : [null];
    return this.call(`shareVia${app}`, message, image, ...rest);
  }

  canMail(): Promise<boolean> {
    return succeeds(this.call('canShareViaEmail'));
  }

  mail({ to, subject, message }: Mail): Promise<void> {
    return this.call('shareViaEmail', message, subject, [to], null, null, null);
  }

  /** A shell that comes without it has no such apps either. */
  private call(name: string, ...values: unknown[]): Promise<void> {
    return new Promise((resolve, reject) => {
      const plugin = window.plugins?.socialsharing;
      if (!plugin?.[name]) throw new Error('There is no plugin for other apps');
      plugin[name](...values, () => resolve(), reject);
    });
  }
}

const succeeds = (call: Promise<void>): Promise<boolean> =>
  call.then(
    () => true,
    () => false,
  );

export const SOCIAL_APPS_PLUGIN = new InjectionToken<SocialAppsPlugin>('SOCIAL_APPS_PLUGIN', {
  providedIn: 'root',
  factory: () => (isNativePlatform() ? new NativeSocialApps() : new BrowserSocialApps()),
});

import { InjectionToken } from '@angular/core';
import { isNativePlatform, platformName } from './runtime';

/** The service's own keys, beside those that the app puts on its links. */
export type LinkSession = Record<string, unknown>;

export interface ShortLink {
  url: string;
}

export interface ShortLinkRequest {
  feature: string;
  channel: string;
  /** What the link shows and opens, and where it leads without the app. */
  properties: Record<string, unknown>;
}

/** The deep-link and attribution service's part on the phone. */
export interface BranchPlugin {
  /** Tells of each session, with what is known of the link that has brought the visitor here. */
  onSession(listener: (session: LinkSession) => void): void;
  createShortUrl(request: ShortLinkRequest): Promise<ShortLink>;
  sendEvent(name: string, metadata: object): Promise<void>;
  setIdentity(id: string): Promise<void>;
  setTrackingDisabled(isDisabled: boolean): Promise<void>;
  logout(): Promise<void>;
}

/** What a plain link may say. */
const PARAMETERS = ['region', 'promotion_code', 'promotion_code_label'];

/** In a browser the address that opened the app is the link. The router has opened its page. */
export class WebBranch implements BranchPlugin {
  readonly calls: unknown[][] = [];

  onSession(listener: (session: LinkSession) => void): void {
    const [opening] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
    // The router may have changed the address since.
    const { search } = new URL(opening?.name ?? location.href);
    // Others may hold anything, such as an address of their own.
    const said = search
      .slice(1)
      .split('&')
      .filter((piece) => PARAMETERS.includes(piece.split('=')[0]));
    // A phone loads the page anew when somebody comes back to a tab that it had put to sleep.
    const isAgain = ['reload', 'back_forward'].includes(opening?.type);
    if (!isAgain && said.length) listener({ '+non_branch_link': `?${said.join('&')}` });
  }

  /** A browser makes no short links: who shares has an address of the app. */
  createShortUrl(request: ShortLinkRequest): Promise<ShortLink> {
    this.calls.push(['createShortUrl', request]);
    return Promise.reject(new Error('A browser makes no short links'));
  }

  sendEvent(...event: unknown[]): Promise<void> {
    return this.note('sendEvent', ...event);
  }

  setIdentity(id: string): Promise<void> {
    return this.note('setIdentity', id);
  }

  setTrackingDisabled(isDisabled: boolean): Promise<void> {
    return this.note('setTrackingDisabled', isDisabled);
  }

  logout(): Promise<void> {
    return this.note('logout');
  }

  private note(...call: unknown[]): Promise<void> {
    this.calls.push(call);
    return Promise.resolve();
  }
}

/** What the plugin passes on of an event. Everything else has to be custom data, in texts. */
const COMMERCE = ['revenue', 'currency', 'transactionID', 'coupon', 'tax', 'affiliation'];

const isGiven = ([, value]: [string, unknown]) => value !== undefined && value !== null;

/** On iOS the plugin drops what is no text. */
const toTexts = (record: object): Record<string, string> =>
  Object.fromEntries(
    Object.entries(record)
      .filter(isGiven)
      .map(([name, value]) => [name, typeof value === 'string' ? value : JSON.stringify(value)]),
  );

export function toMetaData({ customData, ...metadata }: Record<string, unknown>): object {
  const entries = Object.entries(metadata).filter(isGiven);
  const isCommerce = ([name]: [string, unknown]) => COMMERCE.includes(name);
  const others = Object.fromEntries(entries.filter((entry) => !isCommerce(entry)));
  return {
    ...Object.fromEntries(entries.filter(isCommerce)),
    customData: toTexts({ ...others, ...(customData as object | undefined) }),
  };
}

class NativeBranch implements BranchPlugin {
  private readonly plugin = import('capacitor-branch-deep-links');

  onSession(listener: (session: LinkSession) => void): void {
    // A shell may come without it.
    void this.listen(listener).catch(() => undefined);
  }

  async createShortUrl({ feature, channel, properties }: ShortLinkRequest): Promise<ShortLink> {
    const { BranchDeepLinks } = await this.plugin;
    return BranchDeepLinks.generateShortUrl({
      analytics: { feature, channel },
      properties: toTexts(properties),
    });
  }

  async sendEvent(eventName: string, metaData: object): Promise<void> {
    const { BranchDeepLinks } = await this.plugin;
    await BranchDeepLinks.sendBranchEvent({ eventName, metaData: toMetaData({ ...metaData }) });
  }

  async setIdentity(newIdentity: string): Promise<void> {
    const { BranchDeepLinks } = await this.plugin;
    await BranchDeepLinks.setIdentity({ newIdentity });
  }

  async setTrackingDisabled(isDisabled: boolean): Promise<void> {
    const { BranchDeepLinks } = await this.plugin;
    // Its types know one direction only.
    await BranchDeepLinks.disableTracking({ isEnabled: isDisabled as false });
  }

  async logout(): Promise<void> {
    const { BranchDeepLinks } = await this.plugin;
    await BranchDeepLinks.logout();
  }

  private async listen(listener: (session: LinkSession) => void): Promise<void> {
    const { BranchDeepLinks } = await this.plugin;
    const { App } = await import('@capacitor/app');
    let last = '';
    // The same link opens its page again once somebody has tapped it again. On Android the service
    // tells of the old one whenever the app comes back.
    await App.addListener('appUrlOpen', () => {
      last = '';
    });
    // "initError" says nothing of a link: on Android it comes before each session, too.
    await BranchDeepLinks.addListener('init', async (event) => {
      // On iOS the event itself leaves out what the service knows of the link.
      const { referringParams } =
        platformName() === 'ios' ? await BranchDeepLinks.getLatestReferringParams() : event;
      // There a start by link is two sessions, which both may know of it. Only one can be the first.
      const session = JSON.stringify({ ...referringParams, '+is_first_session': undefined });
      if (session === last) return;
      last = session;
      listener(referringParams);
    });
  }
}

export const BRANCH_PLUGIN = new InjectionToken<BranchPlugin>('BRANCH_PLUGIN', {
  providedIn: 'root',
  factory: () => (isNativePlatform() ? new NativeBranch() : new WebBranch()),
});

import { InjectionToken } from '@angular/core';
import { isNativePlatform } from './runtime';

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
  /** Answers what is known of the link that brought the visitor here. */
  initSession(): Promise<LinkSession>;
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
  private isRead = false;

  initSession(): Promise<LinkSession> {
    this.calls.push(['initSession']);
    const { search, searchParams } = new URL(openingAddress());
    const isLink = !this.isRead && PARAMETERS.some((name) => searchParams.has(name));
    this.isRead = true;
    return Promise.resolve(isLink ? { '+non_branch_link': search } : {});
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

/** The router may have changed the address since. */
const openingAddress = () => performance.getEntriesByType('navigation')[0]?.name ?? location.href;

/** Without a link the service may say nothing at all. */
const SESSION_TIMEOUT = 5000;

class NativeBranch implements BranchPlugin {
  private readonly plugin = import('capacitor-branch-deep-links');
  /** The session that nobody has asked for yet, and whoever waits for the next one. */
  private session?: LinkSession;
  private take?: (session: LinkSession) => void;

  constructor() {
    void this.plugin.then(({ BranchDeepLinks }) => {
      void BranchDeepLinks.addListener('init', ({ referringParams }) => this.keep(referringParams));
      void BranchDeepLinks.addListener('initError', () => this.keep({}));
    });
  }

  initSession(): Promise<LinkSession> {
    return new Promise((resolve) => {
      this.take = resolve;
      if (this.session) this.keep(this.session);
      setTimeout(() => resolve({}), SESSION_TIMEOUT);
    });
  }

  async createShortUrl({ feature, channel, properties }: ShortLinkRequest): Promise<ShortLink> {
    const { BranchDeepLinks } = await this.plugin;
    return BranchDeepLinks.generateShortUrl({ analytics: { feature, channel }, properties });
  }

  async sendEvent(eventName: string, metaData: object): Promise<void> {
    const { BranchDeepLinks } = await this.plugin;
    await BranchDeepLinks.sendBranchEvent({ eventName, metaData: { ...metaData } });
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

  /** Each session is handed out once. */
  private keep(session: LinkSession): void {
    this.session = this.take ? undefined : session;
    this.take?.(session);
    this.take = undefined;
  }
}

export const BRANCH_PLUGIN = new InjectionToken<BranchPlugin>('BRANCH_PLUGIN', {
  providedIn: 'root',
  factory: () => (isNativePlatform() ? new NativeBranch() : new WebBranch()),
});

import { inject, Injectable } from '@angular/core';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { EventItem } from '../../store/model/event';
import { BRANCH_PLUGIN } from '../plugins/branch.plugin';
import { OpeningLink } from './opening-link';

/** What a link shows where somebody pastes it, and what it opens in the app. */
export interface LinkObject {
  canonicalIdentifier: string;
  title?: string;
  contentDescription?: string;
  contentImageUrl?: string;
  contentMetadata: Record<string, unknown>;
}

/** The deep-link and attribution service. What it is told may get lost: nobody waits for it. */
@Injectable({ providedIn: 'root' })
export class BranchProvider {
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  private readonly plugin = inject(BRANCH_PLUGIN);
  private readonly openingLink = inject(OpeningLink);

  /** Once connected, it also counts a view, unless that is to be skipped. */
  readonly createBranchUniversalObject: (
    link: LinkObject,
    skipView?: boolean,
  ) => Promise<LinkObject> = (link) => Promise.resolve(link);

  init(): Promise<void> {
    return this.openingLink.take();
  }

  setTrackingDisabled(isDisabled: boolean): void {
    void this.plugin.setTrackingDisabled(isDisabled).catch(() => undefined);
  }

  setIdentity$(userId: string): Promise<void> {
    return this.plugin.setIdentity(userId);
  }

  sendBranchEvent(name: string, metadata: object = {}): void {
    void this.plugin.sendEvent(name, metadata).catch(() => undefined);
  }

  logout$(): Promise<void> {
    return this.plugin.logout().catch(() => undefined);
  }

  /** The page of an event on the edition's website. */
  createDesktopUrl({ id, basicEventInfo: { hostName = '', name } }: EventItem): string {
    const { websiteUrl } = this.saleschannelConfig();
    return `https://${websiteUrl}/events/${toSlug(hostName)}/${toSlug(name)}-${id}/`;
  }

  /** Until somebody makes short ones, the long address serves. */
  generateShortUrl(
    _link: LinkObject,
    _feature: string,
    desktopUrl: string,
  ): Promise<{ url: string }> {
    return Promise.resolve({ url: desktopUrl });
  }
}

/** Names may hold signs that would end a path. */
const toSlug = (name: string): string =>
  name
    .replaceAll(' ', '-')
    .toLowerCase()
    .replace(/[/?#%]/g, encodeURIComponent);

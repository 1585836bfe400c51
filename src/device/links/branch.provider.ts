import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { EventItem } from '../../store/model/event';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { BRANCH_PLUGIN, ShortLink } from '../plugins/branch.plugin';
import { platformName } from '../plugins/runtime';
import { DeepLinkProvider } from './deep-link.provider';
import { toLinkPaths } from './link-paths';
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
  private readonly deepLinkProvider = inject(DeepLinkProvider);
  private readonly store = inject<Store<RootState>>(Store);

  /** Once the plugin can do so, it also counts a view, unless that is to be skipped. */
  readonly createBranchUniversalObject: (
    link: LinkObject,
    skipView?: boolean,
  ) => Promise<LinkObject> = (link) => Promise.resolve(link);

  init(): void {
    this.openingLink.take();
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

  /** What a link to the event shows, and to the evening that is selected. */
  createBranchUniversalObjectFromEvent(event: EventItem): Promise<LinkObject> {
    const { id, selectedPerformance, basicEventInfo } = event;
    const { name, hostName, largeFull, full } = basicEventInfo;
    const contentImageUrl = largeFull?.src || full?.src;
    const performanceId = selectedPerformance?.id;
    return this.createBranchUniversalObject({
      canonicalIdentifier: `${this.saleschannelConfig().SALESCHANNEL}/performance`,
      title: name,
      contentDescription: hostName,
      contentMetadata: {
        userId: readNow(this.store, AuthSelectors.selectUserId),
        performanceId,
        ...toLinkPaths(['performances', id, performanceId ?? []].flat().join('/')),
      },
      ...(contentImageUrl && { contentImageUrl }),
    });
  }

  /** The page of an event on the website of an edition; the website itself where it has none. */
  createDesktopUrl(event: EventItem, edition = this.saleschannelConfig().SALESCHANNEL): string {
    const path = EVENT_PATHS[edition]?.(event) ?? '';
    return `https://${this.saleschannelConfig().websiteUrl}${path}`;
  }

  /** In a browser the screen's own address serves: it opens right where the app is. */
  async generateShortUrl(
    link: LinkObject | undefined,
    feature: string,
    desktopUrl: string,
  ): Promise<ShortLink> {
    if (!link) throw new ReferenceError('No Branch Universal Object found');
    const { canonicalIdentifier, title, contentDescription, contentImageUrl } = link;
    const path = link.contentMetadata['$deeplink_path'];
    if (platformName() === 'web')
      return { url: typeof path === 'string' ? new URL(path, document.baseURI).href : desktopUrl };
    const shortLink = await this.plugin.createShortUrl({
      feature,
      channel: this.saleschannelConfig().SALESCHANNEL,
      properties: {
        ...link.contentMetadata,
        $canonical_identifier: canonicalIdentifier,
        $og_title: title,
        $og_description: contentDescription,
        $og_image_url: contentImageUrl,
        $desktop_url: desktopUrl,
      },
    });
    this.syncWithServer(shortLink);
    return shortLink;
  }

  private syncWithServer(link: ShortLink): void {
    this.deepLinkProvider.addLinkInApp$(link).subscribe({ error: () => undefined });
  }
}

/** Names may hold signs that would end a path. */
const encode = (name: string): string => name.replace(/[/?#%]/g, encodeURIComponent);
const toSlug = (name: string): string => encode(name.replaceAll(' ', '-').toLowerCase());

const toEventPath = ({ id, basicEventInfo: { hostName = '', name } }: EventItem): string =>
  `/events/${toSlug(hostName)}/${toSlug(name)}-${id}/`;

const EVENT_PATHS: Partial<Record<string, (event: EventItem) => string>> = {
  lmapp: toEventPath,
  dorrel: toEventPath,
  pemble: toEventPath,
  ruvo: ({ basicEventInfo: { slug = '' } }) => `/event/${encode(slug)}/`,
};

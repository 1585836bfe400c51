/*
 * Speaks to the server's deep-link endpoints: it files new links and clicks, and looks up
 * campaigns and the link behind a click. A click takes two steps, createLinkClick to build it and
 * registerLinkClick$ to send it. The requests are cold observables, so nothing is sent until
 * somebody subscribes.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { mediaType } from '../../core/server/media-type';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { DeepLinkData } from '../../store/model/deep-link';
import { Id } from '../../store/model/key';
import { LinkCampaign, ReferralLink } from '../../store/model/referral';
import { User } from '../../store/model/user';
import { ShortLink } from '../plugins/branch.plugin';
import { DEVICE_PLUGIN } from '../plugins/device.plugin';

/** A followed link, as the server's books have it. */
export interface DeeplinkClick {
  /**
   * The link's own timestamp, not the time of sending.
   */
  clickDate?: string;
  url?: string;
  /**
   * Undefined for a guest, and then absent from the JSON.
   */
  clickedById?: Id;
  /**
   * Identifies the device, not the click: two clicks on one device share it.
   */
  uuid: string;
  currentSalesChannelKey: string;
  linkId?: string;
}

/** The server's books of the links that lead into the app. */
@Injectable({ providedIn: 'root' })
export class DeepLinkProvider {
  private readonly http = inject(HttpClient);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  private readonly device = inject(DEVICE_PLUGIN);

  addLinkInApp$(link: ShortLink): Observable<unknown> {
    const { BASE_API_URL, SALESCHANNEL } = this.saleschannelConfig();
    // The channel comes last, so it wins over a property of the same name in the link.
    const body = { ...link, currentSalesChannelKey: SALESCHANNEL };
    return this.http.post(`${BASE_API_URL}/deeplinking/link/add`, body, {
      headers: mediaType('deeplink'),
    });
  }

  /**
   * The answer may be null or lack an id, so callers have to allow for both.
   */
  registerLinkClick$(click: DeeplinkClick): Observable<{ id?: number } | null> {
    const url = `${this.saleschannelConfig().BASE_API_URL}/deeplinking/click`;
    return this.http.post<{ id?: number } | null>(url, click, {
      headers: mediaType('deeplink-click'),
    });
  }

  /** What the edition gives for an invitation at present. */
  getDefaultCampaignInformation$(): Observable<LinkCampaign> {
    const { BASE_API_URL, SALESCHANNEL } = this.saleschannelConfig();
    return this.http.get<LinkCampaign>(
      `${BASE_API_URL}/deeplinking/app/campaign/info/${SALESCHANNEL}`,
    );
  }

  /** The link behind a followed one. */
  getLinkByLinkClickId$(clickId: Id): Observable<ReferralLink | null> {
    // A slash in the id would otherwise start a new part of the path.
    const id = encodeURIComponent(clickId);
    return this.http.get<ReferralLink | null>(
      `${this.saleschannelConfig().BASE_API_URL}/deeplinking/link/get/byclickid/${id}`,
    );
  }

  /**
   * Waits for the device's id and fails if that can't be read; the caller has to deal with it.
   */
  async createLinkClick(
    { timestamp, url, branchLinkId }: DeepLinkData,
    user?: User,
  ): Promise<DeeplinkClick> {
    // The linkId is left out altogether when the link has no branchLinkId.
    return {
      clickDate: timestamp,
      url,
      clickedById: user?.id,
      uuid: await this.device.getId(),
      currentSalesChannelKey: this.saleschannelConfig().SALESCHANNEL,
      ...(branchLinkId && { linkId: branchLinkId }),
    };
  }
}

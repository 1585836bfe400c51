/*
 * Posts the details of an event to an endpoint, gets pictures back as Base64, writes them to the
 * cache directory and hands out their addresses. createShareAsset builds the request and waits for
 * one value; getShareable$ finds or starts the shared observable behind it. Callers with the same
 * key share one request and its result, while a failure at any step reaches them as undefined and
 * is forgotten.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { catchError, firstValueFrom, Observable, of, shareReplay, switchMap, timeout } from 'rxjs';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { EventItem } from '../../store/model/event';
import { CookiesSelectors } from '../../store/selectors/cookies.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { FILES_PLUGIN } from '../plugins/files.plugin';
import { platformName } from '../plugins/runtime';
import { pictureOf } from './event-picture';

export interface ShareableRequest {
  eventId: number;
  saleschannel: string;
  templateType?: string;
  templateData: {
    externalId?: string;
    eventTitle: string;
    eventSubtitle?: string;
    image?: string;
  };
}

/** The pictures come as Base64 text, and are addresses of files once they are saved. */
export interface Shareable {
  stickerAsset?: string;
  backgroundAsset?: string;
  [field: string]: unknown;
}

/**
 * In milliseconds. When it runs out, timeout raises an error, which is handled like a failed
 * request.
 */
const PICTURES_TIMEOUT = 15_000;

/** Has pictures of an event drawn for a story, once for each event and template. */
@Injectable({ providedIn: 'root' })
export class StoryPicturesService {
  private readonly http = inject(HttpClient);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly files = inject(FILES_PLUGIN);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  /**
   * Holds requests under way as well as finished ones, for as long as the service lives.
   */
  private readonly shareables = new Map<string, Observable<Shareable | undefined>>();

  /** Undefined when there are none. */
  createShareAsset(event: EventItem, templateType?: string): Promise<Shareable | undefined> {
    const { name, subtitle, externalId } = event.basicEventInfo;
    return firstValueFrom(
      this.getShareable$({
        eventId: event.id,
        saleschannel: this.saleschannelConfig().SALESCHANNEL,
        templateType,
        templateData: {
          externalId,
          eventTitle: name,
          eventSubtitle: subtitle,
          image: pictureOf(event),
        },
      }),
    );
  }

  /**
   * Nothing is sent until somebody subscribes, so the entry is in the map before catchError can
   * delete it. shareReplay then gives later subscribers the stored result without another request.
   */
  getShareable$(request: ShareableRequest): Observable<Shareable | undefined> {
    const key = this.getCacheKey(request);
    const shareable$ =
      this.shareables.get(key) ??
      this.fetchShareable$(request, key).pipe(
        catchError(() => {
          // Without this the undefined would be replayed to everyone who asks later. Those already
          // waiting still get it; the next call posts again.
          this.shareables.delete(key);
          return of(undefined);
        }),
        shareReplay(1),
      );
    this.shareables.set(key, shareable$);
    return shareable$;
  }

  /**
   * Titles and image are not part of the key: event 42 without a template is "42_undefined", even
   * if its name has changed since.
   */
  getCacheKey({ eventId, templateType }: ShareableRequest): string {
    return `${eventId}_${templateType}`;
  }

  private fetchShareable$(request: ShareableRequest, key: string): Observable<Shareable> {
    const url = this.saleschannelConfig().META?.lambdaEndpoint ?? '';
    const headers = readNow(this.store, CookiesSelectors.selectAuthenticationHeaders);
    return this.http.post<Shareable>(url, { body: request }, { headers }).pipe(
      timeout(PICTURES_TIMEOUT),
      switchMap((shareable) => this.saveShareablesToDisk(shareable, key)),
    );
  }

  /**
   * Other fields pass through untouched, and a missing or empty picture is not saved. The key in
   * the file name keeps events and templates apart.
   */
  private async saveShareablesToDisk(shareable: Shareable, key: string): Promise<Shareable> {
    const { stickerAsset, backgroundAsset } = shareable;
    return {
      ...shareable,
      ...(stickerAsset && {
        stickerAsset: await this.save(`sticker-asset-${key}.jpg`, stickerAsset),
      }),
      ...(backgroundAsset && {
        backgroundAsset: await this.save(`share-image-${key}.jpg`, backgroundAsset),
      }),
    };
  }

  private async save(name: string, base64: string): Promise<string> {
    // atob gives one character for each byte, so each char code is the byte itself. Text that is
    // not Base64 makes it throw, which ends in catchError above.
    const bytes = Uint8Array.from(atob(base64), (sign) => sign.charCodeAt(0));
    const picture = new Blob([bytes], { type: 'image/jpeg' });
    const { nativeURL } = await this.files.save('CACHE', name, picture);
    return transformUri(nativeURL);
  }
}

/** Only the iPhone takes the address of a file as it is. */
const transformUri = (address: string): string =>
  platformName() === 'ios' ? address : address.replace('file:///', '');

/*
 * Builds the HTTP requests for everything the server keeps about a customer and returns their
 * answers as observables, without handling errors or storing anything. A request goes out when a
 * caller subscribes, and once more for each further subscription. Address and sales channel are
 * read from the configuration at each call. Some updates share a helper that adds the channel to
 * the body; other calls put it in the query or leave it out.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { withoutLimit } from '../../core/server/answer-timeout';
import { mediaType } from '../../core/server/media-type';
import { toHttpParams } from '../../core/server/query-params';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { Image } from '../../store/model/image';
import { Id } from '../../store/model/key';
import { ContactForm } from '../../store/model/reservation';
import { Customer, PrivacySettings } from '../../store/model/user';

const JSON_TYPE = { 'Content-Type': 'application/json' };

/** Speaks with the server about the customer: profile, consents, favourite artists and region. */
@Injectable({ providedIn: 'root' })
export class ProfileProvider {
  private readonly http = inject(HttpClient);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  fetchProfile$(): Observable<Customer> {
    return this.http.get<Customer>(this.url('/customer/profile'), {
      headers: mediaType('customer'),
    });
  }

  /**
   * Sends only the fields it is given, plus the sales channel. The caller has to be ready for an
   * empty answer, as updateProfile$ in the effects is.
   */
  updateProfile$(customer: Partial<Customer>): Observable<Customer> {
    return this.put$('/customer/profile', 'customer', customer);
  }

  /** The picture in Base64, without the beginning of a data address. */
  updateProfilePicture$(picture: { imageData: string }): Observable<Image> {
    return this.put$('/customer/profilepicture', 'singleimageupload', picture);
  }

  /**
   * Deletes by GET, so the address must not be called just to look whether there is a picture.
   */
  deleteProfilePicture$(): Observable<unknown> {
    return this.http.get(this.url('/customer/profilepicture/delete'), {
      headers: JSON_TYPE,
      context: withoutLimit(),
    });
  }

  fetchPrivacySettings$(): Observable<PrivacySettings> {
    return this.http.get<PrivacySettings>(this.url('/user/checkprivacysettings'), {
      headers: mediaType('privacy'),
    });
  }

  /** Takes what changes, answers all. */
  updatePrivacySettings$(changes: Partial<PrivacySettings>): Observable<PrivacySettings> {
    return this.put$('/customer/privacy', 'privacy', changes);
  }

  /**
   * Also a GET that has an effect: each subscription asks for another mail.
   */
  sendVerificationMail$(): Observable<unknown> {
    return this.http.get(this.url('/customer/confirmemail/sendlink'), {
      headers: JSON_TYPE,
      context: withoutLimit(),
      params: toHttpParams(this.edition),
    });
  }

  /**
   * The partner is part of the path and the channel part of the query: for partner 3 and channel
   * lmapp the address ends in /customer/requiredinfo/3?salesChannelKey=lmapp.
   */
  fetchRequiredCustomerValuesForm$(partnerId: Id): Observable<ContactForm> {
    return this.http.get<ContactForm>(this.url(`/customer/requiredinfo/${partnerId}`), {
      headers: JSON_TYPE,
      params: toHttpParams(this.edition),
    });
  }

  searchArtist$(name: string): Observable<string[]> {
    return this.http.get<string[]>(this.url('/artists'), {
      headers: JSON_TYPE,
      params: toHttpParams({ name }),
    });
  }

  fetchFavouriteArtists$(): Observable<string[]> {
    return this.http.get<string[]>(this.url('/customer/artists'), { headers: JSON_TYPE });
  }

  /** Answers the whole list of favourites, like its counterpart. */
  addArtist$(artists: { names: string[] }): Observable<string[]> {
    // Does not go through put$, so the body is just the names, without the sales channel, and the
    // content type is plain JSON.
    return this.http.put<string[]>(this.url('/customer/artists'), artists, { headers: JSON_TYPE });
  }

  /**
   * The names travel in the query and not in a body: Ada and Bo become names=Ada&names=Bo.
   */
  removeArtist$(names: string[]): Observable<string[]> {
    return this.http.delete<string[]>(this.url('/customer/artists'), {
      headers: JSON_TYPE,
      params: toHttpParams({ names }),
    });
  }

  /**
   * The body is null; region and sales channel are both in the query.
   */
  updateRegion$(regionId: number): Observable<unknown> {
    return this.http.put(this.url('/user/region'), null, {
      params: toHttpParams({ regionId, ...this.edition }),
    });
  }

  /**
   * A getter, so that a change of the configuration counts from the next request on.
   */
  private get edition() {
    return { salesChannelKey: this.saleschannelConfig().SALESCHANNEL };
  }

  /**
   * Joins the two parts as they are, so the path has to begin with a slash and the base address
   * must not end with one: /api and /artists give /api/artists.
   */
  private url(path: string): string {
    return this.saleschannelConfig().BASE_API_URL + path;
  }

  /**
   * Copies the body instead of changing the caller's object. The sales channel is spread last, so
   * it wins over a salesChannelKey that the body may bring along. The kind names the media type of
   * the content: 'customer' becomes application/vnd.wqv.customer.v1+json.
   */
  private put$<Answer>(path: string, kind: string, body: object): Observable<Answer> {
    return this.http.put<Answer>(
      this.url(path),
      { ...body, ...this.edition },
      { headers: mediaType(kind) },
    );
  }
}

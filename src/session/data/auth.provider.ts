/*
 * Builds the requests for cookies, login, registration and account, and keeps the user and the
 * token data in device storage. Requests with a body go through post$, which adds the base URL and
 * the media type. The HTTP methods return cold observables: nothing is sent before somebody
 * subscribes, and a second subscription sends again. Base URL and sales channel are read from the
 * config signal when a method is called, not when its result is subscribed to. Errors are passed
 * on to the caller.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { withoutLimit } from '../../core/server/answer-timeout';
import { mediaType } from '../../core/server/media-type';
import { toHttpParams } from '../../core/server/query-params';
import { StorageService } from '../../core/storage/storage.service';
import { DEVICE_PLUGIN } from '../../device/plugins/device.plugin';
import { isNativePlatform } from '../../device/plugins/runtime';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { currentLocale } from '../../store/model/locale';
import {
  ContextInfo,
  CookieResponse,
  Credentials,
  Registration,
  SessionCookies,
  TokenState,
  TokenUserRegistration,
} from '../../store/model/session';
import { StorageKeys } from '../../store/model/storage-keys';
import { User } from '../../store/model/user';

/** What every browser says of itself: the server knows it as the test device. */
const TEST_BROWSER = {
  navigator_userAgent:
    'Mozilla/5.0 (Linux; Android 4.4.2; Nexus 4 Build/KOT49H) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/58.0.3029.110 Mobile Safari/537.36',
  location_protocol: 'http:',
  window_innerHeight: 640,
  window_innerWidth: 384,
  locale_preferredlanguage: 'de',
};

/** Speaks with the server about the session, the user and the account. */
@Injectable({ providedIn: 'root' })
export class AuthProvider {
  private readonly http = inject(HttpClient);
  private readonly storage = inject(StorageService);
  private readonly device = inject(DEVICE_PLUGIN);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  /**
   * The device's time zone name is sent along with the cookies the caller holds.
   */
  requestCookies$(contextInfos: ContextInfo, cookies: SessionCookies): Observable<CookieResponse> {
    return this.post$('/cookie', 'cookie', {
      contextInfos,
      cookies,
      timeZoneId: new Intl.DateTimeFormat().resolvedOptions().timeZone,
      salesChannel: this.salesChannel,
    });
  }

  /**
   * Takes just the two fields out of the argument, so whatever else a form carries stays off the
   * wire.
   */
  login$({ email, password }: Credentials): Observable<User> {
    return this.post$('/login', 'user', {
      email,
      password,
      currentSalesChannelKey: this.salesChannel,
    });
  }

  /**
   * Unlike login$, this sends every field of the registration, the password included where there
   * is one.
   */
  register$(user: Registration): Observable<User> {
    return this.post$('/register', 'user', {
      ...this.registrationOf(user),
      locale: currentLocale(),
    });
  }

  /** For visitors whom the server lets in without a password. */
  registerSmooth$(user: Registration): Observable<User> {
    return this.post$('/register/registersmooth', 'user', {
      ...this.registrationOf(user),
      locale: currentLocale(),
    });
  }

  /** Gives a password to an account that has none. */
  registerTokenUser$(user: TokenUserRegistration): Observable<unknown> {
    return this.post$('/register/registertokenuser', 'user', this.registrationOf(user));
  }

  /** Logs in with what the link of an e-mail carries. */
  tokenLogin$(
    secureToken: string,
    clientToken: string,
    existentUserMail: string,
  ): Observable<User> {
    return this.post$('/login/smoothlogin', 'tokenstate', {
      currentSalesChannelKey: this.salesChannel,
      secureToken,
      clientToken,
      existentUserMail,
    });
  }

  checkUserType$(email: string): Observable<TokenState> {
    return this.http.get<TokenState>(this.url('/user/checkusertype'), {
      params: toHttpParams({ email, salesChannel: this.salesChannel }),
    });
  }

  getCurrentUserState$(email: string): Observable<TokenState> {
    return this.http.get<TokenState>(this.url('/user/currentuserstate'), {
      params: toHttpParams({ email, salesChannel: this.salesChannel }),
    });
  }

  sendPasswordReset$(email: string): Observable<unknown> {
    return this.post$('/login/sendpasswordreset', 'user', {
      email,
      currentSalesChannelKey: this.salesChannel,
    });
  }

  /**
   * Passes withoutLimit() as the request context; the logout effect sets its own timeout of 10
   * seconds around this call.
   */
  deleteCookieOnServer$(): Observable<unknown> {
    return this.http.get(this.url('/logout'), {
      headers: mediaType('user'),
      context: withoutLimit(),
    });
  }

  deleteUserAccount$(): Observable<unknown> {
    return this.http.delete(this.url('/customer/profile'));
  }

  /**
   * The body is null; the sales channel travels in the query instead.
   */
  customerSync$(): Observable<unknown> {
    return this.http.post(this.url('/customer/sync'), null, {
      params: toHttpParams({ salesChannelKey: this.salesChannel }),
    });
  }

  async collectContextInfo(): Promise<ContextInfo> {
    const { model, platform, osVersion } = await this.device.getInfo();
    const device = {
      device_model: model,
      device_platform: platform,
      device_uuid: await this.device.getId(),
      device_version: osVersion,
      salesChannel: this.salesChannel,
    };
    // Returns before the version is parsed, so a browser sends no appContainerVersion. The spread
    // puts the fixed values beside the real device data.
    if (!isNativePlatform()) return { ...device, ...TEST_BROWSER };

    // Packs the first three parts into one number that sorts like the version: '2024.8.3.3' gives
    // 2024 * 1,000,000 + 8 * 1,000 + 3 = 2,024,008,003. Minor and patch have to stay below 1000,
    // or they would run into the next place. A part that isn't numeric makes the result NaN.
    const [major, minor, patch] = this.saleschannelConfig().VERSION.split('.').map(Number);
    return {
      ...device,
      navigator_userAgent: navigator.userAgent,
      location_protocol: location.protocol,
      window_innerHeight: window.innerHeight,
      window_innerWidth: window.innerWidth,
      locale_preferredlanguage: currentLocale(),
      appContainerVersion: major * 1_000_000 + minor * 1000 + patch,
    };
  }

  /** A session without a user takes the place of the one before it too. */
  async persistUserToStorage(user?: User): Promise<User | undefined> {
    // What was sent to change the profile can hold a password.
    const kept = user ? { ...user, password: undefined } : null;
    // JSON.stringify leaves out a property that is undefined, so the password doesn't reach the
    // stored text. Without a user the text 'null' is written, which the auth reducer takes as no
    // user at the next start.
    await this.storage.set(StorageKeys.KEY_USER, JSON.stringify(kept));
    // The caller gets back the object it passed in, not the stored copy, so persistLogin$ can go
    // on with it.
    return user;
  }

  /** What is missing or empty leaves the stored value as it is. */
  async saveTokenData(data: Partial<TokenState> & { email?: string }): Promise<void> {
    const entries = [
      [StorageKeys.KEY_TOKEN_CLIENT_TOKEN, data.clientToken],
      [StorageKeys.KEY_TOKEN_EMAIL, data.email],
      [StorageKeys.KEY_TOKEN_STATE, data.tokenState],
    ] as const;
    // The writes run one after another; if one fails, the keys after it keep their old values and
    // the error reaches the caller.
    for (const [key, value] of entries) if (value) await this.storage.set(key, value);
  }

  /**
   * The removals are started but not waited for, so the keys may still be there when this returns.
   */
  removeTokenData(): void {
    void this.storage.remove(StorageKeys.KEY_TOKEN_CLIENT_TOKEN);
    void this.storage.remove(StorageKeys.KEY_TOKEN_EMAIL);
    void this.storage.remove(StorageKeys.KEY_TOKEN_STATE);
  }

  /**
   * Missing or empty text becomes '', so a registration carries both names as strings. The letters
   * after the first are left alone.
   */
  capitalizeFirstLetter(text?: string): string {
    return text ? text.charAt(0).toUpperCase() + text.slice(1) : '';
  }

  private get salesChannel(): string {
    return this.saleschannelConfig().SALESCHANNEL;
  }

  /**
   * Joined without a separator: the path has to bring its own leading slash.
   */
  private url(path: string): string {
    return this.saleschannelConfig().BASE_API_URL + path;
  }

  private post$<Answer>(path: string, kind: string, body: object): Observable<Answer> {
    return this.http.post<Answer>(this.url(path), body, { headers: mediaType(kind) });
  }

  /**
   * The spread has to come first, so that the capitalised names replace the ones typed in.
   */
  private registrationOf(user: Registration) {
    return {
      ...user,
      firstname: this.capitalizeFirstLetter(user.firstname),
      lastname: this.capitalizeFirstLetter(user.lastname),
      currentSalesChannelKey: this.salesChannel,
    };
  }
}

/*
 * Pins down the exact form of the requests that the profile provider sends: method, address with
 * query, content type and body. Each row of the table makes one call against a fake backend. No
 * answer is flushed, so what the provider does with answers is not covered here.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Observable } from 'rxjs';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { ProfileProvider } from './profile.provider';

const CUSTOMER = 'application/vnd.wqv.customer.v1+json';
const PICTURE = 'application/vnd.wqv.singleimageupload.v1+json';
const JSON_TYPE = 'application/json';
/**
 * Expected in the body of those PUT requests that carry a versioned media type. The PUT for
 * artists goes without it, and the two GET rows that need it have it in the query.
 */
const edition = { salesChannelKey: 'lmapp' };

describe('customer on the server', () => {
  // A row holds the request line, the content type, the body and the call that should produce
  // them. The row with A+B checks that the plus is escaped as %2B, since a bare plus in a query is
  // commonly read as a space. The last row checks that a list becomes one names parameter per
  // entry.
  it.each<[string, string | null, unknown, (profile: ProfileProvider) => Observable<unknown>]>([
    [
      'PUT /api/customer/profile',
      CUSTOMER,
      { locale: 'de-DE', ...edition },
      (profile) => profile.updateProfile$({ locale: 'de-DE' }),
    ],
    [
      'PUT /api/customer/profilepicture',
      PICTURE,
      { imageData: 'iVBO', ...edition },
      (profile) => profile.updateProfilePicture$({ imageData: 'iVBO' }),
    ],
    [
      'PUT /api/customer/privacy',
      'application/vnd.wqv.privacy.v1+json',
      { allowTracking: false, ...edition },
      (profile) => profile.updatePrivacySettings$({ allowTracking: false }),
    ],
    [
      'GET /api/customer/profilepicture/delete',
      JSON_TYPE,
      null,
      (profile) => profile.deleteProfilePicture$(),
    ],
    [
      'GET /api/customer/confirmemail/sendlink?salesChannelKey=lmapp',
      JSON_TYPE,
      null,
      (profile) => profile.sendVerificationMail$(),
    ],
    [
      'GET /api/customer/requiredinfo/3?salesChannelKey=lmapp',
      JSON_TYPE,
      null,
      (profile) => profile.fetchRequiredCustomerValuesForm$(3),
    ],
    ['GET /api/artists?name=A%2BB', JSON_TYPE, null, (profile) => profile.searchArtist$('A+B')],
    [
      'PUT /api/customer/artists',
      JSON_TYPE,
      { names: ['Ada'] },
      (profile) => profile.addArtist$({ names: ['Ada'] }),
    ],
    [
      'DELETE /api/customer/artists?names=Ada&names=Bo',
      JSON_TYPE,
      null,
      (profile) => profile.removeArtist$(['Ada', 'Bo']),
    ],
  ])('is asked in its words: %s', (line, type, body, call) => {
    const config = { BASE_API_URL: '/api', SALESCHANNEL: 'lmapp' };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
      ],
    });
    // The request is sent on subscription; without it there would be nothing to find.
    call(TestBed.inject(ProfileProvider)).subscribe();
    // Accepts any address but insists on exactly one request, so a wrong line shows up in the
    // comparison below with both texts.
    const { request } = TestBed.inject(HttpTestingController).expectOne(() => true);
    expect(`${request.method} ${request.urlWithParams}`).toBe(line);
    expect(request.headers.get('Content-Type')).toBe(type);
    expect(request.body).toEqual(body);
  });
});

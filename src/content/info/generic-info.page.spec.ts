/*
 * Opens the info page against a fake server and checks the text, picture, button and retry that it
 * shows. Each test goes through open, which prepares the store and a region, makes sure that no
 * request leaves before the session is there, answers the one request for the item and then lets
 * the page enter. The tests differ in the item and its display data, and read the outcome from the
 * DOM.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import edition from '../../assets/config/config.lmapp.json';
import { AuthActions } from '../../store/actions/auth.actions';
import { initAction } from '../../store/actions/init.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { StorageKeys } from '../../store/model/storage-keys';
import { startStore } from '../../testing/start-store';
import GenericInfoPage from './generic-info.page';

const MOON = { src: '/moon.svg', credits: 'Ada' };

describe('the info page', () => {
  // The item is what the server answers with, and null makes the request fail with status 503. The
  // page is returned after its entrance, so a test can look for its elements at once.
  const open = async (item: object | null, look: object = {}) => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideIonicAngular({ animated: false }),
        provideRouter([{ path: '**', children: [] }]),
        startStore(),
        provideTranslateService(),
        {
          provide: SALESCHANNEL_CONFIG,
          useValue: signal({ ...edition, BASE_API_URL: '/api', SALESCHANNEL: 'lmapp' }),
        },
      ],
    });
    const region = JSON.stringify({ id: 1, label: 'Berlin' });
    const store = TestBed.inject(Store);
    store.dispatch(initAction({ [StorageKeys.KEY_SELECTED_REGION]: region }));
    const fixture = TestBed.createComponent(GenericInfoPage);
    fixture.componentRef.setInput('queryItemId', '7');
    const server = TestBed.inject(HttpTestingController);
    await fixture.whenStable();
    // The region is known by now but the session is not, so nothing may have been asked for. The
    // cookies action below lets the request go.
    server.expectNone(() => true);
    store.dispatch(AuthActions.requestCookiesSuccess({}));
    await fixture.whenStable();
    // Display data travel as a JSON string inside the record and have to be parsed before the page
    // can use them.
    const answer = item && { id: 7, ...item, appearanceInAppJson: JSON.stringify(look) };
    server
      .expectOne(({ url }) => url === '/api/queryitem/client/singleitem')
      .flush(answer, item ? undefined : { status: 503, statusText: 'No' });
    const page = fixture.nativeElement as HTMLElement;
    await fixture.whenStable();
    // The answer is in, yet the skeleton has to stay until ionViewDidEnter reports the end of the
    // entrance.
    expect(page.querySelector('ion-skeleton-text')).not.toBeNull();
    fixture.componentInstance.ionViewDidEnter();
    await fixture.whenStable();
    return { page, fixture, server };
  };

  // The last row has a picture and still expects none, because showImageOnDetailPage is false. The
  // middle row has no mainImage, so the first of images is taken and no caption appears.
  it.each([
    ['a picture and its credits', { mainImage: MOON }, true, '/moon.svg', '© Ada'],
    ['the first picture without credits', { images: ['/a.svg'] }, true, '/a.svg', undefined],
    ['no picture', { mainImage: MOON }, false, undefined, undefined],
  ])('shows the text with %s', async (_, item, showImageOnDetailPage, src, credits) => {
    const { page } = await open(item, { showImageOnDetailPage, textContent: '<b>Moon</b>' });
    expect(page.querySelector('b')?.textContent).toBe('Moon');
    expect(page.querySelector('img')?.getAttribute('src')).toBe(src);
    expect(page.querySelector('figcaption')?.textContent).toBe(credits);
  });

  // The page stands at id 7. A bare info-page and info-page/7 both lead back to it and give no
  // button, while info-page/8 is another text and gives one.
  it.each([
    ['/performances/5', '/performances/5'],
    [undefined, undefined],
    ['info-page', undefined],
    ['info-page/7', undefined],
    ['info-page/8', '/info-page/8'],
  ])('has a button that leads to %s: %s', async (appRoute, address) => {
    const { page } = await open({ ctaButtonLabel: 'Tickets', appRoute });
    const button = page.querySelector<HTMLElement>('article ion-button');
    expect(!!button).toBe(!!address);
    if (!address) return;
    button?.click();
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe(address));
  });

  it('offers another try when the text can not be had', async () => {
    const { page, fixture, server } = await open(null);
    page.querySelector<HTMLElement>('nv-failed-note ion-button')!.click();
    server.expectOne(() => true).flush({ id: 7, title: 'Moon' });
    await fixture.whenStable();
    expect(page.querySelector('h1')?.textContent).toBe('Moon');
  });
});

/*
 * Tests the category list page through the router, with effects that turn store actions into
 * requests and a backend that is answered by hand. Opening item 7 leads to a request for the item,
 * if the store lacks it, and then to one for its contents. The second goes out only when the item
 * has arrived, so the tests flush the first answer and let the page settle before they look for
 * the next.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import edition from '../../assets/config/config.lmapp.json';
import { AuthActions } from '../../store/actions/auth.actions';
import { initAction } from '../../store/actions/init.actions';
import { QueryItemActions } from '../../store/actions/query-item.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { StorageKeys } from '../../store/model/storage-keys';
import { startStore } from '../../testing/start-store';
import { QueryItemEffects } from '../data/query-item.effects';
import CategoryListPage from './category-list.page';

/**
 * Both counts follow from the items given, so a list of one reports 1 of 1.
 */
const list = (...items: object[]) => ({
  items,
  resultsCount: items.length,
  totalCount: items.length,
});
const item = (id: number, more: object = {}) => ({ id, uri: '/queryitem/client', ...more });
/**
 * The group id 54 is what contents looks for in the address of the request, so the two have to
 * change together.
 */
const MOODS = item(7, {
  title: 'Moods',
  queryUri: '/queryitem/client',
  queryData: { groupId: 54 },
});

describe('a list of categories', () => {
  let server: HttpTestingController;
  let store: Store;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideIonicAngular({ animated: false }),
        provideRouter([{ path: 'categories/:queryItemId', component: CategoryListPage }]),
        startStore(QueryItemEffects),
        provideTranslateService(),
        {
          provide: SALESCHANNEL_CONFIG,
          useValue: signal({ ...edition, BASE_API_URL: '/api', SALESCHANNEL: 'lmapp' }),
        },
      ],
    });
    server = TestBed.inject(HttpTestingController);
    store = TestBed.inject(Store);
    // The page asks for nothing until a region id is known, so one is put in place before a test
    // opens the page.
    const region = JSON.stringify({ id: 1, label: 'Berlin' });
    store.dispatch(initAction({ [StorageKeys.KEY_SELECTED_REGION]: region }));
    store.dispatch(AuthActions.requestCookiesSuccess({}));
  });

  // The cards are read after the fixture has become stable, so that an answer flushed just before
  // is already drawn.
  const open = async () => {
    const { fixture, routeNativeElement } = await RouterTestingHarness.create('/categories/7');
    const cards = async () => {
      await fixture.whenStable();
      return [...routeNativeElement!.querySelectorAll('.grid[role] .title')].map(
        ({ textContent }) => textContent,
      );
    };
    return { cards, page: routeNativeElement!, settle: () => fixture.whenStable() };
  };
  // Since expectOne throws unless exactly one open request matches, this and contents also prove
  // that nothing is asked for twice at once.
  const single = () => server.expectOne(({ url }) => url.endsWith('/singleitem'));
  const contents = () =>
    server.expectOne(({ urlWithParams }) => urlWithParams.includes('groupId=54'));
  // The spy has to be in place before the event goes out, because the page may complete the
  // gesture while it still handles the event.
  const pull = (page: Element) => {
    const refresher = page.querySelector('ion-refresher')!;
    const complete = vi.fn();
    Object.assign(refresher, { complete });
    refresher.dispatchEvent(new CustomEvent('ionRefresh'));
    return complete;
  };

  it('asks for whatever the store lacks, also after it was emptied', async () => {
    const { cards, settle } = await open();
    // The reset at the end of the first round removes the item, which makes the open page start
    // again from the first request. The different title proves that the new answer is drawn.
    for (const title of ['Laughs', 'Tears']) {
      single().flush(MOODS);
      await settle();
      contents().flush(list(item(8, { title })));
      expect(await cards()).toEqual([title]);
      store.dispatch(QueryItemActions.resetToDefaultState());
      await settle();
    }
  });

  it('says so when it did not work, and asks again when pulled', async () => {
    const { cards, page, settle } = await open();
    single().flush({}, { status: 500, statusText: 'Oops' });
    await settle();
    expect(page.querySelector('nv-failed-note')).not.toBeNull();
    // Without the item there is no list to wait for: the gesture ends at once, and the item is
    // asked for again.
    expect(pull(page)).toHaveBeenCalledOnce();
    single().flush(MOODS);
    await settle();
    contents().flush({}, { status: 500, statusText: 'Oops' });
    await settle();
    expect(page.querySelector('nv-failed-note')).not.toBeNull();

    // Now the item is there, so the gesture stays open until the contents are answered.
    const complete = pull(page);
    expect(complete).not.toHaveBeenCalled();
    contents().flush(list(item(8, { title: 'Laughs' })));
    expect(complete).toHaveBeenCalledOnce();
    expect(await cards()).toEqual(['Laughs']);
  });

  it('asks again when it is opened after a failure', async () => {
    // The item and the mark of a failed list are there before the page opens, so no request for
    // the item is expected. The note stays away while the new answer is pending, although the
    // store still knows of the failure or has just dropped it.
    store.dispatch(QueryItemActions.fetchSuccess({ queryItems: [MOODS] }));
    store.dispatch(QueryItemActions.fetchSubcategoriesError({ queryItemId: 7 }));
    const { cards, page } = await open();
    expect(page.querySelector('nv-failed-note')).toBeNull();
    contents().flush(list(item(8, { title: 'Laughs' })));
    expect(await cards()).toEqual(['Laughs']);
  });
});

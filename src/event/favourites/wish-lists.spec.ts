/*
 * Renders both wish list pages on a started store and checks what they show before, during and
 * after an answer, with the answers dispatched by hand. `draw` takes a page through four moments
 * and returns how it looked at each, so one table covers both pages. The last test listens to the
 * actions instead, to see what the friend's page asks for and when.
 */
import { signal, Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Action, ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { AuthActions } from '../../store/actions/auth.actions';
import { CookiesActions } from '../../store/actions/cookies.actions';
import { FriendsActions } from '../../store/actions/friends.actions';
import { PerformanceAlertsActions } from '../../store/actions/performance-alerts.actions';
import { FriendStatus } from '../../store/model/account.enums';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { startStore } from '../../testing/start-store';
import FavouritesListPage from './favourites-list.page';
import FriendWishlistPage from './friend/friend-wishlist.page';

/**
 * The id matches the `'5'` that the friend's page gets as its input; otherwise the page would not
 * find her in the store.
 */
const GRETA = { id: 5, firstname: 'Greta', permissionId: 50 };
const friends = { friends: [GRETA], status: FriendStatus.Approved };
const { fetchPerformanceAlertCustomerError: lost, fetchPerformanceAlertCustomerSuccess: loaded } =
  PerformanceAlertsActions;

describe('a wish list', () => {
  const start = () => {
    const config = { BASE_API_URL: '/api', APP_CONFIG: { pages: {} } };
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        provideRouter([]),
        startStore(),
        provideTranslateService(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
      ],
    });
    return TestBed.inject(Store);
  };

  const draw = async (page: Type<unknown>, inputs: object, answer: Action) => {
    const store = start();
    // Logged in but without cookies yet: one's own list has to count as loading here, although
    // nothing has been fetched.
    store.dispatch(AuthActions.persistLogin({ user: { id: 1, authenticated: true } }));
    store.dispatch(FriendsActions.fetchSuccess(friends));
    const fixture = TestBed.createComponent(page);
    Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    const element: HTMLElement = fixture.nativeElement;
    // Empty is looked for first, then failed. Loading is what remains when neither element is
    // there, not something found in the page.
    const look = async () => {
      await fixture.whenStable();
      const empty = 'nv-no-favourites, ion-content > p[role=status]';
      if (element.querySelector(empty)) return 'empty';
      return element.querySelector('nv-failed-note') ? 'failed' : 'loading';
    };
    const looks = [await look()];
    // Gives the app its session, but still no answer, so the second look has to be loading too.
    store.dispatch(CookiesActions.setCookies({ cookies: {} }));
    looks.push(await look());
    store.dispatch(answer);
    looks.push(await look());
    // Both reloads are sent whichever page is drawn, which spares the table a column; the fourth
    // look shows how the page bears being asked again.
    store.dispatch(PerformanceAlertsActions.fetchPerformanceAlertCustomer({ reset: true }));
    store.dispatch(FriendsActions.fetchWishlist({ id: 5 }));
    return [...looks, await look()];
  };

  // The inputs are given as an address or a host would set them, so `id` is text and passes
  // through the number transform.
  it.each<[string, Type<unknown>, object, Action, string]>([
    ['of one’s own', FavouritesListPage, { embedded: true }, lost(), 'failed'],
    [
      'of one’s own',
      FavouritesListPage,
      { embedded: true },
      loaded({ performanceAlertResponse: [], reset: true }),
      'empty',
    ],
    [
      'of a friend',
      FriendWishlistPage,
      { id: '5' },
      FriendsActions.fetchWishlistError({ id: 5 }),
      'failed',
    ],
    [
      'of a friend',
      FriendWishlistPage,
      { id: '5' },
      FriendsActions.fetchWishlistSuccess({ id: 5, events: [] }),
      'empty',
    ],
  ])(
    '%s is empty when the server says so, and stays it while asked for anew',
    async (_, page, inputs, answer, outcome) => {
      // An empty list stays known during a reload and keeps its look. After a failure nothing is
      // known and the new request clears the error, so the page is back to loading.
      const anew = outcome === 'empty' ? 'empty' : 'loading';
      expect(await draw(page, inputs, answer)).toEqual(['loading', 'loading', outcome, anew]);
    },
  );

  it('names the friend also when the app has started right there', async () => {
    const store = start();
    const asked: Action[] = [];
    // The subject does not replay earlier actions, so the list starts empty and holds just what
    // follows.
    TestBed.inject(ScannedActionsSubject).subscribe((action) => asked.push(action));
    const fixture = TestBed.createComponent(FriendWishlistPage);
    fixture.componentRef.setInput('id', '5');
    // Called by hand, since no Ionic outlet is there to do it. Without it the entry counter stays
    // at zero and nothing would ever be asked.
    fixture.componentInstance.ionViewDidEnter();
    await fixture.whenStable();
    // The page has been entered, but there is neither a session nor a login, so no request may go
    // out.
    expect(asked).toEqual([]);
    store.dispatch(CookiesActions.setCookies({ cookies: {} }));
    await fixture.whenStable();
    // Without a login it could only fail.
    expect(asked).toHaveLength(1);
    // The session has come without a login, which is when the page offers one.
    expect(fixture.nativeElement.querySelector('nv-login-button')).not.toBeNull();
    store.dispatch(AuthActions.persistLogin({ user: { id: 1, authenticated: true } }));
    await fixture.whenStable();
    // The first two actions are `setCookies` and `persistLogin` from this test; what follows is
    // the page's own single request. The friend is not in the store yet, hence `fetchSingle`.
    expect(asked.slice(2)).toEqual([FriendsActions.fetchSingle({ id: 5 })]);

    store.dispatch(FriendsActions.fetchSuccess(friends));
    // A second entry, now with the friend known, so the wish list alone is asked for.
    fixture.componentInstance.ionViewDidEnter();
    await fixture.whenStable();
    expect(asked.at(-1)).toEqual(FriendsActions.fetchWishlist({ id: 5 }));
  });
});

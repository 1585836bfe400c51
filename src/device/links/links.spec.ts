/*
 * Follows links from the session that brings them to the actions that carry them out. Before each
 * test a fresh store is built with DeepLinkEffects, a fake HTTP server and a fake plugin. `open`
 * plays a session into OpeningLink, `isReady` meets the conditions for following it, and
 * `followed` picks the outcome from the recorded actions. Whether `open` or `isReady` comes first
 * is part of what the tests vary. Smaller tests cover the parsing of links and the data for the
 * service on the phone.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Action, ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { Overlays } from '../../core/overlay/overlays';
import { AuthActions } from '../../store/actions/auth.actions';
import { CookiesActions } from '../../store/actions/cookies.actions';
import { DeepLinkActions } from '../../store/actions/deep-link.actions';
import { NavigationActions } from '../../store/actions/navigation.actions';
import { ReferralActions } from '../../store/actions/referral.actions';
import { RegionActions } from '../../store/actions/region.actions';
import { RouterActions } from '../../store/actions/router.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { DeepLinkSelectors } from '../../store/selectors/deep-link.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { startStore } from '../../testing/start-store';
import { BRANCH_PLUGIN, LinkSession, toMetaData } from '../plugins/branch.plugin';
import { BrowserMarketing, MARKETING_PLUGIN } from '../plugins/marketing.plugin';
import { CleverTapProvider } from '../tracking/clever-tap.provider';
import { DeepLinkEffects } from './deep-link.effects';
import { OpeningLink } from './opening-link';
import { parseDeepLink } from './parse-deep-link';

/**
 * Types that count as carrying out a link. Steps in between, such as saving and handing over, are
 * left out, so a test can compare the whole list and notice a wrong order or a repeat.
 */
const FOLLOWED = [
  ReferralActions.setReferralLinkClick,
  RegionActions.set,
  RouterActions.navigate,
  AuthActions.tokenLogin,
].map(({ type }): string => type);

describe('links', () => {
  let store: Store<RootState>;
  let server: HttpTestingController;
  let actions: Action[];
  const plugin = { onSession: vi.fn() };

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService(),
        startStore(DeepLinkEffects),
        { provide: SALESCHANNEL_CONFIG, useValue: signal({ BASE_API_URL: '/api' }) },
        { provide: BRANCH_PLUGIN, useValue: plugin },
      ],
    });
    store = TestBed.inject<Store<RootState>>(Store);
    server = TestBed.inject(HttpTestingController);
    actions = [];
    TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
  });

  const open = (session: LinkSession) => {
    TestBed.inject(OpeningLink).take();
    // Calls the listener that was registered last. `plugin` outlives the single test while
    // OpeningLink is new in each, so an earlier call could belong to an earlier test. A second
    // `open` within one test registers nothing and reaches the same listener.
    plugin.onSession.mock.lastCall![0](session);
  };
  const isReady = () => {
    store.dispatch(AuthActions.loginSuccess());
    store.dispatch(NavigationActions.introFinished());
  };
  const followed = () => actions.filter(({ type }) => FOLLOWED.includes(type));
  // expectOne throws while there is no such request, and waitFor tries again until there is one.
  const click = () => vi.waitFor(() => server.expectOne('/api/deeplinking/click'));
  const vendorLink = (rest: LinkSession = {}) => ({
    '+clicked_branch_link': true,
    '~feature': 'referral',
    deeplink_url: 'performances/12',
    token: 'T',
    clienttoken: 'C',
    email: 'm@demo.test',
    region: '5',
    ...rest,
  });

  it('does what a link asks for, in its order, once there is a user', async () => {
    open(vendorLink());
    expect(actions.some(({ type }) => type === DeepLinkActions.handleDeepLinkData.type)).toBe(
      false,
    );
    isReady();
    const request = await click();
    // The home tab hands over the same link while the click is being counted.
    const deepLinkData = readNow(store, DeepLinkSelectors.selectDeepLinkData)!;
    // Handing over a link that is still being followed must start nothing: the list below has each
    // step once, and `verify` finds no further request.
    store.dispatch(DeepLinkActions.handleDeepLinkData({ deepLinkData }));
    request.flush({ id: 77 });
    // The click's id 77 comes first, so the other steps wait for the server's answer. Region '5'
    // has become the number 5.
    expect(followed()).toEqual([
      ReferralActions.setReferralLinkClick({ referralLinkClickId: 77 }),
      RegionActions.set({ regionId: 5, userChangedRegion: false }),
      RouterActions.navigate(['performances/12']),
      AuthActions.tokenLogin({
        secureToken: 'T',
        clientToken: 'C',
        userEmail: 'm@demo.test',
        target: 'performances/12',
      }),
    ]);
    server.verify();
  });

  it('lets a second link wait for the first, and forgets neither', async () => {
    isReady();
    open(vendorLink());
    const first = await click();
    open(vendorLink({ deeplink_url: 'performances/13' }));
    // A click that can't be counted must not stop its link: performances/12 still opens, and the
    // second link gets a request of its own.
    first.flush(null, { status: 500, statusText: '' });
    (await click()).flush({ id: 78 });
    const targets = followed().flatMap((action) => ('commands' in action ? [action.commands] : []));
    expect(targets).toEqual([['performances/12'], ['performances/13']]);
    expect(readNow(store, DeepLinkSelectors.selectDeepLinkData)).toBeUndefined();
  });

  it('follows a link also when the session goes on without an answer', () => {
    open({ '+non_branch_link': 'events/12' });
    store.dispatch(CookiesActions.setCookies({ cookies: {} }));
    store.dispatch(NavigationActions.introFinished());
    expect(followed()).toEqual([RouterActions.navigate(['events/12'])]);
  });

  it('leaves the region that the visitor has chosen since', () => {
    open({ '+non_branch_link': 'events/12?region=7' });
    const choice = RegionActions.set({ regionId: 1, userChangedRegion: true });
    // This choice falls between saving the link and following it, so region 7 is dropped while the
    // page still opens.
    store.dispatch(choice);
    isReady();
    expect(followed()).toEqual([choice, RouterActions.navigate(['events/12'])]);

    // Nothing stands before the question mark, so the path is empty and no page is set. Region 7
    // does apply now: the earlier choice doesn't bind a later link.
    open({ '+non_branch_link': '?region=7' });
    expect(followed().at(-1)).toEqual(RegionActions.set({ regionId: 7, userChangedRegion: false }));
  });

  it('follows a tapped message at once, logs nobody in, and tells the service what is not its own', () => {
    isReady();
    const marketing = TestBed.inject(MARKETING_PLUGIN) as BrowserMarketing;
    const clear = vi.spyOn(TestBed.inject(Overlays), 'clear');
    TestBed.inject(CleverTapProvider).onPushNotification({
      wzrk_dl: 'https://link.test/events/12?region=7&secureToken=T&clientToken=C&email=M',
      title: 'Tonight',
    });
    // With https as the scheme, link.test is the server and is cut off, which leaves events/12.
    // The tokens in the message lead to no tokenLogin.
    expect(followed()).toEqual([
      RegionActions.set({ regionId: 7, userChangedRegion: false }),
      RouterActions.navigate(['events/12']),
    ]);
    // A sheet would cover the page.
    expect(clear).toHaveBeenCalledOnce();
    expect(marketing.calls).toEqual([['recordEvent', 'OPENEDPUSH', { title: 'Tonight' }]]);
  });

  it('gives the service on the phone what its plugin would leave out, in texts', () => {
    const customData = { seats: 2, coupon: undefined };
    // eventId moves into customData as '7' and seats becomes '2', while revenue stays a number.
    // The undefined tax and coupon must not turn into texts.
    expect(toMetaData({ revenue: 40, tax: undefined, eventId: 7, customData })).toEqual({
      revenue: 40,
      customData: { eventId: '7', seats: '2' },
    });
  });

  it('lets a plain link choose page and region, and log nobody in', () => {
    isReady();
    // app is no web scheme, so events/12 is kept whole instead of losing its first part as a
    // server name.
    open({ '+non_branch_link': 'app://events/12?region=7&secureToken=T&token=T' });
    expect(followed()).toEqual([
      RegionActions.set({ regionId: 7, userChangedRegion: false }),
      RouterActions.navigate(['events/12']),
    ]);
  });

  it.each([
    ['', {}],
    [
      'xyz://events/12?a=b&c=d',
      { scheme: 'xyz', path: 'events/12', queryParams: { a: 'b', c: 'd' } },
    ],
    ['a?b?c', { path: 'a' }],
    ['a?x=1=2', { path: 'a', queryParams: { x: '1' } }],
    ['://a', { path: '://a' }],
    [
      'a?ref=https://x.test/?b=c&region=2',
      { path: 'a', queryParams: { ref: 'https', region: '2' } },
    ],
    [
      'xyz://a?region=2&ref=https://x.test/?b',
      {
        scheme: 'xyz',
        path: 'a',
        queryParams: { region: '2', ref: 'https' },
      },
    ],
  ])('reads "%s"', (link, parsed) => {
    // `a?b?c` splits into three parts and so gets no queryParams. An address inside a value
    // shrinks to its scheme, which keeps its own `?` and `=` out of the split: ref becomes https
    // and region is still 2.
    expect(parseDeepLink(link)).toEqual(parsed);
  });
});

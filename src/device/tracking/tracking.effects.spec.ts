/*
 * Checks the tracking effects from the dispatched action to the call on a plugin. The effects and
 * their providers run against browser versions of the three plugins, which list their calls, while
 * the event source and the configuration are replaced by simple values. A helper empties the
 * lists, dispatches one action, lets pending work finish and returns what each service heard.
 * Plugins and store are new for each test, but within a test consent and identity carry over from
 * one action to the next, so the order of the steps matters.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Action, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';
import { EVENT_SOURCE } from '../../core/ports/event-source';
import { AuthActions } from '../../store/actions/auth.actions';
import { EventsActions } from '../../store/actions/events.actions';
import { PackageReservationActions } from '../../store/actions/package-reservation.actions';
import { PaymentActions } from '../../store/actions/payment.actions';
import { ProfileActions } from '../../store/actions/profile.actions';
import { RatingActions } from '../../store/actions/rating.actions';
import { SearchActions } from '../../store/actions/search.actions';
import { SeatplanActions } from '../../store/actions/seatplan.actions';
import { PushSetting } from '../../store/model/account.enums';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { EventItem } from '../../store/model/event';
import { CookieResponse } from '../../store/model/session';
import { PrivacySettings, User } from '../../store/model/user';
import { startStore } from '../../testing/start-store';
import { APP_EVENTS_PLUGIN, BrowserAppEvents } from '../plugins/app-events.plugin';
import { BRANCH_PLUGIN, WebBranch } from '../plugins/branch.plugin';
import { BrowserMarketing, MARKETING_PLUGIN } from '../plugins/marketing.plugin';
import { CleverTapProvider } from './clever-tap.provider';
import { TrackingEffects } from './tracking.effects';

/**
 * This text has 41 characters, one more than the limit, so shortening it drops just the last
 * letter.
 */
const NAME = 'A name of forty signs and then still more';
/**
 * Evening 70 is selected and 71 is merely relevant, with different dates, so a test can tell which
 * of the two was reported.
 */
const EVENT = {
  id: 7,
  basicEventInfo: { id: 7, name: NAME, full: { src: 'https://x.test/images/abc.jpg' } },
  selectedPerformance: { id: '70', date: '2027-02-01T19:30:00+01:00' },
  relevantPerformances: [{ id: '71', date: '2027-02-02T19:30:00+01:00' }],
} as unknown as EventItem;

describe('tracking', () => {
  let store: Store;
  let marketing: BrowserMarketing;
  let links: WebBranch;
  let appEvents: BrowserAppEvents;

  beforeEach(() => {
    [marketing, links, appEvents] = [
      new BrowserMarketing(),
      new WebBranch(),
      new BrowserAppEvents(),
    ];
    TestBed.configureTestingModule({
      providers: [
        startStore(TrackingEffects),
        provideTranslateService(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal({ APP_CONFIG: {} }) },
        { provide: MARKETING_PLUGIN, useValue: marketing },
        { provide: BRANCH_PLUGIN, useValue: links },
        { provide: APP_EVENTS_PLUGIN, useValue: appEvents },
        { provide: EVENT_SOURCE, useValue: { fetchEvent$: () => of(EVENT) } },
      ],
    });
    store = TestBed.inject(Store);
  });

  const track = async (action: Action) => {
    // Empties the arrays in place, so the answer holds the calls of this one action. The arrays
    // returned are the same ones, which means that a later call of track also empties an earlier
    // result: check it first.
    for (const { calls } of [marketing, links, appEvents]) calls.length = 0;
    store.dispatch(action);
    // A timer fires after the queued promise steps, so chains of awaits in the effects are through
    // before the calls are read. Work that waits for a longer timer of its own would be missed.
    await new Promise((resolve) => setTimeout(resolve));
    return { marketing: marketing.calls, links: links.calls, appEvents: appEvents.calls };
  };

  it('names an evening, with short texts and without paths', async () => {
    const sent = await track(EventsActions.show({ eventItem: EVENT, performanceId: '71' }));
    // toEqual ignores keys whose value is undefined, so host, city and partner, which the event
    // lacks, need no mention here.
    const record = {
      eventId: 7,
      eventName: NAME.slice(0, 40),
      fullImage: 'abc.jpg',
      performanceId: '71',
      date: EVENT.relevantPerformances![0].date,
    };
    expect(sent.marketing).toEqual([['recordEvent', 'Show Event', record]]);
    expect(sent.links).toEqual([['sendEvent', 'Show Event', record]]);
    const [[, name, parameters]] = sent.appEvents;
    expect(name).toBe('fb_mobile_content_view');
    expect(parameters).toMatchObject({ fb_content_type: 'product', fb_content_id: 7 });
  });

  it('tells of a purchase what each service asks for', async () => {
    // Promotion 12 stands on the item and on its second seat, 7 on the first seat: three mentions,
    // but two ids to report.
    const paymentInfo = {
      eventInfo: EVENT,
      currency: 'EUR',
      reservation: {
        executedShoppingCartAmount: 40,
        executedCartTax: 3,
        reservationItems: [
          { promotionId: 12, seatReservations: [{ promotionId: 7 }, { promotionId: 12 }] },
        ],
      },
    };
    const { links, appEvents, marketing } = await track(
      PaymentActions.finished({ orderId: 5, paymentInfo: paymentInfo as never }),
    );
    // Follows the order of first mention: 12 from the item, then 7 from its first seat; the second
    // 12 is dropped.
    expect(marketing[0][2]).toMatchObject({ promotionId: '-12-,-7-', amount: 40, orderId: 5 });
    // The slice removes the method name and leaves the event name and its properties. The order id
    // is the text '5' here, while the marketing service gets the number.
    expect(links[0].slice(1)).toMatchObject([
      'PURCHASE',
      { revenue: 40, transactionID: '5', tax: 3 },
    ]);
    // The reservation has no promotion label, so the key itself has to be absent; a key with the
    // value undefined would fail this check.
    expect(links[0][2]).not.toHaveProperty('coupon');
    // The amount stands behind the properties as a separate argument, the value to sum.
    expect(appEvents[0]).toMatchObject([
      'logEvent',
      'fb_mobile_purchase',
      { fb_currency: 'EUR' },
      40,
    ]);
  });

  // Each of these actions has to leave all three lists empty. The search case relies on a new
  // store that holds no search term yet.
  it.each([
    ['no tickets', SeatplanActions.selectedTickets({ eventItems: [EVENT], ticketCount: 0 })],
    ['a search for nothing', SearchActions.unsuccessful()],
    [
      'an aborted payment without an address',
      PaymentActions.aborted({ orderProcessState: {} as never, url: '' }),
    ],
  ])('says nothing of %s', async (_, action) => {
    expect(await track(action)).toEqual({ marketing: [], links: [], appEvents: [] });
  });

  it('sends no query of an address', async () => {
    // Has a query as well as a fragment; everything from the question mark on has to go.
    const url = 'https://pay.test/done?token=secret#top';
    const { marketing } = await track(
      PaymentActions.aborted({ orderProcessState: {} as never, url }),
    );
    expect(marketing[0][2]).toMatchObject({ url: 'https://pay.test/done' });
  });

  // Nothing has put event 7 into the store, so the row has to wait for the event source, which
  // answers with EVENT.
  it('fetches the event of a rating when the store has none', async () => {
    const { marketing } = await track(
      RatingActions.addRatingSuccess({ rating: { rating: 4 } as never, eventId: 7 }),
    );
    expect(marketing[0]).toMatchObject(['recordEvent', 'Rate Event', { eventId: 7, rating: 4 }]);
  });

  it('has a name for each state of a package, and for none', async () => {
    const pkg = { id: 1, title: 'Five evenings' } as never;
    const names = [];
    // The name is read inside the loop, because the next round empties the list it comes from. A
    // null reservation is a case of its own with its own name.
    for (const reservation of [{ status: 'BROKEN', selectedItems: [] }, null]) {
      const action = { reservation: reservation as never, pkg };
      names.push((await track(PackageReservationActions.trackIsBookable(action))).marketing[0][1]);
    }
    expect(names).toEqual(['Package - Broken', 'Package - Continue To Payment']);
  });

  it('keeps quiet from the moment a visitor says no, also at a login that brings the no', async () => {
    const login = (allowTracking: boolean) =>
      AuthActions.persistLogin({ user: { id: 3, privacySettings: { allowTracking } } as never });
    const user = { privacySettings: { allowTracking: false } } as never;
    // The first no arrives with the answer to the cookie request, and the opt-out is all that the
    // marketing service hears.
    const opened = await track(AuthActions.requestCookiesSuccess({ user } as CookieResponse));
    expect(opened.marketing).toEqual([['setOptOut', true]]);
    // A login that repeats the no sets the opt-out again, but no profile and no identity may
    // follow it.
    const refused = await track(login(false));
    expect(refused.marketing).toEqual([['setOptOut', true]]);
    expect(refused.links).toEqual([['setTrackingDisabled', true]]);
    expect((await track(EventsActions.show({ eventItem: EVENT }))).marketing).toEqual([]);
    const privacySettings = { allowTracking: true } as never;
    // The yes comes through the settings this time. The login after it may set the identity, with
    // the number 3 turned into text.
    await track(ProfileActions.updateTrackingSettingsSuccess({ privacySettings }));
    expect((await track(login(true))).links).toContainEqual(['setIdentity', '3']);
  });

  it('keeps the marketing service offline until tracking or push messages are allowed', async () => {
    const provider = TestBed.inject(CleverTapProvider);
    // The platform is visible only during the synchronous part of init: the global is deleted
    // before anything behind a first await could run, so later steps and tests do not see it.
    window.Capacitor = { isNativePlatform: () => true, getPlatform: () => 'ios' };
    void provider.init();
    delete window.Capacitor;
    const privacy = (allowTracking: boolean) =>
      ProfileActions.updateTrackingSettingsSuccess({ privacySettings: { allowTracking } as never });
    const push = (pushSetting: PushSetting) =>
      ProfileActions.fetchDeviceSuccess({ device: { pushSetting } as never });
    // The steps build on one another. A refusal and an unknown push setting leave the service
    // offline; allowed push messages then bring it online although tracking is still refused.
    for (const [action, calls] of [
      [privacy(false), []],
      [push(PushSetting.Unknown), []],
      [push(PushSetting.Allowed), [['goOnline']]],
    ] as const)
      expect((await track(action)).marketing.filter(([call]) => call === 'goOnline')).toEqual(
        calls,
      );
  });

  it('has a profile for each visitor of a phone, and none for who says no', async () => {
    const login = async (id: number, allowTracking: boolean) => {
      const user = { id, privacySettings: { allowTracking } } as User;
      return (await track(AuthActions.persistLogin({ user }))).marketing;
    };
    const profileOf = (Identity: number) => expect.objectContaining({ Identity });
    // The order is part of the check: the login with the profile comes before the opt-out is
    // lifted.
    expect(await login(3, true)).toEqual([
      ['login', profileOf(3)],
      ['setOptOut', false],
    ]);
    // The same visitor again, so the existing profile is updated instead of a second login.
    expect(await login(3, true)).toContainEqual(['setProfile', profileOf(3)]);
    expect(await login(4, false)).toEqual([['setOptOut', true]]);
    // Goes to the provider directly and so past the flag in the effects: the provider itself has
    // to keep quiet. The list still shows the one call of the login before.
    await TestBed.inject(CleverTapProvider).updateProfile();
    expect(marketing.calls).toEqual([['setOptOut', true]]);
    const privacySettings = { allowTracking: true } as PrivacySettings;
    // Visitor 4 had no profile so far, so the later yes makes a login for 4, not an update of the
    // profile of 3.
    const agreed = await track(ProfileActions.updateTrackingSettingsSuccess({ privacySettings }));
    expect(agreed.marketing).toEqual([
      ['login', profileOf(4)],
      ['setOptOut', false],
    ]);
  });
});

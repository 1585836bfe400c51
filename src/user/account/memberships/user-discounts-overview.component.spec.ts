/*
 * Draws the section with a single offer in the store and reads back its name, its lines and its
 * button. show() fills the store in a fixed order, login, offers, own memberships, before it
 * creates the component, and returns a reader for the texts on the page. No translations are
 * loaded, so the page prints the keys, and these are what the tests compare. A table goes through
 * states, ends and renewals; the tests after it look at the empty section, the card and the way to
 * the sign-up.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { AuthActions } from '../../../store/actions/auth.actions';
import { SubscriptionActions } from '../../../store/actions/subscription.actions';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { SubscriptionMembershipState } from '../../../store/model/membership.enums';
import { Subscription, SubscriptionMembership } from '../../../store/model/subscription';
import { startStore } from '../../../testing/start-store';
import { UserDiscountsOverviewComponent } from './user-discounts-overview.component';

const { ACTIVE, INACTIVE, PENDING_MANUAL, REJECTED } = SubscriptionMembershipState;
/**
 * Far enough from today that the component's own clock falls between the two.
 */
const PAST = '2020-05-01T12:00:00Z';
const FUTURE = '2999-05-01T12:00:00Z';
const STATE = 'user.discounts.state.';
const VALID = 'finished-order.subscription.validity';
const SIGN_UP = 'subscription.signup.';

describe('a membership on the user page', () => {
  // The edition ends up as SALESCHANNEL, from which the component learns whether there is a card.
  async function show(
    subscription: Partial<Subscription>,
    membership?: SubscriptionMembership,
    edition = 'lmapp',
  ) {
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular(),
        provideRouter([]),
        startStore(),
        provideTranslateService(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal({ SALESCHANNEL: edition }) },
      ],
    });
    const store = TestBed.inject(Store);
    // showInProfile is set because filterSubscriptions drops an offer without it. A case may
    // override any of these values, as its own come last.
    const offer: Subscription = { id: 31, label: 'Friends', showInProfile: true, ...subscription };
    store.dispatch(AuthActions.persistLogin({ user: { id: 7, authenticated: true } }));
    store.dispatch(SubscriptionActions.fetchListSuccess({ subscriptions: [offer] }));
    if (membership) {
      // The membership hangs on a copy of the same offer, with the same id 31, and belongs to the
      // user 7 who was logged in above.
      const mine = [{ ...offer, subscriptionMembership: membership }];
      store.dispatch(SubscriptionActions.fetchMySuccess({ userId: 7, subscriptions: mine }));
    }
    const fixture = TestBed.createComponent(UserDiscountsOverviewComponent);
    await fixture.whenStable();
    const page: HTMLElement = fixture.nativeElement;
    const read = (selector: string) =>
      [...page.querySelectorAll(selector)].map(({ textContent }) => textContent?.trim());
    return { page, read };
  }

  // Each row gives the offer, the membership and the words expected from top to bottom. Renewal
  // after the end, for example: PAST isn't later than now, so the validity line is skipped and the
  // state is printed, followed by the line for renewableTo; with activationPossible the button
  // then says renew. PENDING_MANUAL and REJECTED differ in whether one can try again: the first
  // keeps the button for oneself, the second has none unless signUpOthers opens it for friends.
  it.each<[string, Partial<Subscription>, SubscriptionMembership | undefined, string[]]>([
    ['can be had', { activationPossible: true }, undefined, [`${SIGN_UP}register.self`]],
    ['holds', {}, { subscriptionState: ACTIVE, validUntil: FUTURE }, [VALID]],
    ['holds without an end', {}, { subscriptionState: ACTIVE }, [STATE + ACTIVE]],
    [
      'can be renewed before its end',
      { activationPossible: true },
      { subscriptionState: ACTIVE, renewable: true, validUntil: FUTURE },
      [VALID, `${SIGN_UP}renew.cta`],
    ],
    [
      'can be renewed after its end',
      { activationPossible: true },
      { subscriptionState: INACTIVE, renewable: true, validUntil: PAST, renewableTo: FUTURE },
      [STATE + INACTIVE, `${SIGN_UP}renewable-to.not-valid`, `${SIGN_UP}renew.cta`],
    ],
    [
      'is looked at by somebody, and can be tried again',
      { activationPossible: true },
      { subscriptionState: PENDING_MANUAL },
      [STATE + PENDING_MANUAL, `${SIGN_UP}register.self`],
    ],
    [
      'was refused',
      { activationPossible: true },
      { subscriptionState: REJECTED },
      [STATE + REJECTED],
    ],
    [
      'was refused, and may be had by friends',
      { activationPossible: true, signUpOthers: true },
      { subscriptionState: REJECTED },
      [STATE + REJECTED, `${SIGN_UP}register.other`],
    ],
  ])('%s', async (_, subscription, membership, words) => {
    const { read } = await show(subscription, membership);
    expect(read('h3')).toEqual(['Friends']);
    // One selector for both kinds of element keeps them in page order, and comparing the whole
    // list also shows that nothing else is printed.
    expect(read('p, ion-button')).toEqual(words);
  });

  it('is not there when nobody can have it', async () => {
    // A membership that is neither active nor open for activation doesn't pass
    // filterSubscriptions, though showInProfile is set.
    const { page } = await show({}, { subscriptionState: INACTIVE });
    expect(page.textContent).toBe('');
  });

  // The card takes the place of the name. visualizeSubscription and an active membership are the
  // same in both cases, so the edition alone makes the difference.
  it.each([
    ['lmapp', ['Friends'], 0],
    ['vrel', [], 1],
  ])('is a card in an edition that has one, else a name: %s', async (edition, names, cards) => {
    const membership = { subscriptionState: ACTIVE, validUntil: FUTURE };
    const { page, read } = await show({ visualizeSubscription: true }, membership, edition);
    expect(read('h3')).toEqual(names);
    expect(page.querySelectorAll('nv-subscription-visualisation-loader')).toHaveLength(cards);
  });

  it('opens the sign-up for a friend when one is a member', async () => {
    const { page } = await show(
      { activationPossible: true, signUpOthers: true },
      { subscriptionState: ACTIVE },
    );
    // The router here has no routes, so the navigation is replaced and just its arguments are
    // looked at.
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
    page.querySelector('ion-button')!.click();
    // An active member signs up somebody else, therefore addExternalUser has to be true.
    expect(navigate).toHaveBeenCalledWith(
      ['subscription-sign-up', 31],
      expect.objectContaining({ state: { addExternalUser: true } }),
    );
  });
});

/*
 * Declares the NgRx actions around subscriptions: loading the visitor's own and the whole list,
 * polling, subscribing, membership checks and sign-up. Both fetches come as a request with a
 * success and an error, and the requests carry no payload. Polling starts and stops with the same
 * pair of ids, so a stop can be matched to its start. A creator has no effect by itself: it builds
 * a plain object that has to be dispatched.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { createAction, props } from '@ngrx/store';
import { EventItem } from '../model/event';
import { Id } from '../model/key';
import { Subscription } from '../model/subscription';
import { User } from '../model/user';

/**
 * The string is the type by which reducers and effects tell actions apart, so each must stay
 * unique in the store. The errors differ: fetchMyError may come without a cause, fetchListError
 * must bring one, and subscribeError carries the subscription instead.
 */
export const SubscriptionActions = {
  fetchMy: createAction('[Subscription] Fetch My Subscriptions'),
  fetchMySuccess: createAction(
    '[Subscription] Fetch My Subscriptions Success',
    props<{ userId: Id; subscriptions: Subscription[] }>(),
  ),
  fetchMyError: createAction(
    '[Subscription] Fetch My Subscriptions Error',
    props<{ error?: HttpErrorResponse }>(),
  ),
  refreshMy: createAction('[Subscription] Refresh My Subscriptions'),
  fetchList: createAction('[Subscription] Fetch List'),
  fetchListSuccess: createAction(
    '[Subscription] Fetch List Success',
    props<{ subscriptions: Subscription[] }>(),
  ),
  fetchListError: createAction(
    '[Subscription] Fetch List Error',
    props<{ error: HttpErrorResponse }>(),
  ),
  startPolling: createAction(
    '[Subscription] Start Polling',
    props<{ subscriptionId: Id; userId: Id }>(),
  ),
  stopPolling: createAction(
    '[Subscription] Stop Polling',
    props<{ subscriptionId: Id; userId: Id }>(),
  ),
  subscribeSuccess: createAction(
    '[Subscription] Subscribe Success',
    props<{ subscription: Subscription }>(),
  ),
  subscribeError: createAction(
    '[Subscription] Subscribe Error',
    props<{ subscription: Subscription }>(),
  ),
  resetAfterSuccess: createAction('[Subscription] Reset After Subscribe Success'),
  checkMembershipState: createAction(
    '[Subscription] Check Membership State',
    props<{ subscriptionId: Id; userId: Id }>(),
  ),
  checkMembershipStateSuccess: createAction(
    '[Subscription] Check Membership State Success',
    props<{ userId: Id; subscription: Subscription; isAuthUser: boolean }>(),
  ),
  checkRuvoLegacySubscription: createAction(
    '[Subscription] Check Ruvo Legacy Subscription',
    props<{ eventItem?: EventItem; userId: Id; fromSignUp?: boolean }>(),
  ),
  signUpUser: createAction(
    '[Subscription] Sign Up User',
    props<{ subscription: Subscription; user?: User }>(),
  ),
};

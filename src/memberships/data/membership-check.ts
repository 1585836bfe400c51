import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { Action } from '@ngrx/store';
import { catchError, finalize, from, mergeMap, Observable, of } from 'rxjs';
import { ErrorActions } from '../../store/actions/error.actions';
import { SubscriptionActions } from '../../store/actions/subscription.actions';
import { ErrorContext } from '../../store/model/api-error';
import { Id, isSameId, toKey } from '../../store/model/key';
import { SubscriptionMembershipState } from '../../store/model/membership.enums';
import { Subscription } from '../../store/model/subscription';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { RootState } from '../../store/state/root.state';
import { SubscriptionProvider } from './subscription.provider';

/** Whose membership in what. */
export interface Pair {
  subscriptionId: Id;
  userId: Id;
}

/** A busy server needs longer than the second between two checks; a silent one is asked anew. */
const PATIENCE = 10_000;

const { ACTIVE, PENDING } = SubscriptionMembershipState;

/** Asks how a membership stands, and tells everybody what has become of it. */
@Injectable({ providedIn: 'root' })
export class MembershipCheck {
  private readonly subscriptionProvider = inject(SubscriptionProvider);
  private readonly userId = inject<Store<RootState>>(Store).selectSignal(
    AuthSelectors.selectUserId,
  );
  private unanswered?: { key: string; since: number };

  /** Otherwise each check would cancel the one before it, and none would ever be answered. */
  isUnderWay(pair: Pair): boolean {
    const { key, since } = this.unanswered ?? {};
    return key === keyOf(pair) && Date.now() - since! < PATIENCE;
  }

  /** What was asked before a new request for a membership knows nothing of it. */
  forget(): void {
    this.unanswered = undefined;
  }

  run$({ subscriptionId, userId }: Pair): Observable<Action> {
    const unanswered = { key: keyOf({ subscriptionId, userId }), since: Date.now() };
    this.unanswered = unanswered;
    return this.subscriptionProvider
      .checkSubscriptionMembershipStatus$(subscriptionId, userId)
      .pipe(
        mergeMap((subscription: Subscription | null) =>
          from(subscription ? this.follow({ subscriptionId, userId }, subscription) : []),
        ),
        catchError((error: unknown) =>
          of(
            ErrorActions.presentErrorAlert({ error, context: ErrorContext.SUBSCRIPTION }),
            SubscriptionActions.stopPolling({ subscriptionId, userId }),
          ),
        ),
        finalize(() => {
          if (this.unanswered === unanswered) this.unanswered = undefined;
        }),
      );
  }

  /** The order counts: screens see the new membership before they hear that the wait is over. */
  private follow(pair: Pair, subscription: Subscription): Action[] {
    const { subscriptionMembership: membership, requestAmountExhausted } = subscription;
    const isAuthUser = isSameId(this.userId(), pair.userId);
    const news: Action[] = [
      SubscriptionActions.checkMembershipStateSuccess({
        userId: pair.userId,
        subscription,
        isAuthUser,
      }),
    ];
    if (!isSameId(subscription.id, pair.subscriptionId) || !membership) return news;
    const { subscriptionState, failReason } = membership;
    const isPending = subscriptionState === PENDING;
    if (!isPending || requestAmountExhausted) news.push(SubscriptionActions.stopPolling(pair));
    if (subscriptionState === ACTIVE)
      news.push(SubscriptionActions.subscribeSuccess({ subscription }));
    else if (!isPending && failReason)
      news.push(SubscriptionActions.subscribeError({ subscription }));
    return news;
  }
}

const keyOf = ({ subscriptionId, userId }: Pair): string =>
  `${toKey(subscriptionId)}/${toKey(userId)}`;

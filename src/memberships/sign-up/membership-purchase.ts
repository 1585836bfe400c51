/*
 * Takes a visitor from a wanted membership to its checkout, and says as an Outcome how that ended.
 * The visitor's own memberships are looked up first: whoever lacks the one on sale goes to
 * reserve, which dispatches the purchase flow and waits for the action that answers it, while
 * others go straight to the final page. Exceptions end in the one dialog of start, whereas a
 * reported error comes back as a plain outcome.
 */
import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { firstValueFrom, map, merge, Observable } from 'rxjs';
import { Overlays } from '../../core/overlay/overlays';
import { PaymentActions } from '../../store/actions/payment.actions';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { isDataMissing } from '../../store/model/api-error';
import { EventItem } from '../../store/model/event';
import { Id } from '../../store/model/key';
import { checkSubscriptions } from '../data/membership-rules';
import { SubscriptionProvider } from '../data/subscription.provider';

/** "asks": a form for missing data has opened, and leads to the checkout when it is filled in. */
type Outcome = 'goes on' | 'asks' | 'has failed' | 'was left';

/** Leads who may become a member to the payment of what an event sells. */
@Injectable({ providedIn: 'root' })
export class MembershipPurchase {
  private readonly store = inject(Store);
  private readonly actions$ = inject(Actions);
  private readonly navController = inject(NavController);
  private readonly overlays = inject(Overlays);
  private readonly subscriptionProvider = inject(SubscriptionProvider);

  /** When it fails the visitor has been told, unless the event sells no membership at all. */
  async start(event: EventItem, left$: Observable<unknown>): Promise<Outcome> {
    const sold = event.additionalEventInfo?.addSubscriptionAction?.subscription;
    if (!sold) return 'has failed';
    try {
      // Whichever comes first counts. A visitor who leaves yields undefined, which differs from an
      // empty list: having no memberships is still an answer.
      const mine = await firstValueFrom(
        merge(this.subscriptionProvider.fetchMySubscriptions$(), left$.pipe(map(() => undefined))),
      );
      if (!mine) return 'was left';
      // The await matters: without it a rejection from reserve would pass by the catch below, and
      // no dialog would appear.
      if (!checkSubscriptions([sold], mine).userHasRequiredSubscriptions)
        return await this.reserve(Number(event.id), event.selectedPerformance?.id);
      const welcome = ['finishedorder-subscription', event.id];
      await this.navController.navigateForward(welcome, { replaceUrl: true });
      return 'goes on';
    } catch {
      const subHeader = 'subscription.signup.purchase-failed';
      const buttons = [{ text: 'Ok', role: 'cancel' }];
      const { role } = await this.overlays.ask({ subHeader, buttons });
      return role ? 'has failed' : 'was left';
    }
  }

  private reserve(eventId: number, performanceId?: Id): Promise<Outcome> {
    // Thrown before there is a promise, but still inside the try of start, so it ends in the same
    // dialog as a missing paymentInfo.
    if (!performanceId) throw new Error('Nobody says what is to be paid');
    // Listens before the dispatch below, because actions$ does not repeat what has passed: an
    // answer given at once would be lost. The first of the three kinds of action settles the
    // promise and ends the listening.
    const outcome = firstValueFrom(
      merge(
        this.actions$.pipe(
          ofType(PaymentActions.isBookableSuccess),
          map(({ paymentInfo }): Outcome => {
            if (!paymentInfo) throw new Error('There is nothing to pay');
            return 'goes on';
          }),
        ),
        // Whoever reports it also tells the visitor.
        this.actions$.pipe(
          ofType(PaymentActions.isBookableError),
          map(({ error }) => (isDataMissing(error) ? 'asks' : 'has failed')),
        ),
        this.actions$.pipe(
          ofType(PaymentActions.clearPaymentInfo),
          map((): Outcome => 'was left'),
        ),
      ),
    );
    this.store.dispatch(
      PerformanceReservationActions.startSimplePurchaseFlow({
        eventId,
        performanceId,
        redirectUrl: ['payment', 'checkout', eventId, performanceId],
        navigationOptions: { replaceUrl: true },
      }),
    );
    return outcome;
  }
}

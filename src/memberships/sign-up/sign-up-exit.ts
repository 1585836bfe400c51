import { Location } from '@angular/common';
import { inject, Injectable, signal } from '@angular/core';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { NavController } from '@ionic/angular/nav-controller';
import { Store } from '@ngrx/store';
import { Subject } from 'rxjs';
import { forgetState } from '../../core/navigation/forget-state';
import { INITIAL_HREF } from '../../core/navigation/initial-href';
import { QuotaActions } from '../../store/actions/quota.actions';
import { SubscriptionMembershipState } from '../../store/model/membership.enums';
import { RootState } from '../../store/state/root.state';
import { stopCheckout } from '../data/stop-checkout';
import { MembershipPurchase } from './membership-purchase';
import { readArrival } from './sign-up-arrival';

/** Where a sign-up leads when it is over: on to the payment, or back to where it was needed. */
@Injectable()
export class SignUpExit {
  readonly arrival = readArrival();
  /** The event whose checkout comes next. */
  readonly purchase = signal(this.arrival.purchaseableThroughEvent);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly location = inject(Location);
  private readonly navController = inject(NavController);
  private readonly routerOutlet = inject(IonRouterOutlet, { optional: true });
  private readonly membershipPurchase = inject(MembershipPurchase);
  readonly left$ = new Subject<void>();
  /** What was decided while the visitor was elsewhere, or on the way there. */
  late?: SubscriptionMembershipState;
  private isLeaving = false;

  /** A second tap, or a result that comes again, must not take a further page away. */
  async dismiss(state?: SubscriptionMembershipState): Promise<void> {
    if (this.isLeaving) return;
    this.isLeaving = true;
    try {
      await this.leave(state === SubscriptionMembershipState.ACTIVE);
    } finally {
      this.isLeaving = false;
    }
  }

  stopWaiting(): void {
    this.left$.next();
    stopCheckout(this.store);
  }

  async close(pages = 1): Promise<void> {
    const outlet = this.canGoBack ? this.routerOutlet : undefined;
    // A tab keeps its pages to itself: from above it, one page is as far back as it goes.
    const isGone = (await outlet?.pop(pages)) || (pages > 1 && (await outlet?.pop(1)));
    if (!isGone) await this.navController.navigateBack(`/${INITIAL_HREF}`);
  }

  private async leave(isActive: boolean): Promise<void> {
    const event = this.purchase();
    if (isActive && event) {
      const outcome = await this.membershipPurchase.start(event, this.left$);
      if (outcome === 'was left') this.late = SubscriptionMembershipState.ACTIVE;
      if (outcome === 'was left' || outcome === 'goes on') return;
      // From now on the page shows the result, and closes as any other.
      this.purchase.set(undefined);
      forgetState(this.location, 'purchaseableThroughEvent');
      if (outcome === 'asks') return;
    } else if (isActive) this.selectQuota();
    await this.close(this.arrival.numberOfPagesToPop);
  }

  private selectQuota(): void {
    const { quotaId, eventId, performanceId, allRequiredSubscriptionsActive } = this.arrival;
    if (allRequiredSubscriptionsActive && quotaId && eventId && performanceId && this.canGoBack)
      this.store.dispatch(QuotaActions.select({ eventId, performanceId, quotaId }));
  }

  private get canGoBack(): boolean {
    return !!this.routerOutlet?.canGoBack();
  }
}

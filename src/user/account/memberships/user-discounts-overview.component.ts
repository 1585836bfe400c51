/*
 * Turns the subscriptions of the store into the entries of the section, and leads from an entry to
 * its sign-up. Each one becomes a view model, has to pass the filter for what may be seen here,
 * and is then given its lines and its button by toEntry. Loading runs apart from that: the
 * constructor dispatches a fetch, and the result comes back through the store's signal, which
 * makes the entries compute again.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { combineLatest, filter } from 'rxjs';
import {
  hasMembershipCard,
  SubscriptionVisualisationLoaderComponent,
} from '../../../memberships/card/subscription-visualisation-loader.component';
import { getSignUpRoute } from '../../../memberships/data/membership-rules';
import { SubscriptionActions } from '../../../store/actions/subscription.actions';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { SubscriptionViewModel, toSubscriptionViewModel } from '../../../store/model/subscription';
import { AuthSelectors } from '../../../store/selectors/auth.selectors';
import { CookiesSelectors } from '../../../store/selectors/cookies.selectors';
import { SubscriptionsSelectors } from '../../../store/selectors/subscriptions.selectors';
import { RootState } from '../../../store/state/root.state';
import { filterSubscriptions, isForOthers, toEntry } from './membership-entry';

/** What the user is a member of, and could be. */
@Component({
  selector: 'nv-user-discounts-overview',
  templateUrl: './user-discounts-overview.component.html',
  styleUrls: ['../section.scss', './user-discounts-overview.component.scss'],
  imports: [IonButton, IonItem, IonList, SubscriptionVisualisationLoaderComponent, TranslatePipe],
  host: { '[class.is-empty]': '!entries().length' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserDiscountsOverviewComponent {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  /**
   * Read once, while the component is created; a later change of the configuration doesn't reach
   * it.
   */
  private readonly hasCard = hasMembershipCard(inject(SALESCHANNEL_CONFIG)().SALESCHANNEL);
  /**
   * One moment for all entries: a renewable membership is valid if its validUntil lies after it.
   * It stays the same as long as the component lives.
   */
  private readonly now = Date.now();
  private readonly subscriptions = this.store.selectSignal(
    SubscriptionsSelectors.selectAvailableAndSubscribed,
  );
  protected readonly user = this.store.selectSignal(AuthSelectors.selectUser);
  /**
   * valueSeq() drops the keys of the collection and toArray() makes a plain array of it, which is
   * what filterSubscriptions takes.
   */
  protected readonly entries = computed(() =>
    filterSubscriptions(this.subscriptions().valueSeq().map(toSubscriptionViewModel).toArray()).map(
      (subscription) => toEntry(subscription, this.now, this.hasCard),
    ),
  );

  /**
   * Nothing is fetched before cookiesInitialized is true. From then on each change of the login
   * fetches again: a visitor causes one fetch on arrival and a second one by logging in.
   */
  constructor() {
    // Who logs in, or out, is offered something else.
    combineLatest([
      this.store.select(CookiesSelectors.cookiesInitialized),
      this.store.select(AuthSelectors.authenticated),
    ])
      .pipe(
        filter(([hasSession]) => hasSession),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.store.dispatch(SubscriptionActions.fetchList()));
  }

  /**
   * The flag travels in the navigation's state and not in the address. It is false without a
   * membership, and true for an active member or one who can't try again.
   */
  protected signUp(subscription: SubscriptionViewModel): void {
    void this.router.navigate(getSignUpRoute(subscription), {
      relativeTo: this.route,
      state: { addExternalUser: isForOthers(subscription) },
    });
  }
}

/*
 * Shows the event behind a new membership and the date until which it is valid. Both are read as
 * signals from the store, while the constructor asks for the visitor's subscriptions. The back
 * button of the device is taken over while the page lives, and goBack chooses a target outside the
 * purchase. Leaving the page releases the button and clears the payment information.
 */
import { ChangeDetectionStrategy, Component, computed, inject, OnDestroy } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { RouterService } from '../../core/navigation/router.service';
import { PaymentActions } from '../../store/actions/payment.actions';
import { SubscriptionActions } from '../../store/actions/subscription.actions';
import { parseInZone } from '../../store/format/date';
import { EventItemsSelectors } from '../../store/selectors/event-items.selectors';
import { SubscriptionsSelectors } from '../../store/selectors/subscriptions.selectors';
import { follow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { BackgroundDirective } from '../../ui/directives/background.directive';
import { ForwardArrowComponent } from '../../ui/forward-arrow/forward-arrow.component';
import { ImageComponent } from '../../ui/image/image.component';

/** Screens of a purchase: the way back from its end leads past them. */
const PURCHASE = /^\/(?:cart|payment|reservation|package-reservation)\b/;

/** Welcomes a new member. */
@Component({
  selector: 'nv-finished-order-subscription',
  templateUrl: './finished-order-subscription.page.html',
  styleUrl: './finished-order-subscription.page.scss',
  imports: [
    BackgroundDirective,
    ForwardArrowComponent,
    ImageComponent,
    IonButton,
    IonContent,
    TranslatePipe,
  ],
  // An iPhone would pull it back to the screens of a purchase that is over.
  host: { '(touchstart)': '$event.stopPropagation()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class FinishedOrderSubscriptionPage implements OnDestroy {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly navController = inject(NavController);
  private readonly routerService = inject(RouterService);
  /**
   * Read once from the snapshot, and needed by the selector below, so this field has to stay above
   * eventItem.
   */
  private readonly eventId = Number(inject(ActivatedRoute).snapshot.paramMap.get('eventId'));
  /**
   * Has to be released in ngOnDestroy, or goBack would still answer the button on later pages.
   */
  private readonly backButton = inject(Platform).backButton.subscribeWithPriority(
    10,
    () => void this.goBack(),
  );
  protected readonly eventItem = this.store.selectSignal(
    EventItemsSelectors.selectEventItem(this.eventId),
  );
  /**
   * The subscription is named by the event, which may not be in the store yet. The selector is
   * therefore built inside a function that reads eventItem(), not once and for all when the field
   * is set up.
   */
  private readonly membership = follow(this.store, () => {
    const { addSubscriptionAction } = this.eventItem()?.additionalEventInfo ?? {};
    return SubscriptionsSelectors.selectMyActiveSubscription(
      addSubscriptionAction?.subscription?.id ?? '',
    );
  });
  /**
   * Undefined as long as there is no membership or no date; otherwise a date without a time.
   */
  protected readonly validUntil = computed(() => {
    const date = this.membership()?.subscriptionMembership?.validUntil;
    return date && parseInZone(date).toFormat('DDD');
  });

  constructor() {
    // The membership above reads only what the store holds, so the subscriptions are asked for as
    // the page opens.
    this.store.dispatch(SubscriptionActions.fetchMy());
  }

  ngOnDestroy(): void {
    this.backButton.unsubscribe();
    this.store.dispatch(PaymentActions.clearPaymentInfo());
  }

  /**
   * The last page is used only if there is one, it is no screen of a purchase and the navigation
   * to it succeeds; otherwise the current tab opens. From /cart/5 the way leads to the tab, while
   * /cartoon would pass, as the pattern wants a whole word. The order of the conditions matters,
   * since the last one already navigates. Both ways replace the URL, so this page does not stay
   * behind in the browser history.
   */
  protected async goBack(): Promise<void> {
    const { previousUrl, currentTab } = this.routerService;
    const isOpen =
      previousUrl &&
      !PURCHASE.test(previousUrl) &&
      (await this.navController.navigateForward(previousUrl, { replaceUrl: true }));
    if (!isOpen)
      await this.navController.navigateForward(['app', currentTab], { replaceUrl: true });
  }
}

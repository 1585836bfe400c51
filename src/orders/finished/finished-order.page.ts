import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, OnDestroy } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { catchError, EMPTY, from } from 'rxjs';
import { RouterService } from '../../core/navigation/router.service';
import { EVENT_SHARE } from '../../core/ports/event-share';
import { InAppReviewService } from '../../device/review/in-app-review.service';
import { ContributionService } from '../../memberships/contributions/contribution.service';
import { OrdersActions } from '../../store/actions/orders.actions';
import { PaymentActions } from '../../store/actions/payment.actions';
import { SafeHtmlPipe } from '../../store/format/safe-html.pipe';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { EPerformanceComponents } from '../../store/model/event.enums';
import { ContributionOptionType } from '../../store/model/membership.enums';
import { bringsTickets } from '../../store/model/payment';
import { ETicketWalletType } from '../../store/model/payment.enums';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { EventItemsSelectors } from '../../store/selectors/event-items.selectors';
import { PaymentSelectors } from '../../store/selectors/payment.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { FooterComponent } from '../../ui/footer/footer.component';
import { NewTickets } from '../data/new-tickets';
import { TrueTicketButtonComponent } from '../external/true-ticket-button.component';

const MORE_INFO = 'finished-order.more-info';

/** The end of the purchase: thanks, what happens next, and the way on. */
@Component({
  selector: 'nv-finished-order',
  templateUrl: './finished-order.page.html',
  styleUrl: './finished-order.page.scss',
  imports: [
    FooterComponent,
    IonContent,
    IonFooter,
    NgComponentOutlet,
    SafeHtmlPipe,
    TranslatePipe,
    TrueTicketButtonComponent,
  ],
  // An iPhone would pull it back to the screens of a purchase that is over.
  host: { '(touchstart)': '$event.stopPropagation()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class FinishedOrderPage implements OnDestroy {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly navController = inject(NavController);
  private readonly routerService = inject(RouterService);
  private readonly translate = inject(TranslateService);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  private readonly query = inject(ActivatedRoute).snapshot.queryParamMap;
  private readonly backButton = inject(Platform).backButton.subscribeWithPriority(10, () =>
    this.continueBrowsing(),
  );
  private readonly contributionOptionIds = this.query.getAll('contributionOptionIds').map(Number);

  protected readonly appName = this.saleschannelConfig().AppName;
  protected readonly email = this.store.selectSignal(AuthSelectors.selectUserEmail);
  protected readonly eventItem = this.store.selectSignal(
    EventItemsSelectors.selectEventItem(Number(this.query.get('eventId'))),
  );
  protected readonly contributionOption = toSignal(this.fetchContributionOption$());
  protected readonly EventShare = toSignal(
    from(inject(EVENT_SHARE, { optional: true })?.() ?? Promise.resolve(undefined)),
  );

  private readonly paid = readNow(this.store, PaymentSelectors.selectPaymentInfo);
  private readonly hasTickets = !this.paid || bringsTickets(this.paid);
  protected readonly tellsWhere =
    this.hasTickets && this.translate.instant(MORE_INFO) !== MORE_INFO;
  protected readonly isInOtherWallet = computed(
    () =>
      this.saleschannelConfig().APP_CONFIG.externalTicketWallet?.type ===
      ETicketWalletType.TrueTicket,
  );
  protected readonly sharedEvent = computed(() => {
    const event = this.eventItem();
    const { hiddenComponents } = event?.basicEventInfo ?? {};
    return hiddenComponents?.includes(EPerformanceComponents.SHARE) ? undefined : event;
  });
  /** "A, B and C" when the donation makes a member. */
  protected readonly memberships = computed(() => {
    const { type, subscriptions = [] } = this.contributionOption() ?? {};
    if (type !== ContributionOptionType.Membership) return '';
    const labels = subscriptions.map(({ label }) => label);
    const last = labels
      .splice(-2)
      .join(` ${this.translate.instant('finished-order.contribution.and')} `);
    return [...labels, last].join(', ');
  });

  constructor() {
    this.store.dispatch(OrdersActions.fetchCurrent());
    if (this.hasTickets) inject(NewTickets).announce();
    void inject(InAppReviewService).showRating();
  }

  ngOnDestroy(): void {
    this.backButton.unsubscribe();
    this.store.dispatch(PaymentActions.clearPaymentInfo());
  }

  protected continueBrowsing(): void {
    this.leave('app', this.routerService.currentTab);
  }

  protected showTickets(): void {
    const { tabs } = this.saleschannelConfig().APP_CONFIG;
    const hasTab = Object.values(tabs).some(({ tab }) => tab === 'my-events');
    this.leave('app', ...(hasTab ? ['my-events'] : ['user', 'order-overview']));
  }

  /** Everything above the tabs goes, the paid cart among it. */
  private leave(...target: string[]): void {
    void this.navController.navigateForward(target, { replaceUrl: true });
  }

  private fetchContributionOption$() {
    const [contributionOptionId] = this.contributionOptionIds;
    return contributionOptionId
      ? inject(ContributionService)
          .getContributionOption$({ contributionOptionId })
          .pipe(catchError(() => EMPTY))
      : EMPTY;
  }
}

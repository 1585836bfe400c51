/*
 * Puts the user page together from its sections and starts the loading that belongs to a visit.
 * Ionic calls ionViewWillEnter whenever the page is about to be shown, also when it returns
 * without being created anew, and there the memberships and donations are asked for. A login on
 * the open page brings no such call, so the constructor listens for it and loads the donations
 * itself. UserStore is provided by this component and lives as long as the page, while the login
 * is read from the shared store.
 */
import { ChangeDetectionStrategy, Component, computed, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { NavController } from '@ionic/angular/nav-controller';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { filter, skip } from 'rxjs';
import { TicketAccess } from '../../orders/data/ticket-access';
import { SubscriptionActions } from '../../store/actions/subscription.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { RootState } from '../../store/state/root.state';
import { BackgroundDirective } from '../../ui/directives/background.directive';
import { DynamicHeaderDirective } from '../../ui/directives/dynamic-header.directive';
import { TabbarHeaderComponent } from '../../ui/tabbar-header/tabbar-header.component';
import { UserProfileOverviewComponent } from '../profile/user-profile-overview.component';
import { UserNotificationsOverviewComponent } from '../settings/user-notifications-overview.component';
import { UserPaymentOverviewComponent } from './cards/user-payment-overview.component';
import { UserContributionOverviewComponent } from './donations/user-contribution-overview.component';
import { UserLegalOverviewComponent } from './help/user-legal-overview.component';
import { UserAccountOverviewComponent } from './logout/user-account-overview.component';
import { UserDiscountsOverviewComponent } from './memberships/user-discounts-overview.component';
import { UserTicketsOverviewComponent } from './tickets/user-tickets-overview.component';
import { UserStore } from './user.store';
import { UserVoucherCreditOverviewComponent } from './vouchers/user-voucher-credit-overview.component';

/** The first screen of the user tab: who one is here, what one has, and every setting. */
@Component({
  selector: 'nv-page-user',
  templateUrl: './user.page.html',
  styleUrl: './user.page.scss',
  imports: [
    BackgroundDirective,
    DynamicHeaderDirective,
    IonContent,
    IonHeader,
    TabbarHeaderComponent,
    TranslatePipe,
    UserAccountOverviewComponent,
    UserContributionOverviewComponent,
    UserDiscountsOverviewComponent,
    UserLegalOverviewComponent,
    UserNotificationsOverviewComponent,
    UserPaymentOverviewComponent,
    UserProfileOverviewComponent,
    UserTicketsOverviewComponent,
    UserVoucherCreditOverviewComponent,
  ],
  providers: [UserStore],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class UserPagePage {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly userStore = inject(UserStore);
  private readonly navController = inject(NavController);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  /**
   * Taken once, when the page is created, and falls back to German if no language is set yet. It
   * is used for the paths of the logos.
   */
  private readonly language = inject(TranslateService).getCurrentLang() ?? 'de';
  protected readonly element = inject<ElementRef<HTMLElement>>(ElementRef);
  protected readonly areTicketsOpen = inject(TicketAccess).isOpen;
  protected readonly isLoggedIn = this.store.selectSignal(AuthSelectors.authenticated);
  protected readonly contributions = this.userStore.contributions;
  /**
   * Follows the configuration signal. APP_CONFIG itself has to be there, as its fields are read
   * without a check.
   */
  protected readonly appConfig = computed(() => this.saleschannelConfig().APP_CONFIG);
  protected readonly version = computed(() => this.saleschannelConfig().VERSION);
  /**
   * Without fundedByLogos the list is empty. Since replace() is given a string and not a pattern,
   * it swaps just the first placeholder in a path.
   */
  protected readonly logos = computed(() =>
    (this.appConfig().fundedByLogos ?? []).map((path) => path.replace('<locale>', this.language)),
  );

  /**
   * toObservable() gives the present value first, and skip(1) drops it because entering the page
   * loads the donations anyway. Of the later changes the filter keeps the logins: a visitor's
   * false is skipped, the true that follows loads, and the false of a logout does nothing. Both
   * toObservable() and takeUntilDestroyed() need the injection context, which the constructor
   * offers.
   */
  constructor() {
    // Whoever logs in here stays on the page.
    toObservable(this.isLoggedIn)
      .pipe(skip(1), filter(Boolean), takeUntilDestroyed())
      .subscribe(() => this.userStore.loadContributions());
  }

  /**
   * Ionic finds this method by its name, so it can't be renamed. It runs for visitors too and
   * makes no check of the login itself; the page's test expects that no donations are requested
   * for them.
   */
  ionViewWillEnter(): void {
    this.store.dispatch(SubscriptionActions.fetchMy());
    this.userStore.loadContributions();
  }

  /**
   * Does nothing in an edition without onboarding. navigateRoot makes the intro the new root
   * instead of laying it over this page, so there is no step back to here.
   */
  protected openIntro(): void {
    if (this.appConfig().onboarding) void this.navController.navigateRoot('/intro');
  }
}

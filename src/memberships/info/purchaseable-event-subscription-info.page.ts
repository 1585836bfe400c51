/*
 * Shows a membership that is sold through an event and leads the visitor to the next step. A new
 * purchaseableEventId makes the page fetch the event, and the store's answer feeds eventItem, from
 * which the button's label is worked out. A tap doesn't rely on what is shown: it makes sure of
 * the login, fetches the memberships afresh and then goes to payment, to a choice of memberships
 * or to a sign-up. Label and tap share the same helpers, so both follow the same rules.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  signal,
  untracked,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { NavController } from '@ionic/angular/nav-controller';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { arrowForward } from 'ionicons/icons';
import { ROLLBAR } from '../../device/plugins/error-reporter.plugin';
import { LoginService } from '../../session/login/login.service';
import { EventsActions } from '../../store/actions/events.actions';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { SubscriptionActions } from '../../store/actions/subscription.actions';
import { SafeHtmlPipe } from '../../store/format/safe-html.pipe';
import { Values } from '../../store/format/values';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { EventItem } from '../../store/model/event';
import { PerformanceRequest } from '../../store/model/event-query';
import { Id, isSameId } from '../../store/model/key';
import { requiredSubscriptions } from '../../store/model/performance';
import { Subscription } from '../../store/model/subscription';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { EventItemsSelectors } from '../../store/selectors/event-items.selectors';
import { SubscriptionsSelectors } from '../../store/selectors/subscriptions.selectors';
import { follow, readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { BackButtonComponent } from '../../ui/back-button/back-button.component';
import { BackgroundDirective } from '../../ui/directives/background.directive';
import { FailedNoteComponent } from '../../ui/failed-note/failed-note.component';
import { FreshMemberships } from '../data/fresh-memberships';
import { checkSubscriptions, getSignUpRoute, isRenewable } from '../data/membership-rules';
import { SubscriptionProvider } from '../data/subscription.provider';
import { InfoPageExit } from './info-page-exit';
import { isBusy } from './is-busy';

const PURCHASE = 'subscription.signup.purchase.';

/** A membership that is sold like a ticket: what it offers, and the one next thing to do. */
@Component({
  selector: 'nv-subscription-info',
  templateUrl: './purchaseable-event-subscription-info.page.html',
  styleUrl: './subscription-info.page.scss',
  imports: [
    BackButtonComponent,
    BackgroundDirective,
    FailedNoteComponent,
    IonButton,
    IonButtons,
    IonContent,
    IonHeader,
    IonIcon,
    IonSpinner,
    IonTitle,
    IonToolbar,
    SafeHtmlPipe,
    TranslatePipe,
  ],
  providers: [InfoPageExit],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class PurchaseableEventSubscriptionInfoPage {
  readonly purchaseableEventId = input<Id>();
  private readonly store = inject<Store<RootState>>(Store);
  private readonly loginService = inject(LoginService);
  private readonly memberships = inject(FreshMemberships);
  private readonly subscriptionProvider = inject(SubscriptionProvider);
  private readonly navController = inject(NavController);
  private readonly rollbar = inject(ROLLBAR);
  private readonly salesChannel = inject(SALESCHANNEL_CONFIG)().SALESCHANNEL;
  /**
   * Provided by the component itself, so each page instance has its own and ending the wait here
   * doesn't touch another page.
   */
  protected readonly exit = inject(InfoPageExit);
  protected readonly hasFailed = signal(false);
  /**
   * Set once this event's own request has succeeded. It lets an event without eventDetails
   * through, which would otherwise leave the page without a button for good.
   */
  private readonly hasLoaded = signal(false);
  private readonly authenticated = this.store.selectSignal(AuthSelectors.authenticated);
  /**
   * What the store holds for display. A tap decides by the list it has just fetched instead.
   */
  private readonly mine = this.store.selectSignal(SubscriptionsSelectors.selectMySubscriptions);
  protected readonly isFetching = this.store.selectSignal(isBusy);
  private readonly knownEvent = follow(this.store, () =>
    EventItemsSelectors.selectEventItem(this.purchaseableEventId() ?? ''),
  );
  /** What a list has brought lacks the details, and doesn't say which memberships are required. */
  protected readonly eventItem = computed(() => {
    const event = this.knownEvent();
    return this.hasLoaded() || event?.eventDetails ? event : undefined;
  });

  /** What a tap does now: a key, or the membership's own words. */
  protected readonly label = computed<{ text: string; params?: object }>(() => {
    // The order matters: a guest is asked to log in before anything else, and the conditions are
    // looked at only when the event is complete.
    if (!this.authenticated()) return { text: 'button.login' };
    const event = this.eventItem();
    if (!event) return { text: '' };
    const required = requiredBy(event);
    // With 'OR' one of the required memberships is enough, so holding 3 satisfies a choice of 2
    // and 3. An empty list is satisfied too, which is why required has a first entry further down.
    if (checkSubscriptions(required, this.mine(), 'OR').userHasRequiredSubscriptions) {
      const { isActive, canRenew } = this.look(event, this.mine());
      // Comes before isActive, because a membership in its renewal window is still active and
      // would otherwise be labelled as such.
      if (canRenew) return { text: `${PURCHASE}renew` };
      return { text: PURCHASE + (isActive ? 'active' : 'buynow') };
    }
    const [{ ctaLabel, label }] = required;
    if (required.length > 1) return { text: 'button.register' };
    return ctaLabel
      ? { text: ctaLabel }
      : { text: 'subscription.info.register', params: { subscription: label } };
  });

  constructor() {
    addIcons({ arrowForward });
    // Runs again when the id changes. untracked keeps signals that are read during the load from
    // triggering it as well.
    effect(() => {
      if (this.purchaseableEventId()) untracked(() => this.load());
    });
    // takeUntilDestroyed has no argument here and so needs the injection context of the
    // constructor.
    const answers$ = inject(Actions).pipe(takeUntilDestroyed());
    // The actions are shared by the whole app, so answers for other events have to be sorted out.
    // isSameId also matches the input '720' with an event's 720, which === wouldn't.
    answers$.pipe(ofType(EventsActions.fetchSuccess)).subscribe(({ eventItem }) => {
      if (isSameId(eventItem.id, this.purchaseableEventId())) this.hasLoaded.set(true);
    });
    answers$.pipe(ofType(EventsActions.fetchError)).subscribe(({ eventId }) => {
      if (isSameId(eventId, this.purchaseableEventId())) this.hasFailed.set(true);
    });
  }

  /**
   * Ionic keeps pages alive and calls this on every entry, so memberships gained on another page
   * show up on return. Guests have none to fetch.
   */
  ionViewWillEnter(): void {
    this.exit.enter();
    if (readNow(this.store, AuthSelectors.authenticated))
      this.store.dispatch(SubscriptionActions.fetchMy());
  }

  /**
   * Ends the waiting before the transition starts, so an answer that comes during it can't open
   * another page.
   */
  ionViewWillLeave(): void {
    this.exit.stopWaiting();
  }

  ionViewDidLeave(): void {
    this.exit.leave();
  }

  /**
   * Clears the failure first, so that a new try doesn't start with the note of the last one.
   */
  protected load(): void {
    this.hasFailed.set(false);
    const queryData = new PerformanceRequest(this.salesChannel);
    queryData.eventId = this.purchaseableEventId();
    queryData.setDefaultForSinglePerformance();
    this.store.dispatch(EventsActions.fetch({ queryData }));
  }

  /**
   * Takes the visitor one step on. Everything that can take time comes first, and the event is
   * read after it, so the decision rests on the latest state.
   */
  protected async checkSubscriptionsAndRoute(): Promise<void> {
    const isLoggedIn =
      readNow(this.store, AuthSelectors.authenticated) ||
      (await this.loginService.loginWithModal());
    // A declined login gives false here and sends no request.
    const mine = isLoggedIn && (await this.memberships.fetch(this.exit.left$));
    // Stops when there is no answer to go by. An empty list is truthy, so a visitor without
    // memberships goes on.
    if (!mine) return;
    const event = this.eventItem();
    if (!event) {
      this.rollbar.warning('Subscription Info - Trying to register without event loaded');
      return;
    }
    const required = requiredBy(event);
    // Mirrors the label: fulfilled conditions lead to payment, several open ones to a choice, a
    // single one to its sign-up. required[0] exists there, since an empty list counts as
    // fulfilled. The event travels along in the state.
    if (checkSubscriptions(required, mine, 'OR').userHasRequiredSubscriptions)
      await this.continueToPayment(event, mine);
    else if (required.length > 1) await this.subscriptionProvider.showSubscriptionOptions(required);
    else
      await this.navController.navigateForward(['/', ...getSignUpRoute(required[0])], {
        state: { purchaseableThroughEvent: event, preventSignUpOthers: true },
      });
  }

  private async continueToPayment(event: EventItem, mine: Subscription[]): Promise<void> {
    const { own, isActive, canRenew } = this.look(event, mine);
    // Paying again would bring nothing while a membership runs and can't be renewed, for example
    // when its window closed yesterday. One that isn't held, or can be renewed, goes on to the
    // purchase.
    if (own && isActive && !canRenew) {
      const close = () => this.exit.close();
      await this.subscriptionProvider.showAlreadyActiveAndNotRenewableAlert(own, close);
      return;
    }
    // The event id becomes a number, '720' turning into 720, while the performance id is passed on
    // as it is. Both also form the path of the checkout.
    const [eventId, performanceId] = [Number(event.id), event.selectedPerformance?.id ?? ''];
    this.store.dispatch(
      PerformanceReservationActions.startSimplePurchaseFlow({
        eventId,
        performanceId,
        navigationOptions: { replaceUrl: true },
        redirectUrl: ['payment', 'checkout', eventId, performanceId],
      }),
    );
  }

  /** The visitor's own copy of what the event sells. */
  private look({ additionalEventInfo }: EventItem, mine: Values<Subscription>) {
    const sold = additionalEventInfo?.addSubscriptionAction?.subscription;
    // An event that names no membership counts as neither active nor renewable, so it can simply
    // be bought.
    if (!sold) return { own: undefined, isActive: false, canRenew: false };
    const { addedSubscriptionOnUser: own, isRenewable: canRenew } = isRenewable(mine, sold);
    const { userHasRequiredSubscriptions: isActive } = checkSubscriptions([sold], mine);
    return { own, isActive, canRenew };
  }
}

/**
 * Without a selected performance nothing is required. A constant below the class is fine, as it is
 * first read when an instance works out its label or handles a tap.
 */
const requiredBy = ({ selectedPerformance }: EventItem): Subscription[] =>
  selectedPerformance ? requiredSubscriptions(selectedPerformance) : [];

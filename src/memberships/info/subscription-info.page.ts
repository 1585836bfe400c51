/*
 * Shows the memberships that another one requires as steps and leads the visitor through them. A
 * new subscriptionId loads the house's list, and entering the page loads the visitor's own
 * memberships after a login; the steps are worked out from both. A tap fetches the visitor's
 * memberships again, finds out whether another step remains and hands that to the sign-up page,
 * together with the evening to be booked. Whoever declines the login on entry is led off the page.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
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
import { arrowForward, checkmarkCircleOutline, syncOutline } from 'ionicons/icons';
import { LinkService } from '../../core/navigation/link.service';
import { LoginService } from '../../session/login/login.service';
import { SubscriptionActions } from '../../store/actions/subscription.actions';
import { SafeHtmlPipe } from '../../store/format/safe-html.pipe';
import { Id } from '../../store/model/key';
import { Subscription } from '../../store/model/subscription';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { SubscriptionsSelectors } from '../../store/selectors/subscriptions.selectors';
import { follow, readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { BackButtonComponent } from '../../ui/back-button/back-button.component';
import { BackgroundDirective } from '../../ui/directives/background.directive';
import { DynamicHeaderDirective } from '../../ui/directives/dynamic-header.directive';
import { FailedNoteComponent } from '../../ui/failed-note/failed-note.component';
import { FreshMemberships } from '../data/fresh-memberships';
import { getSignUpRoute } from '../data/membership-rules';
import { InfoPageExit } from './info-page-exit';
import { isBusy } from './is-busy';
import {
  requiredSubscriptionsWithHigherPriority,
  requiredSubscriptionsWithLowerPriority,
} from './pending-steps';

/** A membership that needs others first: each is a step, and they are taken in their order. */
@Component({
  selector: 'nv-subscription-info',
  templateUrl: './subscription-info.page.html',
  styleUrl: './subscription-info.page.scss',
  imports: [
    BackButtonComponent,
    BackgroundDirective,
    DynamicHeaderDirective,
    FailedNoteComponent,
    IonButton,
    IonButtons,
    IonContent,
    IonHeader,
    IonIcon,
    IonSpinner,
    IonTitle,
    IonToolbar,
    NgTemplateOutlet,
    SafeHtmlPipe,
    TranslatePipe,
  ],
  providers: [InfoPageExit],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class SubscriptionInfoPage {
  readonly subscriptionId = input<Id>();
  /** The evening that the visitor wants to book, and the quota that the membership opens there. */
  readonly quotaId = input<Id>();
  /**
   * This and performanceId aren't used for the steps; they are passed on to the sign-up.
   */
  readonly eventId = input<Id>();
  readonly performanceId = input<Id>();
  private readonly store = inject<Store<RootState>>(Store);
  private readonly loginService = inject(LoginService);
  private readonly memberships = inject(FreshMemberships);
  private readonly navController = inject(NavController);
  private readonly links = inject(LinkService);
  protected readonly exit = inject(InfoPageExit);
  protected readonly page = inject<ElementRef<HTMLElement>>(ElementRef);
  /** A membership that is not there by now won't come: the list has failed, or lacks it. */
  protected readonly isAnswered = signal(false);
  private readonly mine = this.store.selectSignal(SubscriptionsSelectors.selectMySubscriptions);
  protected readonly isFetching = this.store.selectSignal(isBusy);
  protected readonly subscription = follow(this.store, () =>
    SubscriptionsSelectors.selectSubscription(this.subscriptionId() ?? ''),
  );

  /**
   * Follows both lists, so a step changes as soon as either is updated. It is empty until the
   * membership is known. The steps keep the order in which they were delivered; their priority
   * decides only which of them is blocked.
   */
  protected readonly steps = computed(() => {
    const required = this.subscription()?.requiredSubscriptions;
    // A step that can be done neither in the app nor through a link would leave the visitor
    // nothing to tap.
    return (required ?? [])
      .filter(
        ({ activationPossible, externalSignUpLink }) => activationPossible || externalSignUpLink,
      )
      .map((step) => {
        // The map's keys are text, so a numeric id would find nothing without String.
        const own = this.mine().get(String(step.id));
        const isActive = !!own?.isActive;
        // An active membership that can be renewed isn't done, as there is still something to do
        // about it.
        const isDone = isActive && !own?.subscriptionMembership?.renewable;
        // Gets the unfiltered list, since the check itself passes over what can't be activated in
        // the app. With priorities 2 and none, the second step is blocked while the first is open.
        const isBlocked = requiredSubscriptionsWithHigherPriority(step, required, this.mine());
        return { step, isActive, isDone, isBlocked };
      });
  });

  constructor() {
    addIcons({ arrowForward, checkmarkCircleOutline, syncOutline });
    effect(() => {
      if (this.subscriptionId()) untracked(() => this.load());
    });
    // Success and failure both count as an answer. If the subscription is still undefined then, as
    // with id 9 in a list that holds only 1, the page can say so instead of waiting on.
    inject(Actions)
      .pipe(
        ofType(SubscriptionActions.fetchListSuccess, SubscriptionActions.fetchListError),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.isAnswered.set(true));
  }

  ionViewWillEnter(): void {
    this.exit.enter();
  }

  /**
   * Waits for the end of the transition, since this may open the login modal, which should lie
   * over a page that is already in place.
   */
  ionViewDidEnter(): void {
    void this.fetchSubscriptionsAndInitialize();
  }

  ionViewWillLeave(): void {
    this.exit.stopWaiting();
  }

  ionViewDidLeave(): void {
    this.exit.leave();
  }

  /**
   * Takes the old answer back before asking again, so the failure note makes way while the new
   * request runs.
   */
  protected load(): void {
    this.isAnswered.set(false);
    this.store.dispatch(SubscriptionActions.fetchList());
  }

  protected refreshMySubscriptions(): void {
    this.store.dispatch(SubscriptionActions.refreshMy());
  }

  protected openExternalLink(address?: string): void {
    void this.links.open(address);
  }

  /**
   * Checks the login and the memberships anew, as both may have changed since the page was drawn.
   */
  protected async checkSubscriptionAndRoute(step: Subscription): Promise<void> {
    if (!(await this.isLoggedIn())) return;
    const mine = await this.memberships.fetch(this.exit.left$);
    // Nothing is opened without an answer. An empty list passes, and then every step that can be
    // activated counts as open.
    if (!mine) return;
    const { contributionOptionId, signUpOthers } = step;
    // A contribution option has its own page and takes precedence over the sign-up. It gets no
    // state, so nothing about the remaining steps is passed on.
    if (contributionOptionId) {
      await this.navController.navigateForward(['/contribution-option', contributionOptionId]);
      return;
    }
    const steps = this.subscription()?.requiredSubscriptions;
    // Decides by the list just fetched, not by the one on display. From a step with priority 2 and
    // an open one without priority after it, one page is popped; from the last step it is two.
    const isMoreToDo = requiredSubscriptionsWithLowerPriority(step, steps, mine);
    // The ids are converted only when they are set, because Number(undefined) would hand over NaN.
    await this.navController.navigateForward(['/', ...getSignUpRoute(step)], {
      state: {
        allRequiredSubscriptionsActive: !isMoreToDo,
        // Back to the next step, or past this page.
        numberOfPagesToPop: isMoreToDo ? 1 : 2,
        preventSignUpOthers: !signUpOthers,
        quotaId: this.quotaId() && Number(this.quotaId()),
        eventId: this.eventId() && Number(this.eventId()),
        performanceId: this.performanceId(),
      },
    });
  }

  /**
   * The steps depend on what the visitor holds, so the page closes when the login is declined.
   */
  private async fetchSubscriptionsAndInitialize(): Promise<void> {
    if (await this.isLoggedIn()) this.store.dispatch(SubscriptionActions.fetchMy());
    else this.exit.close();
  }

  /**
   * The modal opens only if the store knows of no login; its outcome is then the answer.
   */
  private async isLoggedIn(): Promise<boolean> {
    return readNow(this.store, AuthSelectors.authenticated) || this.loginService.loginWithModal();
  }
}

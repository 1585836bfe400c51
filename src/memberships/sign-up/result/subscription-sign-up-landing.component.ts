/*
 * Shows how a requested membership stands and lets the visitor act on it. The store holds the
 * subscription and whether it is being polled; local signals add whether a first answer may still
 * come and whether one has come, and describeOutcome turns all this into what the page shows.
 * Navigation is left to the parent, which hears of each choice by an output. The parent also has
 * to see to the first check, as nothing here asks the server on arrival.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  inject,
  input,
  output,
  signal,
  untracked,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { finalize } from 'rxjs';
import { SubscriptionActions } from '../../../store/actions/subscription.actions';
import { KnownKeyPipe } from '../../../store/format/known-key.pipe';
import { SafeHtmlPipe } from '../../../store/format/safe-html.pipe';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { isSameId } from '../../../store/model/key';
import { SubscriptionMembershipState } from '../../../store/model/membership.enums';
import { User } from '../../../store/model/user';
import { SubscriptionsSelectors } from '../../../store/selectors/subscriptions.selectors';
import { follow } from '../../../store/state/access';
import { RootState } from '../../../store/state/root.state';
import { SubscriptionProvider } from '../../data/subscription.provider';
import { describeOutcome } from './outcome';

/** A first answer that takes longer will not come. */
const PATIENCE = 10_000;

/** What has become of a request for a membership, as the server tells it from second to second. */
@Component({
  selector: 'nv-subscription-sign-up-landing',
  templateUrl: './subscription-sign-up-landing.component.html',
  styleUrl: './subscription-sign-up-landing.component.scss',
  imports: [IonButton, IonSpinner, KnownKeyPipe, SafeHtmlPipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SubscriptionSignUpLandingComponent {
  readonly subscriptionId = input.required<number>();
  readonly user = input.required<User>();
  readonly isAuthUser = input(false);
  readonly preventSignUpOthers = input(false);
  /** A purchase follows, so a granted membership needs no word of its own. */
  readonly directlyRouteToPurchaseableEvent = input(false);
  readonly nvDismiss = output<{ subscriptionMembershipState?: SubscriptionMembershipState }>();
  readonly nvCancel = output();
  readonly nvTryAgain = output();
  readonly nvAddExternalUser = output();

  private readonly store = inject<Store<RootState>>(Store);
  private readonly subscriptionProvider = inject(SubscriptionProvider);
  private readonly translate = inject(TranslateService);
  private readonly destroyRef = inject(DestroyRef);
  protected readonly appName = inject(SALESCHANNEL_CONFIG)().AppName;
  /**
   * A new user object with the same id keeps the old pair, so user 4 loaded again for subscription
   * 3 restarts no timer. The effects below rely on that, and the last one compares pairs by
   * identity.
   */
  private readonly pair = computed(
    () => ({ subscriptionId: this.subscriptionId(), userId: this.user().id }),
    { equal: (a, b) => a.subscriptionId === b.subscriptionId && a.userId === b.userId },
  );
  protected readonly subscription = follow(this.store, () => {
    const { subscriptionId, userId } = this.pair();
    return SubscriptionsSelectors.selectOtherUserSubscription(userId, subscriptionId);
  });
  private readonly isPolling = follow(this.store, () => {
    const { subscriptionId, userId } = this.pair();
    return SubscriptionsSelectors.subscriptionIsPolling(subscriptionId, userId);
  });
  private readonly isPatient = signal(true);
  private readonly isAnswered = signal(false);
  protected readonly isTrying = signal(false);
  protected readonly outcome = computed(() =>
    describeOutcome(this.subscription(), {
      isPolling: this.isPolling(),
      isPatient: this.isPatient(),
      isAnswered: this.isAnswered(),
      goesOn: this.directlyRouteToPurchaseableEvent(),
    }),
  );
  protected readonly offersOthers = computed(
    () => !!this.subscription()?.signUpOthers && !this.preventSignUpOthers(),
  );

  constructor() {
    // Reading the pair ties the effect to it: another subscription or user starts the wait afresh,
    // and the cleanup keeps the old timer from ending the new wait. After 10,000 ms without
    // polling, an answer or a membership, the outcome turns from 'waiting' to 'unknown'.
    effect((onCleanup) => {
      this.pair();
      this.isPatient.set(true);
      this.isAnswered.set(false);
      const timer = setTimeout(() => this.isPatient.set(false), PATIENCE);
      onCleanup(() => clearTimeout(timer));
    });
    // A failed check ends the wait, too.
    const actions$ = inject(Actions);
    actions$
      .pipe(ofType(SubscriptionActions.stopPolling), takeUntilDestroyed())
      .subscribe(() => this.isPatient.set(false));
    actions$
      .pipe(ofType(SubscriptionActions.checkMembershipStateSuccess), takeUntilDestroyed())
      .subscribe(({ subscription, userId }) => {
        // Answers for other pairs may pass through the same stream. They must not make this one
        // look answered, which without a membership would show 'none'.
        const pair = this.pair();
        if (subscription.id === pair.subscriptionId && isSameId(userId, pair.userId))
          this.isAnswered.set(true);
      });
    // A boolean in between keeps the effect below from running whenever the subscription is
    // replaced by an equally active one.
    const isGranted = computed(
      () => this.directlyRouteToPurchaseableEvent() && !!this.subscription()?.isActive,
    );
    // The pair that has been dismissed, kept so that a grant which goes and returns emits once.
    // Another pair is another object and may dismiss again.
    let dismissed: object | undefined;
    effect(() => {
      const pair = this.pair();
      if (!isGranted() || dismissed === pair) return;
      dismissed = pair;
      untracked(() => this.dismiss(SubscriptionMembershipState.ACTIVE));
    });
  }

  protected dismiss(subscriptionMembershipState?: SubscriptionMembershipState): void {
    this.nvDismiss.emit({ subscriptionMembershipState });
  }

  protected cancel(): void {
    // Polling is a matter of the store, so an action ends it before the parent hears of the
    // cancelling.
    this.store.dispatch(SubscriptionActions.stopPolling(this.pair()));
    this.nvCancel.emit();
  }

  /** The staff may have decided in the meantime. */
  protected tryAgain(): void {
    if (this.isTrying()) return;
    this.isTrying.set(true);
    const { subscriptionId, userId } = this.pair();
    // The finalize frees the button on success, on error and when the component goes. The
    // destroyRef is passed because this runs outside of an injection context, unlike the
    // constructor.
    this.subscriptionProvider
      .checkSubscriptionMembershipStatus$(subscriptionId, userId)
      .pipe(
        finalize(() => this.isTrying.set(false)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        next: (subscription) => {
          const state = subscription?.subscriptionMembership?.subscriptionState;
          // Anything but ACTIVE, a missing subscription included, lets the parent begin a new try.
          // ACTIVE goes into the store instead, and the outcome shown here follows from there.
          if (state !== SubscriptionMembershipState.ACTIVE) return this.nvTryAgain.emit();
          const isAuthUser = this.isAuthUser();
          this.store.dispatch(
            SubscriptionActions.checkMembershipStateSuccess({ userId, subscription, isAuthUser }),
          );
        },
        // Everything stays as it was, the button too.
        error: () => undefined,
      });
  }

  /** Begins to look again, after a check has failed. */
  protected lookAgain(): void {
    // Leaves isPatient as it is: describeOutcome looks at the polling before it, so that is enough
    // to bring back 'waiting'.
    this.store.dispatch(SubscriptionActions.startPolling(this.pair()));
  }

  /** Some houses have nothing more to say. */
  protected hasText(key: string): boolean {
    // TranslateService gives back the key itself when it finds no text for it.
    return this.translate.instant(key) !== key;
  }
}

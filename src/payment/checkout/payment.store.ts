/*
 * Holds the state of one checkout: the ids from the route, signals selected from the global store,
 * and the progress of donation changes. A change goes into a single slot, and one running loop
 * empties that slot by sending requests one after another. When the slot stays empty, the loop
 * writes the last accepted cart to the global store and sets the loading state. PaymentService
 * receives the promise of that loop, so that an order can wait for it.
 */
import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { Store } from '@ngrx/store';
import { firstValueFrom, timeout } from 'rxjs';
import { ErrorProvider } from '../../core/errors/error.provider';
import { ANSWER_TIMEOUT } from '../../core/server/answer-timeout';
import { isRefusal } from '../../core/server/refusal';
import { ContributionService } from '../../memberships/contributions/contribution.service';
import { PaymentActions } from '../../store/actions/payment.actions';
import { ErrorContext, isApiError } from '../../store/model/api-error';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { LoadingState } from '../../store/model/content.enums';
import { ContributionOption } from '../../store/model/contribution';
import { isSameId } from '../../store/model/key';
import { CartReservation, toCartReservation } from '../../store/model/payment-cart';
import { CreditsSelectors } from '../../store/selectors/credits.selectors';
import { PaymentSelectors } from '../../store/selectors/payment.selectors';
import { PricesSelectors } from '../../store/selectors/prices.selectors';
import { PromotionSelectors } from '../../store/selectors/promotion.selectors';
import { QuotaSelectors } from '../../store/selectors/quota.selectors';
import { RootState } from '../../store/state/root.state';
import { PaymentService } from '../data/payment.service';

/**
 * In milliseconds. The wait starts anew when another amount has arrived in the meantime.
 */
const TYPING_TIME = 500;

interface ContributionChange {
  /** Null while a free amount is still to be typed. */
  selectedAmount: number | null;
  contributionOption: ContributionOption;
  /** It goes out once the visitor pauses: "1" may be on the way to "15". */
  isTyped?: boolean;
}

/** What one checkout is about. A donation has neither event nor performance. */
@Injectable()
export class PaymentStore {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly paymentService = inject(PaymentService);
  private readonly contributionService = inject(ContributionService);
  private readonly errorProvider = inject(ErrorProvider);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  private readonly destroyRef = inject(DestroyRef);
  /**
   * Room for one change: a newer one replaces an older one that has not been sent. It is empty
   * while the request for the latest change is under way.
   */
  private nextChange?: ContributionChange;
  /**
   * Must stand above the fields that use it, as fields are initialised in order. It is a snapshot,
   * so the ids and the selectors built from them stay the same for the life of this instance.
   */
  private readonly params = inject(ActivatedRoute).snapshot.paramMap;
  /**
   * Without the parameter this is 0, since Number(null) is 0, whereas performanceId stays null.
   */
  readonly eventId = Number(this.params.get('eventId'));
  readonly performanceId = this.params.get('performanceId');

  readonly paymentInfo = this.store.selectSignal(PaymentSelectors.selectPaymentInfo);
  readonly paymentInfoFetching = this.store.selectSignal(PaymentSelectors.isFetching);
  readonly paymentMethod = this.store.selectSignal(PaymentSelectors.selectPaymentMethod);
  readonly payableWithCredits = this.store.selectSignal(PaymentSelectors.payableWithCredits);
  readonly selectedCredits = this.store.selectSignal(CreditsSelectors.selectSelectedCredits);
  readonly promotions = this.store.selectSignal(
    PromotionSelectors.selectPromotionsForPerformance(this.performanceId ?? ''),
  );
  readonly prices = this.store.selectSignal(
    PricesSelectors.selectPricesForPerformance(this.performanceId ?? ''),
  );
  readonly quotas = this.store.selectSignal(
    QuotaSelectors.selectQuotasPerPerformance(this.performanceId ?? ''),
  );
  readonly loadingState = signal<LoadingState | { errorMsg?: string }>(LoadingState.INIT);
  readonly loading = computed(() => this.loadingState() === LoadingState.LOADING);
  /** Nobody knows whether the last change is in the cart. */
  readonly isChangeUnheard = signal(false);
  /**
   * Undefined before there is payment info and when the cart holds no item for the offered option.
   */
  readonly existingContribution = computed(() => {
    const { contributionOption, reservation } = this.paymentInfo() ?? {};
    return reservation?.contributionItems?.find((item) =>
      isSameId(item.contributionOptionId, contributionOption?.id),
    );
  });
  /**
   * The comparison is strict, so missing payment info does not count as nothing to pay.
   */
  readonly nothingToPay = computed(
    () =>
      this.payableWithCredits() || this.paymentInfo()?.reservation.executedShoppingCartAmount === 0,
  );

  /** Amounts that are picked quickly go out one by one, so that the newest is the last. */
  updateContribution(change: ContributionChange): void {
    // Stored before the check, because a running loop picks it up from here. If 10 is under way
    // and 0 and then 20 are picked, the loop finds 20 next.
    this.nextChange = change;
    // sendChanges() sets LOADING before its first await, so a second call in the same tick finds
    // loading() true and starts no second loop.
    if (!this.loading()) this.paymentService.waitFor(this.sendChanges());
  }

  /** False: the cart is not as the visitor wants it. */
  private async sendChanges(): Promise<boolean> {
    this.loadingState.set(LoadingState.LOADING);
    this.isChangeUnheard.set(false);
    let reservation: CartReservation | undefined;
    let failure: { error: unknown } | undefined;
    // The outcome is that of the last request: a later success clears an earlier failure. A
    // reservation accepted earlier survives a later failure. If 10 is accepted and 20 fails, the
    // cart with 10 is stored and the result is false.
    while (this.nextChange && !this.destroyRef.destroyed) {
      const change = this.nextChange;
      if (change.isTyped) await new Promise((resolve) => setTimeout(resolve, TYPING_TIME));
      // Compares objects, not amounts, so typing the same amount again also restarts the wait.
      // After continue, the loop condition decides whether another round follows.
      if (change !== this.nextChange || this.destroyRef.destroyed) continue;
      // Emptied before the request goes out. Doing it afterwards would drop a change that came in
      // during the request.
      this.nextChange = undefined;
      try {
        // Without the timeout, a request that gets no answer would keep the checkout loading and
        // the order waiting.
        const answer = await firstValueFrom(this.request$(change).pipe(timeout(ANSWER_TIMEOUT)));
        reservation = answer && toCartReservation(answer);
        failure = undefined;
      } catch (error) {
        failure = { error };
      }
    }
    // The next checkout has another cart.
    if (this.destroyRef.destroyed) return false;
    // Comes before the loading state ends, so that nobody sees a finished change with the old
    // total.
    if (reservation) this.store.dispatch(PaymentActions.updateReservation({ reservation }));
    if (!failure) {
      this.loadingState.set(LoadingState.LOADED);
      return true;
    }
    const { error } = failure;
    // An object instead of LOADING makes loading() false again, so the visitor can try once more.
    this.loadingState.set({
      errorMsg: isApiError(error) ? error.error.errorStatusLabel : undefined,
    });
    // A refusal is an answer, so the state of the cart is known. After a timeout, for example, the
    // server may still have taken the change.
    this.isChangeUnheard.set(!isRefusal(error));
    void this.errorProvider.presentErrorAlert(error, ErrorContext.CONTRIBUTION);
    return false;
  }

  /**
   * Both 0 and null lead to removal, any other amount to an addition.
   */
  private request$({ selectedAmount, contributionOption }: ContributionChange) {
    return selectedAmount
      ? this.contributionService.addContribution$({
          contributionOptionId: contributionOption.id,
          amount: selectedAmount,
          salesChannelKey: this.saleschannelConfig().SALESCHANNEL,
        })
      : this.contributionService.removeContributions$();
  }
}

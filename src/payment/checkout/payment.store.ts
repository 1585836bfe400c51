import { computed, inject, Injectable } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { Store } from '@ngrx/store';
import { CreditsSelectors } from '../../store/selectors/credits.selectors';
import { PaymentSelectors } from '../../store/selectors/payment.selectors';
import { PricesSelectors } from '../../store/selectors/prices.selectors';
import { PromotionSelectors } from '../../store/selectors/promotion.selectors';
import { QuotaSelectors } from '../../store/selectors/quota.selectors';
import { RootState } from '../../store/state/root.state';

/** What one checkout is about. A donation has neither event nor performance. */
@Injectable()
export class PaymentStore {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly params = inject(ActivatedRoute).snapshot.paramMap;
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
  readonly nothingToPay = computed(
    () =>
      this.payableWithCredits() || this.paymentInfo()?.reservation.executedShoppingCartAmount === 0,
  );
}

import { createSelector } from '@ngrx/store';
import { PaymentSelectors } from '../../store/selectors/payment.selectors';
import { SubscriptionsSelectors } from '../../store/selectors/subscriptions.selectors';

/** What a tap would do is not known yet, or is being done. */
export const isBusy = createSelector(
  SubscriptionsSelectors.isFetching,
  PaymentSelectors.isFetching,
  (isLoading, isPaying) => isLoading || isPaying,
);

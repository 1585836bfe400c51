import { createSelector } from '@ngrx/store';
import { remainingAfterCredits } from '../model/credit';
import { TargetPlatform } from '../model/payment.enums';
import { RootState } from '../state/root.state';
import { CreditsSelectors } from './credits.selectors';
import { memoizeByJson } from './memoize-by-json';

const selectPaymentState = (state: RootState) => state.payment;
const selectPaymentInfo = createSelector(selectPaymentState, ({ paymentInfo }) => paymentInfo);

export const PaymentSelectors = {
  selectPaymentState,
  selectPaymentInfo,
  isFetching: createSelector(selectPaymentState, ({ fetching }) => fetching),
  selectPaymentMethod: createSelector(selectPaymentState, ({ paymentMethod }) => paymentMethod),
  selectSelectedCreditCard: createSelector(
    selectPaymentState,
    ({ selectedCreditCard }) => selectedCreditCard,
  ),
  selectOnPaymentPage: createSelector(selectPaymentInfo, (paymentInfo) => !!paymentInfo),
  payableWithCredits: createSelector(
    selectPaymentInfo,
    CreditsSelectors.selectSelectedCredits,
    (paymentInfo, credits) =>
      !!paymentInfo &&
      !credits.isEmpty() &&
      remainingAfterCredits(paymentInfo.reservation, credits.values()) <= 0,
  ),
  selectPaymentProcessingTypes: memoizeByJson((target?: TargetPlatform) =>
    createSelector(selectPaymentInfo, (paymentInfo) =>
      target
        ? paymentInfo?.paymentProcessingTypes.filter(
            // Left empty, it stands for every platform; an option without the field, for none.
            (option) =>
              'platform' in option &&
              (!option.platform || [TargetPlatform.All, target].includes(option.platform)),
          )
        : paymentInfo?.paymentProcessingTypes,
    ),
  ),
};

import { Store } from '@ngrx/store';
import { PaymentActions } from '../../store/actions/payment.actions';
import { PaymentSelectors } from '../../store/selectors/payment.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';

/** For a page that is left: the checkout must not open over the one that comes next. */
export function stopCheckout(store: Store<RootState>): void {
  if (readNow(store, PaymentSelectors.isFetching))
    store.dispatch(PaymentActions.clearPaymentInfo());
}

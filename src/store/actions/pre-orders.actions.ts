import { createAction, props } from '@ngrx/store';
import { PreOrder, PreOrderList } from '../model/pre-order';

export const PreOrdersActions = {
  initPreOrders: createAction('[PreOrders Page] Init'),
  loadPreOrdersSuccess: createAction(
    '[PreOrders/API] Load PreOrders Success',
    props<{ preOrderListResponse: PreOrderList }>(),
  ),
  createPreOrderSuccess: createAction(
    '[PreOrders/API] Create PreOrder Success',
    props<{ preOrder: PreOrder }>(),
  ),
  deletePreOrderSuccess: createAction(
    '[PreOrders/API] Delete PreOrder Success',
    props<{ preOrder: PreOrder }>(),
  ),
  addAutoPaymentSuccess: createAction(
    '[PreOrders/API] Add Auto Payment Success',
    props<{ preOrder: PreOrder }>(),
  ),
  removeAutoPaymentSuccess: createAction(
    '[PreOrders/API] Remove Auto Payment Success',
    props<{ preOrder: PreOrder }>(),
  ),
  showPreOrderList: createAction('[Tracking] Show PreOrder List'),
  showPreOrderCart: createAction('[Tracking] Show PreOrder Cart', props<{ preOrder: PreOrder }>()),
  showPreOrderConfirmation: createAction(
    '[Tracking] Show PreOrder Confirmation',
    props<{ preOrder: PreOrder }>(),
  ),
};

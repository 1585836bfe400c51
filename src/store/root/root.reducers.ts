import { ActionReducerMap, createReducer } from '@ngrx/store';
import { searchReducer } from '../../discovery/data/search.reducer';
import { ordersReducer } from '../../orders/data/orders.reducer';
import { authReducer } from '../../session/data/auth.reducer';
import { cookiesReducer } from '../../session/data/cookies.reducer';
import { regionsReducer } from '../../user/data/regions.reducer';
import { MessagesActions, RecommendationsActions } from '../actions/inbox.actions';
import {
  initialCartState,
  initialPerformanceReservationState,
  initialPricesState,
  initialPromotionState,
  initialQuotaState,
  initialSeatplanState,
} from '../state/booking.state';
import { initialHostItemsState, initialQueryItemsState } from '../state/content.state';
import {
  initialEventItemsState,
  initialFavouritesState,
  initialPerformanceAlertState,
  initialRatingsState,
} from '../state/event.state';
import { initialCreditsState, initialSubscriptionsState } from '../state/membership.state';
import { initialPackageReservationState, initialPackageState } from '../state/package.state';
import { initialPaymentState, initialPayoneState } from '../state/payment.state';
import { RootState } from '../state/root.state';
import { initialFriendsState, initialPermissionState, initialUserState } from '../state/user.state';
import { appUpdateReducer } from './app-update.reducer';
import { appReducer } from './app.reducer';
import { deepLinkReducer } from './deep-link.reducer';
import { createInboxReducer } from './inbox.reducer';
import { progressIndicatorReducer } from './progress-indicator.reducer';
import { referralReducer } from './referral.reducer';
import { saleschannelReducer } from './saleschannel.reducer';
import { voucherPurchaseReducer } from './voucher-purchase.reducer';

/** Every slice of the store. One without a reducer yet keeps its initial record. */
export const rootReducers: ActionReducerMap<RootState> = {
  eventItems: createReducer(initialEventItemsState),
  regions: regionsReducer,
  queryItems: createReducer(initialQueryItemsState),
  hostItems: createReducer(initialHostItemsState),
  seatplan: createReducer(initialSeatplanState),
  cart: createReducer(initialCartState),
  auth: authReducer,
  cookies: cookiesReducer,
  orders: ordersReducer,
  favourites: createReducer(initialFavouritesState),
  prices: createReducer(initialPricesState),
  referral: referralReducer,
  search: searchReducer,
  payment: createReducer(initialPaymentState),
  voucherPurchase: voucherPurchaseReducer,
  user: createReducer(initialUserState),
  package: createReducer(initialPackageState),
  packageReservation: createReducer(initialPackageReservationState),
  permission: createReducer(initialPermissionState),
  progressIndicator: progressIndicatorReducer,
  performanceReservation: createReducer(initialPerformanceReservationState),
  payone: createReducer(initialPayoneState),
  promotion: createReducer(initialPromotionState),
  credits: createReducer(initialCreditsState),
  subscriptions: createReducer(initialSubscriptionsState),
  friends: createReducer(initialFriendsState),
  saleschannel: saleschannelReducer,
  ratings: createReducer(initialRatingsState),
  deepLink: deepLinkReducer,
  performanceAlert: createReducer(initialPerformanceAlertState),
  app: appReducer,
  quota: createReducer(initialQuotaState),
  messages: createInboxReducer(MessagesActions),
  recommendations: createInboxReducer(RecommendationsActions),
  appUpdate: appUpdateReducer,
};

import { ActionReducerMap } from '@ngrx/store';
import { queryItemsReducer } from '../../content/data/query-items.reducer';
import { hostItemsReducer } from '../../discovery/hosts/data/host-items.reducer';
import { searchReducer } from '../../discovery/search/search.reducer';
import { eventItemsReducer } from '../../event/data/event-items.reducer';
import { favouritesReducer } from '../../event/favourite/favourites.reducer';
import { ratingsReducer } from '../../event/ratings/data/ratings.reducer';
import { performanceAlertReducer } from '../../event/reminders/performance-alert.reducer';
import { creditsReducer } from '../../memberships/credits/credits.reducer';
import { subscriptionsReducer } from '../../memberships/data/subscriptions.reducer';
import { ordersReducer } from '../../orders/data/orders.reducer';
import { packageReservationReducer } from '../../packages/data/package-reservation.reducer';
import { packageReducer } from '../../packages/data/package.reducer';
import { payoneReducer } from '../../payment/cards/payone.reducer';
import { paymentReducer } from '../../payment/data/payment.reducer';
import { friendsReducer } from '../../people/data/friends.reducer';
import { permissionReducer } from '../../people/data/permission.reducer';
import { cartReducer } from '../../reservation/data/cart.reducer';
import { performanceReservationReducer } from '../../reservation/data/performance-reservation.reducer';
import { pricesReducer } from '../../reservation/prices/prices.reducer';
import { promotionReducer } from '../../reservation/promotions/promotion.reducer';
import { seatplanReducer } from '../../seatplan/data/seatplan.reducer';
import { quotaReducer } from '../../seatplan/quota/quota.reducer';
import { authReducer } from '../../session/data/auth.reducer';
import { cookiesReducer } from '../../session/data/cookies.reducer';
import { regionsReducer } from '../../user/data/regions.reducer';
import { userReducer } from '../../user/data/user.reducer';
import { MessagesActions, RecommendationsActions } from '../actions/inbox.actions';
import { RootState } from '../state/root.state';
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
  eventItems: eventItemsReducer,
  regions: regionsReducer,
  queryItems: queryItemsReducer,
  hostItems: hostItemsReducer,
  seatplan: seatplanReducer,
  cart: cartReducer,
  auth: authReducer,
  cookies: cookiesReducer,
  orders: ordersReducer,
  favourites: favouritesReducer,
  prices: pricesReducer,
  referral: referralReducer,
  search: searchReducer,
  payment: paymentReducer,
  voucherPurchase: voucherPurchaseReducer,
  user: userReducer,
  package: packageReducer,
  packageReservation: packageReservationReducer,
  permission: permissionReducer,
  progressIndicator: progressIndicatorReducer,
  performanceReservation: performanceReservationReducer,
  payone: payoneReducer,
  promotion: promotionReducer,
  credits: creditsReducer,
  subscriptions: subscriptionsReducer,
  friends: friendsReducer,
  saleschannel: saleschannelReducer,
  ratings: ratingsReducer,
  deepLink: deepLinkReducer,
  performanceAlert: performanceAlertReducer,
  app: appReducer,
  quota: quotaReducer,
  messages: createInboxReducer(MessagesActions),
  recommendations: createInboxReducer(RecommendationsActions),
  appUpdate: appUpdateReducer,
};

/*
 * Joins the slices into the one shape that selectors take as their argument. A selector first
 * picks its slice by key, as with `state.user`, and then a field in it, so the keys are part of
 * what every reader depends on. The starting values are not gathered here but stand beside the
 * interface of each slice.
 */
import {
  CartState,
  PerformanceReservationState,
  PricesState,
  PromotionState,
  QuotaState,
  SeatplanState,
} from './booking.state';
import { HostItemsState, InboxState, QueryItemsState, SearchState } from './content.state';
import {
  EventItemsState,
  FavouritesState,
  PerformanceAlertState,
  RatingsState,
} from './event.state';
import {
  CreditsState,
  ReferralState,
  SubscriptionsState,
  VoucherPurchaseState,
} from './membership.state';
import { OrdersState } from './orders.state';
import { PackageReservationState, PackageState, ProgressIndicatorState } from './package.state';
import { PaymentState, PayoneState } from './payment.state';
import { AppState, AppUpdateState, AuthState, CookiesState, DeepLinkState } from './session.state';
import {
  FriendsState,
  PermissionState,
  RegionsState,
  SaleschannelState,
  UserState,
} from './user.state';

export interface RootState {
  eventItems: EventItemsState;
  regions: RegionsState;
  queryItems: QueryItemsState;
  hostItems: HostItemsState;
  seatplan: SeatplanState;
  /**
   * Only how the cart is shown and the preferences for it; the reservations have their own slice,
   * `performanceReservation`.
   */
  cart: CartState;
  auth: AuthState;
  cookies: CookiesState;
  orders: OrdersState;
  favourites: FavouritesState;
  prices: PricesState;
  referral: ReferralState;
  search: SearchState;
  payment: PaymentState;
  voucherPurchase: VoucherPurchaseState;
  /**
   * Device, privacy settings and artists. The `User` itself is under `auth`.
   */
  user: UserState;
  package: PackageState;
  packageReservation: PackageReservationState;
  permission: PermissionState;
  progressIndicator: ProgressIndicatorState;
  performanceReservation: PerformanceReservationState;
  payone: PayoneState;
  promotion: PromotionState;
  credits: CreditsState;
  subscriptions: SubscriptionsState;
  friends: FriendsState;
  saleschannel: SaleschannelState;
  ratings: RatingsState;
  deepLink: DeepLinkState;
  performanceAlert: PerformanceAlertState;
  app: AppState;
  quota: QuotaState;
  /**
   * The same type as the recommendations but a slice of its own, so page index and counters move
   * independently.
   */
  messages: InboxState;
  recommendations: InboxState;
  appUpdate: AppUpdateState;
}

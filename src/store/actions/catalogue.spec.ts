/*
 * Guards the action types of the store against duplicates. NgRx reducers and effects recognise an
 * action by its type string alone, so two creators with the same string would set off each other's
 * handlers without a compile error. The test gathers the strings of the listed groups and compares
 * them across all of these groups, because a prefix such as '[Tracking]' is used in several of
 * them.
 */
import { AlertActions } from './alert.actions';
import { AppStateActions } from './app-state.actions';
import { AppUpdateActions } from './app-update.actions';
import { AuthActions } from './auth.actions';
import { BranchActions } from './branch.actions';
import { CartActions } from './cart.actions';
import { CookiesActions } from './cookies.actions';
import { CreditsActions } from './credits.actions';
import { DeepLinkActions } from './deep-link.actions';
import { ErrorActions } from './error.actions';
import { EventsActions } from './events.actions';
import { FavouritesActions } from './favourites.actions';
import { FriendsActions } from './friends.actions';
import { HostsActions } from './hosts.actions';
import { MessagesActions, RecommendationsActions } from './inbox.actions';
import { initAction } from './init.actions';
import { ModalActions } from './modal.actions';
import { MonitoringActions } from './monitoring.actions';
import { NavigationActions } from './navigation.actions';
import { OrdersActions } from './orders.actions';
import { PackageReservationActions } from './package-reservation.actions';
import { PackageActions } from './package.actions';
import { PassbookTrackingActions } from './passbook-tracking.actions';
import { PaymentActions } from './payment.actions';
import { PayoneActions } from './payone.actions';
import { PerformanceAlertsActions } from './performance-alerts.actions';
import { PerformanceReservationActions } from './performance-reservation.actions';
import { PermissionsActions } from './permissions.actions';
import { PreOrdersActions } from './pre-orders.actions';
import { PricesActions } from './prices.actions';
import { ProfileActions } from './profile.actions';
import { ProgressIndicatorActions } from './progress-indicator.actions';
import { PromotionActions } from './promotion.actions';
import { QueryItemActions } from './query-item.actions';
import { QuotaActions } from './quota.actions';
import { RatingActions } from './rating.actions';
import { ReferralActions } from './referral.actions';
import { RegionActions } from './region.actions';
import { RouterActions } from './router.actions';
import { SaleschannelActions } from './saleschannel.actions';
import { SearchActions } from './search.actions';
import { SeatplanActions } from './seatplan.actions';
import { SpecialCodeTrackingActions } from './special-code-tracking.actions';
import { SubscriptionActions } from './subscription.actions';
import { ToastActions } from './toast.actions';
import { VoucherActions } from './voucher.actions';
import { ZendeskActions } from './zendesk.actions';

/**
 * Kept by hand: a group that isn't entered here isn't checked. The element type asks only for
 * `type`, which NgRx puts on the creator itself, so no action has to be created and no payload
 * made up.
 */
const GROUPS: Record<string, { type: string }>[] = [
  AlertActions,
  AppStateActions,
  AppUpdateActions,
  AuthActions,
  BranchActions,
  CartActions,
  CookiesActions,
  CreditsActions,
  DeepLinkActions,
  ErrorActions,
  EventsActions,
  FavouritesActions,
  FriendsActions,
  HostsActions,
  MessagesActions,
  RecommendationsActions,
  ModalActions,
  MonitoringActions,
  NavigationActions,
  OrdersActions,
  PackageReservationActions,
  PackageActions,
  PassbookTrackingActions,
  PaymentActions,
  PayoneActions,
  PerformanceAlertsActions,
  PerformanceReservationActions,
  PermissionsActions,
  PreOrdersActions,
  PricesActions,
  ProfileActions,
  ProgressIndicatorActions,
  PromotionActions,
  QueryItemActions,
  QuotaActions,
  RatingActions,
  ReferralActions,
  RegionActions,
  RouterActions,
  SaleschannelActions,
  SearchActions,
  SeatplanActions,
  SpecialCodeTrackingActions,
  SubscriptionActions,
  ToastActions,
  VoucherActions,
  ZendeskActions,
];

it('holds every action once', () => {
  // Flattens the groups into one list of strings, in the order above.
  const types = GROUPS.flatMap((group) => Object.values(group).map(({ type }) => type));
  // Keeps each string that isn't at its first position. With ['a', 'b', 'a'], indexOf gives 0 for
  // the last 'a' at index 2, so ['a'] remains and the failure names the duplicate. The comparison
  // is exact: a type that differs only in upper and lower case passes as another one.
  expect(types.filter((type, index) => types.indexOf(type) !== index)).toEqual([]);
  // initAction is a single creator outside the groups, so it needs a check of its own.
  expect(types).not.toContain(initAction.type);
});

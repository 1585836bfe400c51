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

// With the number of actions that the app sends and hears in each group.
const GROUPS: [group: Record<string, { type: string }>, actions: number][] = [
  [AlertActions, 1],
  [AppStateActions, 1],
  [AppUpdateActions, 7],
  [AuthActions, 19],
  [BranchActions, 1],
  [CartActions, 7],
  [CookiesActions, 1],
  [CreditsActions, 5],
  [DeepLinkActions, 3],
  [ErrorActions, 1],
  [EventsActions, 24],
  [FavouritesActions, 3],
  [FriendsActions, 8],
  [HostsActions, 9],
  [MessagesActions, 18],
  [RecommendationsActions, 18],
  [ModalActions, 2],
  [MonitoringActions, 2],
  [NavigationActions, 2],
  [OrdersActions, 11],
  [PackageReservationActions, 7],
  [PackageActions, 14],
  [PassbookTrackingActions, 1],
  [PaymentActions, 31],
  [PayoneActions, 4],
  [PerformanceAlertsActions, 10],
  [PerformanceReservationActions, 27],
  [PermissionsActions, 12],
  [PreOrdersActions, 9],
  [PricesActions, 5],
  [ProfileActions, 46],
  [ProgressIndicatorActions, 3],
  [PromotionActions, 4],
  [QueryItemActions, 18],
  [QuotaActions, 15],
  [RatingActions, 12],
  [ReferralActions, 4],
  [RegionActions, 2],
  [RouterActions, 1],
  [SaleschannelActions, 6],
  [SearchActions, 10],
  [SeatplanActions, 42],
  [SpecialCodeTrackingActions, 2],
  [SubscriptionActions, 16],
  [ToastActions, 1],
  [VoucherActions, 2],
  [ZendeskActions, 4],
];

it('holds every action once', () => {
  for (const [group, actions] of GROUPS)
    expect(Object.keys(group), Object.values(group)[0].type).toHaveLength(actions);

  const types = GROUPS.flatMap(([group]) => Object.values(group).map(({ type }) => type));
  expect(types.filter((type, index) => types.indexOf(type) !== index)).toEqual([]);
  expect(types).not.toContain(initAction.type);
});

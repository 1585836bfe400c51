import { Map, OrderedMap, Set } from 'immutable';
import { Credit } from '../model/credit';
import { Subscription } from '../model/subscription';
import { ReservedVoucher, VoucherType } from '../model/voucher';

export interface SubscriptionsState {
  subscriptions: Map<string, Subscription>;
  /** By person, then by subscription. */
  subscriptionsWithMemberships: Map<string, Map<string, Subscription>>;
  /** By subscription, then by person. */
  isPolling: Map<string, Map<string, boolean>>;
  fetching: boolean;
}
export const initialSubscriptionsState: SubscriptionsState = {
  subscriptions: Map(),
  subscriptionsWithMemberships: Map(),
  isPolling: Map(),
  fetching: false,
};

export interface CreditsState {
  fetching: boolean;
  credits: OrderedMap<string, Credit>;
  selectedCredits: Set<string>;
  /** What they were chosen for. */
  booking?: string;
}
export const initialCreditsState: CreditsState = {
  fetching: false,
  credits: OrderedMap(),
  selectedCredits: Set(),
};

export interface VoucherPurchaseState {
  vouchersForUserPurchase: VoucherType[];
  /** What this app has put into the cart. The server tells no more than its total. */
  reserved: readonly ReservedVoucher[];
  fetching: boolean;
}
export const initialVoucherPurchaseState: VoucherPurchaseState = {
  vouchersForUserPurchase: [],
  reserved: [],
  fetching: false,
};

export interface ReferralState {
  referralLinkClickId?: number;
  referralActive: boolean;
}
export const initialReferralState: ReferralState = { referralActive: false };

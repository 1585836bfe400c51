import { CreditsEffects } from './credits/credits.effects';
import { VoucherEffects } from './credits/purchase/voucher.effects';
import { SubscriptionEffects } from './data/subscription.effects';
import { ReferralEffects } from './referral/referral.effects';

export const membershipsEffects = [
  CreditsEffects,
  ReferralEffects,
  SubscriptionEffects,
  VoucherEffects,
];

/** What the edition gives for an invitation. */
export interface LinkCampaign {
  /** For the customer who invites. */
  rewardSender: number;
  /** For the friend; 0 when only the customer is rewarded. */
  rewardReceiver: number;
  currency: string;
  /** The smallest order that a bonus can be used for. */
  defaultMinimumPayment: number;
  maxUsesPerLink: number;
}

export interface ReferralLink {
  createdBy?: string;
}

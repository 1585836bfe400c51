import { Id } from './key';
import { ContributionInputType, ContributionOptionType } from './membership.enums';
import { Subscription } from './subscription';

/** A donation that a partner offers. */
export interface ContributionOption {
  id: number;
  type: ContributionOptionType;
  title: string;
  description?: string;
  currency: string;
  inputType: ContributionInputType;
  amounts: { amount: number }[];
  amountsStartAtZero?: boolean;
  customAmount?: boolean;
  customAmountMin?: number;
  customAmountMax?: number;
  customAmountInitialValue?: number;
  /** JSON text of further form fields. */
  form?: string;
  partnerId?: Id;
  subscriptions?: Subscription[];
}

export interface Contribution {
  orderId: number;
  contributionOption: ContributionOption;
  amount: number;
  currency: string;
}

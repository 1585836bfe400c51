import { PaymentDefaultPage } from './payment-default.page';

/** The checkout of each edition; most have the one for all. */
export const components = { default: PaymentDefaultPage };

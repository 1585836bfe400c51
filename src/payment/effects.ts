import { BookabilityEffects } from './data/bookability.effects';
import { NewCardEffects } from './methods/new-card.effects';
import { OrderProgressEffects } from './order/order-progress.effects';
import { OrderStartEffects } from './order/order-start.effects';
import { VendorStepsEffects } from './order/vendor-steps.effects';

export const paymentEffects = [
  BookabilityEffects,
  OrderStartEffects,
  VendorStepsEffects,
  OrderProgressEffects,
  NewCardEffects,
];

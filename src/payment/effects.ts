/*
 * Collects the payment effect classes in one array for registration with the store; NgRx runs the
 * streams of a class only once it is registered.
 */
import { BookabilityEffects } from './data/bookability.effects';
import { NewCardEffects } from './methods/new-card.effects';
import { OrderAnswerEffects } from './order/order-answer.effects';
import { OrderProgressEffects } from './order/order-progress.effects';
import { OrderStartEffects } from './order/order-start.effects';
import { VendorStepsEffects } from './order/vendor-steps.effects';

export const paymentEffects = [
  BookabilityEffects,
  OrderStartEffects,
  OrderAnswerEffects,
  VendorStepsEffects,
  OrderProgressEffects,
  NewCardEffects,
];

/*
 * Tells whether a payment type is among those offered; while the list is missing or empty, no type
 * counts as available.
 */
import { Pipe, PipeTransform } from '@angular/core';
import { PaymentProcessingTypeOption } from '../model/payment';
import { EPaymentProcessingType } from '../model/payment.enums';

@Pipe({ name: 'paymentMethodAvailable' })
export class PaymentMethodAvailablePipe implements PipeTransform {
  transform(
    offered: readonly PaymentProcessingTypeOption[] | null | undefined,
    type: EPaymentProcessingType,
  ): boolean {
    return !!offered?.some((option) => option.type === type);
  }
}

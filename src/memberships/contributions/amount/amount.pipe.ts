import { CurrencyPipe } from '@angular/common';
import { inject, LOCALE_ID, Pipe, PipeTransform } from '@angular/core';

/**
 * "20 €" and "12,50 €": what one gives has no cents unless they count. The bare number where nobody
 * says in which currency.
 */
@Pipe({ name: 'amount' })
export class AmountPipe implements PipeTransform {
  private readonly currencyPipe = new CurrencyPipe(inject(LOCALE_ID), '');

  transform(amount: number, currency: string | undefined): string {
    const digits = Number.isInteger(amount) ? '1.0-0' : '1.2-2';
    return this.currencyPipe.transform(amount, currency, 'symbol', digits) ?? '';
  }
}

/*
 * Writes an amount in the format of the app's locale.
 */
import { CurrencyPipe } from '@angular/common';
import { inject, LOCALE_ID, Pipe, PipeTransform } from '@angular/core';

/** "64,00 €"; the bare number where nobody says in which currency. */
@Pipe({ name: 'money' })
export class MoneyPipe implements PipeTransform {
  private readonly currencyPipe = new CurrencyPipe(inject(LOCALE_ID));

  transform(amount: number | undefined, currency: string | undefined): string {
    // An amount of 0 is still written; only a missing one gives an empty text.
    if (amount === undefined || !currency) return String(amount ?? '');
    // At least one digit before the decimal sign and exactly two after it.
    return this.currencyPipe.transform(amount, currency, 'symbol', '1.2-2') ?? '';
  }
}

/*
 * Turns the raw fields of one credit into display texts. Two computed signals follow the credit
 * input and give the minimum payment and the last valid day, and the template leaves out the line
 * of one that is empty.
 */
import { CurrencyPipe } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  LOCALE_ID,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DateTime } from 'luxon';
import { parseInZone } from '../../../store/format/date';
import { MoneyPipe } from '../../../store/format/money.pipe';
import { SafeHtmlPipe } from '../../../store/format/safe-html.pipe';
import { Credit } from '../../../store/model/credit';

/** What a credit is called, what is left of it, and when it holds. */
@Component({
  selector: 'nv-credit-item',
  template: `
    <span class="words">
      <strong [innerHTML]="credit().label | safeHtml"></strong>
      @if (minimum()) {
        <small>{{ 'specialcode.credits.minimumShort' | translate: { minimum: minimum() } }}</small>
      }
      @if (expiration()) {
        <small>{{
          'specialcode.credits.expiration' | translate: { expiration: expiration() }
        }}</small>
      }
    </span>
    <strong class="amount">{{
      credit().credits - credit().spentCredits | money: credit().currency
    }}</strong>
  `,
  styleUrl: './credit-item.component.scss',
  imports: [MoneyPipe, SafeHtmlPipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CreditItemComponent {
  readonly credit = input.required<Credit>();
  private readonly currencyPipe = new CurrencyPipe(inject(LOCALE_ID), '');

  protected readonly minimum = computed(() => {
    const { minimumPayment, currency } = this.credit();
    // Whole amounts go without decimals, others with exactly two: 20 stays 20, while 12.5 becomes
    // 12.50 in an English locale.
    const digits = Number.isInteger(minimumPayment) ? '1.0-0' : '1.2-2';
    // A missing minimum or one of 0 ends here and is never formatted.
    return (
      minimumPayment && this.currencyPipe.transform(minimumPayment, currency, 'symbol', digits)
    );
  });
  /** The last day on which it holds: it ends with the beginning of the next one. */
  protected readonly expiration = computed(() => {
    const { expirationDate } = this.credit();
    // An expiration at the start of 1 May is shown as 30 April.
    const end = expirationDate && parseInZone(expirationDate).minus({ days: 1 });
    // A missing or unreadable date gives an empty text, so no invalid date reaches the visitor.
    return end && end.isValid ? end.toLocaleString(DateTime.DATE_SHORT) : '';
  });
}

import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MoneyPipe } from '../../store/format/money.pipe';
import { SafeHtmlPipe } from '../../store/format/safe-html.pipe';
import { SumRemainingCreditsPipe } from '../../store/format/sum-remaining-credits.pipe';
import { AppliedCredit } from '../../store/model/credit';

/** What the chosen credits take off a bill, and what is left on them. */
@Component({
  selector: 'nv-applied-credits',
  template: `
    @for (credit of shown(); track credit.id) {
      <p>
        <span class="words" [innerHTML]="credit.label | safeHtml"></span>
        <span class="amount">- {{ credit.amount | money: credit.currency }}</span>
      </p>
    }
    @if (remaining(); as remaining) {
      <p class="remaining">
        {{ 'payment.cart.voucheroverflow.1' | translate }}&nbsp;{{
          remaining | money: credits()[0].currency
        }}&nbsp;{{ 'payment.cart.voucheroverflow.2' | translate }}
      </p>
    }
  `,
  styleUrl: './applied-credits.component.scss',
  imports: [MoneyPipe, SafeHtmlPipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AppliedCreditsComponent {
  readonly credits = input.required<readonly AppliedCredit[]>();
  /** Leaves out those that pay nothing this time. */
  readonly hideUnused = input(false, { transform: booleanAttribute });
  protected readonly shown = computed(() =>
    this.hideUnused() ? this.credits().filter(({ amount }) => amount) : this.credits(),
  );
  protected readonly remaining = computed(() =>
    new SumRemainingCreditsPipe().transform(this.credits()),
  );
}

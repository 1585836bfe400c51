import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MoneyPipe } from '../../store/format/money.pipe';
import { PriceConsideringFeesPipe } from '../../store/format/price-considering-fees.pipe';
import { SafeHtmlPipe } from '../../store/format/safe-html.pipe';
import { SumFeesPipe } from '../../store/format/sum-fees.pipe';
import { LineItem } from '../../store/model/payment-cart';

/** One line of a bill, as the server worded it. */
@Component({
  selector: 'nv-line-item',
  templateUrl: './line-item.component.html',
  styleUrl: './line-item.component.scss',
  imports: [MoneyPipe, PriceConsideringFeesPipe, SafeHtmlPipe, SumFeesPipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LineItemComponent {
  readonly item = input.required<LineItem>();

  protected readonly texts = computed(() => {
    const { text0, text0_5, text1, text2, text3, text4 } = this.item();
    return [
      { html: text0 },
      { html: text0_5 },
      { html: text1 },
      { html: text2, class: 'light' },
      { html: text3, class: 'light italic' },
      { html: text4 },
    ].filter(({ html }) => html);
  });
}

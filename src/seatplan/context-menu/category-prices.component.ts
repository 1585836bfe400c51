import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MergeTicketCategoriesWithSameNamePipe } from '../../store/format/merge-ticket-categories-with-same-name.pipe';
import { MoneyPipe } from '../../store/format/money.pipe';
import { priceWithFee } from '../../store/format/price-with-fee';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { TicketCategoryPrice, TicketPrice } from '../../store/model/price';

/** What a seat costs in each colour of the plan. */
@Component({
  selector: 'nv-category-prices',
  template: `
    <ul>
      @for (entry of entries(); track entry.ticketPriceId) {
        @let currency = entry.currencySymbol ?? entry.currency;
        <li [style.--colour]="overrideColour() ?? entry.color">
          <span class="dot"></span>
          <span class="category">{{ entry.ticketCategory }}</span>
          <span class="price">
            @if (entry.minPrice && entry.maxPrice) {
              {{ entry.minPrice | money: currency }}
              @if (entry.minPrice !== entry.maxPrice) {
                - {{ entry.maxPrice | money: currency }}
              }
            } @else {
              {{ totalOf(entry) | money: currency }}
            }
          </span>
          @if (withFees() && entry.fee) {
            @let fee = entry.fee | money: currency;
            <small>({{ 'performance.fees' | translate: { price: fee } }})</small>
          }
        </li>
      }
    </ul>
  `,
  styleUrl: './category-prices.component.scss',
  imports: [MoneyPipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CategoryPricesComponent {
  readonly ticketPrices = input.required<TicketPrice[]>();
  /** Each entry by itself, in its own colour: the price as it is paid, and what of it are fees. */
  readonly withFees = input(false, { transform: booleanAttribute });
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  private readonly mergePipe = new MergeTicketCategoriesWithSameNamePipe();
  private readonly pages = computed(() => this.saleschannelConfig().APP_CONFIG.pages);

  protected readonly overrideColour = computed(() =>
    this.withFees() ? undefined : this.pages().seatplan?.overrideSeatColor,
  );
  protected readonly entries = computed<TicketCategoryPrice[]>(() =>
    this.pages().reservationContextMenu?.mergeTicketCategoriesWithSameName && !this.withFees()
      ? this.mergePipe.transform(this.ticketPrices())
      : this.ticketPrices(),
  );

  protected totalOf(ticket: TicketPrice): number {
    return this.withFees() ? priceWithFee(ticket.price, ticket) : ticket.price;
  }
}

import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MoneyPipe } from '../../../store/format/money.pipe';
import { priceWithFee } from '../../../store/format/price-with-fee';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { AppTicketPrice, TicketPrice } from '../../../store/model/price';

/** What each category of seats costs, in the colours of the seat plan. */
@Component({
  selector: 'nv-price-group',
  templateUrl: './price-group.component.html',
  styleUrl: './price-group.component.scss',
  imports: [MoneyPipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PriceGroupComponent {
  readonly group = input.required<AppTicketPrice>();
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  private readonly colour = computed(
    () => this.saleschannelConfig().APP_CONFIG.pages.seatplan?.overrideSeatColor,
  );

  protected colourOf({ color }: TicketPrice): string | undefined {
    return this.colour() ?? color;
  }

  protected totalOf(ticket: TicketPrice): number {
    return priceWithFee(ticket.price, ticket);
  }
}

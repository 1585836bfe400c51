import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { add } from 'ionicons/icons';
import { MoneyPipe } from '../../store/format/money.pipe';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { SeatState } from '../../store/model/event.enums';
import { TicketPrice } from '../../store/model/price';

/** A category of seats. Each tap adds one ticket; which seat it is for, the server finds. */
@Component({
  selector: 'nv-ticket-category-item',
  templateUrl: './ticket-category-item.component.html',
  styleUrl: './ticket-category-item.component.scss',
  imports: [IonIcon, MoneyPipe, TranslatePipe],
  host: { '[style.--colour]': 'colour()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TicketCategoryItemComponent {
  readonly ticketPrice = input.required<TicketPrice>();
  readonly nvAddTicket = output<number>();
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  protected readonly seatState = SeatState;
  protected readonly colour = computed(
    () =>
      this.saleschannelConfig().APP_CONFIG.pages.seatplan?.overrideSeatColor ??
      this.ticketPrice().color,
  );

  constructor() {
    addIcons({ add });
  }

  protected addTicket(): void {
    this.nvAddTicket.emit(this.ticketPrice().ticketCategoryId);
  }
}

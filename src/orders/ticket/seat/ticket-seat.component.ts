import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { rowLabelOf, Ticket } from '../../../store/model/order';

/** Where one sits. */
@Component({
  selector: 'nv-ticket-seat',
  templateUrl: './ticket-seat.component.html',
  styleUrl: './ticket-seat.component.scss',
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TicketSeatComponent {
  readonly ticket = input.required<Ticket>();
  protected readonly places = computed(() => {
    const { sectionName, row, seat } = this.ticket();
    return [
      { heading: 'ticket-item.section', value: sectionName },
      { heading: rowLabelOf(this.ticket()), value: row },
      { heading: 'ticket-item.seat', value: seat },
    ].filter(({ value }) => value);
  });
}

import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { findRowKey } from '../../../store/format/text';
import { Ticket } from '../../../store/model/order';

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
  private readonly translate = inject(TranslateService);
  protected readonly places = computed(() => {
    const { sectionName, row, seat } = this.ticket();
    return [
      { heading: 'ticket-item.section', value: sectionName },
      { heading: findRowKey(this.ticket(), this.translate), value: row },
      { heading: 'ticket-item.seat', value: seat },
    ].filter(({ value }) => value);
  });
}

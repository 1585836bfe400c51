import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { OrderItem, Ticket } from '../../../store/model/order';

interface Column {
  key: string;
  heading: string;
  value?: string;
  /** Contacts open in the app that writes or calls. */
  links?: { href: string; text: string }[];
}

/** Who sold the ticket to whom, and under which numbers. The edition says which of them show. */
@Component({
  selector: 'nv-ticket-columns',
  template: `
    @for (line of lines(); track $index) {
      <dl>
        @for (column of line; track column.key) {
          <div>
            <dt>{{ column.heading | translate }}</dt>
            <dd>
              @for (link of column.links; track link.href) {
                <a [href]="link.href">{{ link.text }}</a>
              } @empty {
                {{ column.value }}
              }
            </dd>
          </div>
        }
      </dl>
    }
  `,
  styleUrl: './ticket-columns.component.scss',
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TicketColumnsComponent {
  readonly orderItem = input.required<OrderItem>();
  readonly ticket = input.required<Ticket>();
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  protected readonly lines = computed(() => {
    const { pages } = this.saleschannelConfig().APP_CONFIG;
    const shown = pages.ticketPage?.columnsToDisplay ?? [];
    return toLines(this.orderItem(), this.ticket())
      .map((line) => line.filter(({ key, value }) => value && shown.includes(key)))
      .filter(({ length }) => length);
  });
}

function toLines(order: OrderItem, { ticketId }: Ticket): Column[][] {
  const { partnerName, partnerEmail, partnerPhone } = order.eventItem.basicEventInfo;
  const { customerFirstName, customerLastName, customerExternalId, partnerOrderId } = order;
  const names = [customerFirstName, customerLastName];
  const links = [{ href: `mailto:${partnerEmail}`, text: partnerEmail ?? '' }];
  if (partnerPhone) links.push({ href: `tel:${partnerPhone}`, text: partnerPhone });
  return [
    [
      { key: 'host', heading: 'ticket-single.host', value: partnerName },
      { key: 'contact', heading: 'ticket-single.contact', value: partnerEmail, links },
    ],
    [
      {
        key: 'customer-name',
        heading: 'ticket-single.customer.name',
        value: names.some(Boolean) ? names.map((name) => name ?? '').join(' ') : '',
      },
      {
        key: 'customer-number',
        heading: 'ticket-single.customer.number',
        value: customerExternalId,
      },
    ],
    [
      { key: 'order-number', heading: 'ticket-single.ordernumber', value: partnerOrderId },
      { key: 'ticket-number', heading: 'ticket-single.ticketnumber', value: ticketId },
    ],
  ];
}

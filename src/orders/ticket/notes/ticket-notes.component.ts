import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import {
  alertCircleOutline,
  homeOutline,
  phonePortraitOutline,
  printOutline,
} from 'ionicons/icons';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { OrderItem, Ticket } from '../../../store/model/order';
import { ETicketWalletType } from '../../../store/model/payment.enums';

interface Note {
  icon: string;
  iconLabel?: string;
  /** The key of our own sentence, for houses that wrote none. */
  key?: string;
  text?: string;
}

/** What a visitor must know before they stand at the door with this ticket. */
@Component({
  selector: 'nv-ticket-notes',
  template: `
    @for (note of notes(); track $index) {
      <li>
        <ion-icon
          [name]="note.icon"
          [attr.role]="note.iconLabel ? 'img' : null"
          [attr.aria-label]="note.iconLabel ? (note.iconLabel | translate) : null"
          [attr.aria-hidden]="note.iconLabel ? null : true"
        />
        {{ note.text || (note.key! | translate) }}
      </li>
    }
  `,
  styleUrl: './ticket-notes.component.scss',
  imports: [IonIcon, TranslatePipe],
  host: { role: 'list', '[hidden]': '!notes().length' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TicketNotesComponent {
  readonly orderItem = input.required<OrderItem>();
  readonly ticket = input.required<Ticket>();
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  protected readonly notes = computed((): Note[] => {
    const {
      deliveryOptionPhoneActive: onPhone,
      deliveryOptionPrintActive: onPaper,
      deliveryOptionBoxOfficeActive: atBoxOffice,
      commentDeliveryOptionPhone,
      commentDeliveryOptionPrint,
      commentDeliveryOptionBoxOffice,
    } = this.orderItem();
    const { reductionTicketInfo } = this.ticket();
    const { externalTicketWallet } = this.saleschannelConfig().APP_CONFIG;
    const notes: Note[] = [];
    if (reductionTicketInfo)
      notes.push({ icon: 'alert-circle-outline', text: reductionTicketInfo });
    if (onPhone && !onPaper && !atBoxOffice)
      notes.push({
        icon: 'phone-portrait-outline',
        text: commentDeliveryOptionPhone,
        key: 'ticket-details.deliveryOption.onlyPhone',
      });
    if (onPhone) return notes;
    if (externalTicketWallet?.type !== ETicketWalletType.TrueTicket)
      notes.push({ icon: 'alert-circle-outline', key: 'ticket-details.deliveryOption.noPhone' });
    if (atBoxOffice)
      notes.push({
        icon: 'home-outline',
        iconLabel: 'menu.home',
        text: commentDeliveryOptionBoxOffice,
        key: 'ticket-details.deliveryOption.boxOffice',
      });
    if (onPaper)
      notes.push({
        icon: 'print-outline',
        iconLabel: 'button.print',
        text: commentDeliveryOptionPrint,
        key: 'ticket-details.deliveryOption.print',
      });
    return notes;
  });

  constructor() {
    addIcons({ alertCircleOutline, homeOutline, phonePortraitOutline, printOutline });
  }
}

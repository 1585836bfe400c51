import { ChangeDetectionStrategy, Component, ElementRef, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import {
  calendarOutline,
  informationCircleOutline,
  mailOutline,
  mapOutline,
  walletOutline,
} from 'ionicons/icons';
import { OrderItem } from '../../../store/model/order';

export type TicketChoice = 'event' | 'venue' | 'calendar' | 'passbook' | 'resend';

/** What else can be done with the tickets of an order. Closes with the choice. */
@Component({
  selector: 'nv-ticket-menu',
  templateUrl: './ticket-menu.component.html',
  styles: ':host { hyphens: auto; }',
  imports: [IonButton, IonIcon, IonItem, IonLabel, IonList, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TicketMenuComponent {
  readonly orderItem = input.required<OrderItem>();
  readonly isPassbookAvailable = input(false);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    addIcons({
      calendarOutline,
      informationCircleOutline,
      mailOutline,
      mapOutline,
      walletOutline,
    });
  }

  protected close(choice?: TicketChoice): void {
    void this.host.closest('ion-popover')?.dismiss(choice);
  }
}

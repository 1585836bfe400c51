import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { EventItem } from '../../store/model/event';
import { EPerformanceComponents } from '../../store/model/event.enums';
import { Performance } from '../../store/model/performance';
import { BackButtonComponent } from '../../ui/back-button/back-button.component';
import { DateDisplayComponent } from '../../ui/date-display/date-display.component';
import { ReservationMenuButtonComponent } from '../context-menu/reservation-menu-button.component';

/** What is being booked, and when: on top of the seat plan and of the best seats. */
@Component({
  selector: 'nv-booking-header',
  templateUrl: './booking-header.component.html',
  styleUrl: './booking-header.component.scss',
  imports: [
    BackButtonComponent,
    DateDisplayComponent,
    IonButtons,
    IonTitle,
    IonToolbar,
    ReservationMenuButtonComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BookingHeaderComponent {
  readonly event = input<EventItem>();
  readonly performance = input<Performance>();
  /** Where the way back leads when the app was opened here. */
  readonly defaultHref = input.required<string>();
  protected readonly info = computed(() => this.event()?.basicEventInfo);
  protected readonly date = computed(() => this.performance()?.date);
  /** Its line is kept until the date is known. */
  protected readonly showsDate = computed(
    () => !this.info()?.hiddenComponents?.includes(EPerformanceComponents.DATES_CONTAINER),
  );
}

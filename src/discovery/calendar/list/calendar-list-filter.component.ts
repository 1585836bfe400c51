import { ChangeDetectionStrategy, Component, inject, input, output, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonModal } from '@ionic/angular/ion-modal';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { calendarOutline, filterOutline } from 'ionicons/icons';
import { DateTime } from 'luxon';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { EventFilter } from '../../../store/model/event-query';
import { FilterCategory } from '../../../store/model/event.enums';
import { DatePickerComponent } from '../../../ui/calendar/date-picker.component';
import { CloseButtonComponent } from '../../../ui/close-button/close-button.component';
import { CalendarDayEvent } from '../calendar.store';
import { SetFiltersEvent } from '../filter/filter-categories';
import { MultiFilterComponent } from '../filter/multi-filter.component';

/** The bar above the calendar list: to a day, and to the filters. */
@Component({
  selector: 'nv-calendar-list-filter',
  templateUrl: './calendar-list-filter.component.html',
  styleUrl: './calendar-list-filter.component.scss',
  imports: [
    CloseButtonComponent,
    DatePickerComponent,
    IonButton,
    IonButtons,
    IonContent,
    IonHeader,
    IonIcon,
    IonModal,
    IonTitle,
    IonToolbar,
    MultiFilterComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CalendarListFilterComponent {
  readonly highlightedDates = input.required<readonly CalendarDayEvent[]>();
  readonly filterCategories = input.required<readonly FilterCategory[]>();
  readonly eventFilter = input.required<Partial<EventFilter>>();
  readonly nvSelectDate = output<DateTime>();
  readonly nvGoToNextMonth = output();
  readonly setFilters = output<SetFiltersEvent>();
  protected readonly open = signal<'date' | 'filter' | undefined>(undefined);
  protected readonly icons = inject(SALESCHANNEL_CONFIG)().APP_CONFIG.icons;

  constructor() {
    addIcons({ calendarOutline, filterOutline });
  }

  protected selectDate(date: DateTime): void {
    this.open.set(undefined);
    this.nvSelectDate.emit(date);
  }

  protected finish(event: SetFiltersEvent): void {
    this.open.set(undefined);
    this.setFilters.emit(event);
  }
}

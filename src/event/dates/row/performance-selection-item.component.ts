/*
 * Presents a performance as an entry in a list. It gets what it needs through inputs, including
 * whether the performance can be booked, and does not work that out itself. Booking is left to the
 * parent, which hears of it through an output.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  output,
} from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { TranslatePipe } from '@ngx-translate/core';
import { SeatState } from '../../../store/model/event.enums';
import { Performance } from '../../../store/model/performance';
import { DateDisplayComponent } from '../../../ui/date-display/date-display.component';
import { SeatStateIconComponent } from '../../seat-state/seat-state-icon.component';

/** One performance of a day. A tap books it. */
@Component({
  selector: 'nv-performance-selection-item',
  templateUrl: './performance-selection-item.component.html',
  styleUrl: './performance-selection-item.component.scss',
  imports: [DateDisplayComponent, IonItem, IonLabel, SeatStateIconComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PerformanceSelectionItemComponent {
  readonly performance = input.required<Performance>();
  /**
   * The transform lets the bare attribute count as true, so a template can set it without a
   * binding.
   */
  readonly performanceBookable = input(false, { transform: booleanAttribute });
  readonly eventPurchaseable = input(false, { transform: booleanAttribute });
  readonly externalEvent = input(false, { transform: booleanAttribute });
  readonly timeZoneId = input<string>();
  /**
   * Carries no value: the parent has to know which performance this row stands for.
   */
  readonly book = output();
  /**
   * A template can't reach an imported enum, so its values are offered as a field.
   */
  protected readonly allStates = Object.values(SeatState);
  /**
   * An empty tagLabel falls back too: '' with the promotionLabel 'Early bird' gives 'Early bird'.
   * Without promotions the list is empty.
   */
  protected readonly promotions = computed(() =>
    (this.performance().promotions ?? []).map(
      ({ tagLabel, promotionLabel }) => tagLabel || promotionLabel,
    ),
  );
}

/*
 * Shows one event as a card in a list of dates and reports a tap on it. The event comes in as an
 * input, and what the card displays is computed from it, from an optional performance id and from
 * the configuration of the sales channel. A tap ends in `select`, which either hands the event to
 * the parent or tells the visitor that it has been chosen already.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  output,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Overlays } from '../../core/overlay/overlays';
import { FilterTagsPipe } from '../../store/format/filter-tags.pipe';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { EventItem } from '../../store/model/event';
import { SeatState } from '../../store/model/event.enums';
import { Id, isSameId } from '../../store/model/key';
import { PackageType } from '../../store/model/package.enums';
import { CategoryTagComponent } from '../../ui/category-tag/category-tag.component';
import { DateDisplayComponent } from '../../ui/date-display/date-display.component';
import { ModeDirective } from '../../ui/directives/mode.directive';
import { ImageComponent } from '../../ui/image/image.component';
import { PromoTagComponent } from '../promotion-tag/promo-tag.component';
import { SeatStateIconComponent } from '../seat-state/seat-state-icon.component';
import { CardNewsComponent } from './card-news.component';

/** An event in a list of dates: the picture beside the words. Without an event, the shape of one. */
@Component({
  selector: 'nv-calendar-event-item',
  templateUrl: './calendar-event-item.component.html',
  styleUrl: './calendar-event-item.component.scss',
  imports: [
    CardNewsComponent,
    CategoryTagComponent,
    DateDisplayComponent,
    FilterTagsPipe,
    ImageComponent,
    ModeDirective,
    PromoTagComponent,
    SeatStateIconComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CalendarEventItemComponent {
  readonly eventItem = input<EventItem>();
  /** In place of the evening that the event itself has selected. */
  readonly selectedPerformanceId = input<Id>();
  readonly showDates = input(true, { transform: booleanAttribute });
  readonly showPerformanceAlerts = input(false, { transform: booleanAttribute });
  readonly type = input<PackageType>();
  /**
   * Stays silent for an event that is already chosen, so a parent need not check for that again.
   */
  readonly nvSelect = output<EventItem>();
  private readonly overlays = inject(Overlays);
  /**
   * It may name a field that is set one line further down, because a computed runs its body at the
   * first read, after all fields exist.
   */
  private readonly appConfig = computed(() => this.saleschannelConfig().APP_CONFIG);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  protected readonly performance = computed(() => this.eventItem()?.selectedPerformance);
  /**
   * Without a performance this is false, as undefined differs from FULL.
   */
  protected readonly isSoldOut = computed(() => this.performance()?.seatState === SeatState.FULL);
  /**
   * The larger picture wins, then the smaller, then one that ships with the app. With `||` an
   * empty `src` is passed over as well as a missing one.
   */
  protected readonly picture = computed(() => {
    const { largeFull, full } = this.eventItem()?.basicEventInfo ?? {};
    return largeFull?.src || full?.src || 'assets/images/event/default_event_item.jpg';
  });
  protected readonly hasMoreDates = computed(() => {
    const { morePerformancesAvailable, morePerformancesAvailableRemapped } = this.eventItem() ?? {};
    return !!morePerformancesAvailable || !!morePerformancesAvailableRemapped;
  });
  /**
   * With an id given, the event's own evening is no fallback: in an event with the evenings 71 and
   * 72, the id 72 yields the date of the second, while 99 yields undefined and no date.
   */
  protected readonly date = computed(() => {
    const id = this.selectedPerformanceId();
    return id === undefined
      ? this.performance()?.date
      : this.eventItem()?.relevantPerformances?.find((one) => isSameId(one.id, id))?.date;
  });
  /** An edition shows those of the whole event, or of the evening. */
  protected readonly promotionTags = computed(() =>
    this.appConfig().components?.calendarEventItem?.tagDisplayMode === 'event'
      ? firstTwo(this.eventItem()?.basicEventInfo.promotionTags)
      : [],
  );
  /**
   * The counterpart of the tags above: one mode empties this list, each other mode, or none
   * configured, empties that one. So the two are not filled together.
   */
  protected readonly promotions = computed(() =>
    this.appConfig().components?.calendarEventItem?.tagDisplayMode === 'event'
      ? []
      : firstTwo(this.performance()?.promotions),
  );

  /**
   * A taken event is answered with a message of three seconds, and nothing is emitted.
   */
  protected select(event: EventItem): void {
    if (!event.alreadyChosen) return this.nvSelect.emit(event);
    const message = 'package.select-events.alert.alreadyinres.title';
    void this.overlays.tell({ message, duration: 3000 });
  }
}

/**
 * Tags without a label go before the cut, so that they take no place: of labels '', A, B and C, A
 * and B remain. The default covers a missing list.
 */
const firstTwo = <Tag extends { tagLabel?: string }>(tags: readonly Tag[] = []): Tag[] =>
  tags.filter(({ tagLabel }) => tagLabel).slice(0, 2);

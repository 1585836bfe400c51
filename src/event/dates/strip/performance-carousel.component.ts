/*
 * Draws the first days of an event as a strip of cards and reports which one is tapped. The days
 * come from the store, cards reduces them to what a slide needs, and the selected card follows
 * from the performanceId that the parent sets. An effect scrolls to a newly selected day after a
 * short delay. A tap leaves its day in tapped before it is reported, which lets the effect tell it
 * from a choice made elsewhere.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { SwiperOptions } from 'swiper/types';
import { PerformanceDay } from '../../../store/model/performance';
import { PerformanceSelectors } from '../../../store/selectors/performance.selectors';
import { follow } from '../../../store/state/access';
import { RootState } from '../../../store/state/root.state';
import { CarouselComponent } from '../../../ui/carousel/carousel.component';
import { dateIsBookable, dateIsPromoted, dateIsSelected } from '../day-rules';
import { SelectedDate } from '../selected-date';
import { PerformanceCarouselItemComponent } from './performance-carousel-item.component';

/** The slides have this long to find their places. */
const DRAWING_TIME = 200;

/** The days of an event, side by side. */
@Component({
  selector: 'nv-performance-carousel',
  template: `
    <nv-carousel
      role="group"
      trackBy="id"
      [options]="options"
      [slidesData]="cards()"
      [attr.aria-label]="'performance.otherperformances' | translate"
    >
      <ng-template #slide let-card>
        <nv-performance-carousel-item
          [class.first]="card.id === 0"
          [performance]="card.performance"
          [timeZoneId]="card.timeZoneId"
          [notBookable]="card.isNotBookable"
          [promoted]="card.isPromoted"
          [selected]="card.isSelected"
          (nvUpdateDate)="select(card.id, card.performance.id)"
        />
      </ng-template>
      @if (dates().size > maxCards) {
        <ng-template #slideEnd>
          <button type="button" class="more" (click)="nvOpenCalendar.emit()">
            {{ 'performance.moredates.1' | translate }}<br />
            {{ 'performance.moredates.2' | translate }}
          </button>
        </ng-template>
      }
    </nv-carousel>
  `,
  styles: `
    .first {
      margin-left: var(--nv-space-3);
    }

    .more {
      width: 75px;
      height: 75px;
      margin: 6px var(--nv-space-3) 6px 0;
      border: 1px solid var(--nv-line);
      border-radius: var(--nv-radius);
      background: none;
      color: inherit;
      font: var(--nv-type-small);
      font-weight: 600;
    }
  `,
  imports: [CarouselComponent, PerformanceCarouselItemComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PerformanceCarouselComponent {
  readonly eventId = input.required<number>();
  readonly performanceId = input<string>();
  /** There are more days than the strip shows. */
  readonly nvOpenCalendar = output();
  readonly nvUpdateSelectedDate = output<SelectedDate>();
  private readonly store = inject<Store<RootState>>(Store);
  private readonly carousel = viewChild.required(CarouselComponent);
  /**
   * Limits the cards and also decides on the button at the end: 20 days fit without it, while with
   * 21 it appears and the last day has no card.
   */
  protected readonly maxCards = 20;
  protected readonly dates = follow(this.store, () =>
    PerformanceSelectors.selectCombinedPerformances(this.eventId()),
  );
  /**
   * The first performance stands for its day: the card shows it and a tap selects it. Whether the
   * day is bookable, promoted or selected depends on all its performances, so a sold-out matinee
   * does not mark a day whose evening has seats.
   */
  protected readonly cards = computed(() =>
    [...this.dates().values()].slice(0, this.maxCards).map((date: PerformanceDay) => ({
      id: date.id,
      performance: date.performances[0],
      timeZoneId: date.timeZoneId,
      isNotBookable: !dateIsBookable(date),
      isPromoted: dateIsPromoted(date),
      isSelected: dateIsSelected(date, this.performanceId()),
    })),
  );
  protected readonly options: SwiperOptions = {
    cssMode: true,
    slidesPerView: 'auto',
    freeMode: { enabled: true, momentumRatio: 0.6, momentumVelocityRatio: 0.8 },
  };

  /**
   * Reduced to the id, so that rebuilt cards with the same day selected do not set off the effect.
   * It is undefined when the chosen day lies beyond the cards, and then nothing scrolls.
   */
  private readonly selected = computed(() => this.cards().find(({ isSelected }) => isSelected)?.id);
  /**
   * Not a signal, so the effect can clear it without causing another run.
   */
  private tapped?: number;

  constructor() {
    // A day that was chosen elsewhere may be out of view. One that was tapped stays where it is.
    effect((onCleanup) => {
      const selected = this.selected();
      const isTapped = selected === this.tapped;
      // The mark counts for one run. If it stayed, a later choice of the same day from elsewhere
      // would pass for a tap and not be scrolled to.
      this.tapped = undefined;
      if (selected === undefined || isTapped) return;
      // The id of the day serves as the index of its slide, which holds as long as the ids count
      // from 0 in the order of the strip. The carousel is looked up when the timer fires, after
      // the view has been drawn.
      const timer = setTimeout(() => this.carousel().slideTo(selected), DRAWING_TIME);
      // Runs before the next run of the effect and when the component is destroyed. Two choices
      // within 200 ms thus lead to one slide, to the later day.
      onCleanup(() => clearTimeout(timer));
    });
  }

  protected select(day: number, performanceId: string): void {
    // Set before the emit, so the mark is in place by the time the new performanceId comes back
    // and the effect compares.
    this.tapped = day;
    this.nvUpdateSelectedDate.emit({ eventId: this.eventId(), performanceId });
  }
}

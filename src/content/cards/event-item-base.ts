/*
 * Holds what event cards share: values derived from the item, all of which bear its absence, and
 * the reaction to a tap.
 */
import { computed, Directive, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { EventItem } from '../../store/model/event';
import { EPerformanceComponents } from '../../store/model/event.enums';
import { Card } from '../item/card';

export const DEFAULT_EVENT_PICTURE = 'assets/images/event/default_event_item.jpg';

/** An event with the performance that is selected of it. */
@Directive()
export abstract class EventItemBase extends Card<EventItem> {
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  protected readonly info = computed(() => this.item()?.basicEventInfo);
  /** Some houses keep their dates to themselves. */
  protected readonly date = computed(() =>
    this.info()?.hiddenComponents?.includes(EPerformanceComponents.DATES_CONTAINER)
      ? undefined
      : this.item()?.selectedPerformance?.date,
  );
  /**
   * Unlabelled tags go before the cut to two: of '', A, B and C, the card keeps A and B.
   */
  protected readonly promotionTags = computed(() =>
    (this.info()?.promotionTags ?? []).filter(({ tagLabel }) => tagLabel).slice(0, 2),
  );

  protected openEvent(): void {
    const event = this.item();
    if (!event) return;
    // With a customRoute the parent decides where to go, so the router must stay out of it.
    if (this.customRoute()) return this.nvClick.emit(event);
    const { id, selectedPerformance } = event;
    // Event 7 with performance 71 leads to performances/7/71, without one to performances/7, both
    // relative to the current route.
    void this.router.navigate(
      ['performances', id, ...(selectedPerformance ? [selectedPerformance.id] : [])],
      { relativeTo: this.route, queryParams: { preloaded: true } },
    );
  }
}

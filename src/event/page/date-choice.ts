import { inject, Injectable } from '@angular/core';
import { Overlays } from '../../core/overlay/overlays';
import { parseInZone } from '../../store/format/date';
import { EventItem } from '../../store/model/event';
import { Performance } from '../../store/model/performance';
import { isEventActive, isPerformanceBookable } from '../data/performance-rules';

/** Asks for the time where an event is played more than once on one day. */
@Injectable({ providedIn: 'root' })
export class DateChoice {
  private readonly overlays = inject(Overlays);
  private isOpening = false;

  /** Undefined when the visitor chooses none. */
  async choose(
    event: EventItem,
    performances: readonly Performance[],
    selected = performances.at(0),
  ): Promise<Performance | undefined> {
    // On a day without seats the button leads to a reminder, or to the website of the house.
    if (performances.length < 2 || !performances.some(isPerformanceBookable)) return selected;
    // A second tap may come before the question covers the page.
    if (this.isOpening) return undefined;
    this.isOpening = true;
    const { role, values } = await this.ask(event, performances).finally(
      () => (this.isOpening = false),
    );
    return role === 'chosen' ? performances.find(({ id }) => id === values) : undefined;
  }

  private ask(event: EventItem, performances: readonly Performance[]) {
    const read = ({ date }: Performance) => parseInZone(date, event.basicEventInfo.timeZoneId);
    return this.overlays.ask<string>({
      header: read(performances[0]).toFormat('EEE, D'),
      subHeader: 'performance.popup.choosedate.title',
      inputs: performances
        .filter((performance) => read(performance).toMillis() > Date.now())
        .map((performance) => ({
          type: 'radio',
          label: read(performance).toFormat('t'),
          value: performance.id,
          disabled: !isPerformanceBookable(performance) || !isEventActive(event),
        })),
      buttons: [
        { text: 'performance.popup.choosedate.no', role: 'cancel' },
        { text: 'performance.popup.choosedate.yes', role: 'chosen' },
      ],
    });
  }
}

import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { DateTime } from 'luxon';
import { CalendarListEventItemBase } from './calendar-list-event-item-base';

@Component({
  selector: 'nv-any-card',
  template: `{{ presalesStart() ? 'soon' : '' }}{{ canPreOrder() ? 'lottery' : '' }}`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class AnyCard extends CalendarListEventItemBase {}

const noon = DateTime.fromISO('2101-05-03T12:00:00Z');

describe('a card of the calendar list', () => {
  const lottery = { preOrderProcessingDate: noon.toISO() };
  it.each<[string, object, Record<number, string>]>([
    ['announces the sale until it begins', {}, { [-1]: 'soon', 1: '' }],
    ['offers the lottery', lottery, { 1: 'lottery' }],
    ['offers no second try in the lottery', { ...lottery, activePreOrder: {} }, { 1: '' }],
  ])('%s', async (_, performance, texts) => {
    TestBed.configureTestingModule({ providers: [provideRouter([])] });
    const fixture = TestBed.createComponent(AnyCard);
    const selectedPerformance = { id: '1', presalesStart: noon.toISO(), ...performance };
    fixture.componentRef.setInput('item', { id: 1, basicEventInfo: {}, selectedPerformance });
    for (const [minutes, text] of Object.entries(texts)) {
      fixture.componentRef.setInput('now', noon.plus({ minutes: Number(minutes) }));
      await fixture.whenStable();
      expect((fixture.nativeElement as HTMLElement).textContent).toBe(text);
    }
  });
});

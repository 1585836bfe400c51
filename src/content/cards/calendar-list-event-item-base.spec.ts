/*
 * Checks two things that the tarsk card inherits: tags are merged without doubles, and a tap
 * either navigates or emits nvClick, depending on customRoute.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { editions } from '../../testing/editions';
import { CalendarListEventItemTarskComponent } from './calendar-list-tarsk/calendar-list-event-item-tarsk.component';

describe('a card of the calendar list', () => {
  // The event and its selected performance share this tag. Together they list three, ids 1, 2 and
  // 1, of which two must remain.
  const tag = { id: 1, name: 'Oper' };
  const item = {
    id: 7,
    basicEventInfo: { id: 7, name: 'Faust' },
    additionalEventInfo: { tags: [tag, { id: 2, name: 'Neu' }] },
    selectedPerformance: { id: '71', date: '2101-05-03T19:30:00Z', tags: [tag] },
  };

  // Each row holds customRoute, the addresses expected from the router and the number of nvClick
  // events. One way excludes the other.
  it.each([
    [false, ['/performances/7/71?preloaded=true'], 0],
    [true, [], 1],
  ])('shows a tag once, and with a customRoute %s leads to %j', async (isCustom, ways, taps) => {
    TestBed.configureTestingModule({
      providers: [
        provideRouter([]),
        provideTranslateService(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal(editions.lmapp) },
      ],
    });
    const router = TestBed.inject(Router);
    // Router.navigate ends in navigateByUrl, so the spy sees the finished address while the mocked
    // result keeps the test from needing real routes.
    const navigate = vi.spyOn(router, 'navigateByUrl').mockResolvedValue(true);
    const card = TestBed.createComponent(CalendarListEventItemTarskComponent);
    card.componentRef.setInput('item', item);
    card.componentRef.setInput('customRoute', isCustom);
    const onClick = vi.fn();
    card.componentInstance.nvClick.subscribe(onClick);
    await card.whenStable();
    const element = card.nativeElement as HTMLElement;
    expect(element.querySelectorAll('nv-category-tag')).toHaveLength(2);
    element.querySelector('button')!.click();
    // The router passes a UrlTree, which has to become a string to be compared.
    expect(navigate.mock.calls.map(([url]) => url.toString())).toEqual(ways);
    expect(onClick).toHaveBeenCalledTimes(taps);
  });
});

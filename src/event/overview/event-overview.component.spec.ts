/*
 * Renders the overview of a small event and reads the outcome from the page. One test holds that
 * markup in a text keeps its formatting but loses whatever could run, the other that categories
 * are not doubled and promotions are limited.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideStore } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { EventItem } from '../../store/model/event';
import { EventOverviewComponent } from './event-overview.component';

describe('the overview of an event', () => {
  afterEach(() => void vi.restoreAllMocks());

  // The given fields replace those of the default event as a whole, without merging, so a test
  // that passes basicEventInfo has to repeat id and name. The tags belong to the performance.
  const show = async (event: Partial<EventItem>, tags = [{ id: 2, label: 'Premiere' }]) => {
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        provideRouter([]),
        provideStore(),
        provideTranslateService(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal({ APP_CONFIG: {} }) },
      ],
    });
    const fixture = TestBed.createComponent(EventOverviewComponent);
    fixture.componentRef.setInput('eventItem', {
      id: 7,
      basicEventInfo: { id: 7, name: 'Faust' },
      ...event,
    });
    fixture.componentRef.setInput('performance', { id: '71', date: '', tags });
    await fixture.whenStable();
    return fixture.nativeElement as HTMLElement;
  };

  it('shows the texts of the house without anything that could run', async () => {
    // Keeps console warnings out of the test output until afterEach restores the console.
    vi.spyOn(console, 'warn').mockReturnValue();
    const page = await show({
      eventDetails: {
        shortDescription: `<b>Now</b> <a href="javascript:alert(1)">read</a>
          <a href="https://house.test">more</a><img src="x" onerror="alert(1)">`,
      },
    });
    const text = page.querySelector('nv-event-text')!;
    expect(text.querySelector('b')?.textContent).toBe('Now');
    // The first link stays on the page but has lost its address, which getAttribute reports as
    // null.
    expect([...text.querySelectorAll('a')].map((link) => link.getAttribute('href'))).toEqual([
      null,
      'https://house.test',
    ]);
    expect(text.querySelector('[onerror]')).toBeNull();
  });

  it('names each category once, and two promotions at most', async () => {
    const page = await show({
      basicEventInfo: {
        id: 7,
        name: 'Faust',
        promotionTags: ['', 'U30', 'Studi', 'Last'].map((tagLabel, id) => ({ id, tagLabel })),
      },
      additionalEventInfo: {
        tags: [
          { id: 2, label: 'Premiere' },
          { id: 1, label: 'Opera' },
        ],
      },
    });
    const tags = page.querySelectorAll('nv-category-tag, nv-promo-tag');
    // Premiere with id 2 comes from both the event and the performance, yet appears once. The
    // promotion without a label is dropped before the list is cut to two, so Studi still finds a
    // place and Last does not.
    expect([...tags].map((tag) => tag.textContent?.trim())).toEqual([
      'Opera',
      'Premiere',
      'U30',
      'Studi',
    ]);
  });
});

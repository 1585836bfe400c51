/*
 * Drives the event list of a slot through its rendered page, with a started store and a fake HTTP
 * backend. Each test opens the component with its own events and compares the visible card titles
 * or notes, most of them after typing a term or clicking a button. A search request stays pending
 * until the test flushes it, which lets a test look at the page before and after the answer.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { EventItem } from '../../../store/model/event';
import { Package, PackageReservation } from '../../../store/model/package';
import {
  PackageReservationStatus,
  PackageStatus,
  PackageType,
} from '../../../store/model/package.enums';
import { startStore } from '../../../testing/start-store';
import { PackageSelectEventsComponent } from './package-select-events.component';

/**
 * Id and date both carry the day, so evening(7, 'Faust', 2) gets the performance id 7-2 on
 * 2031-05-02. The same performance stands as the selected and as the one relevant entry.
 */
const evening = (id: number, name: string, day: number, performanceState = 'OK'): EventItem => {
  const performance = { id: `${id}-${day}`, date: `2031-05-0${day}T19:30`, performanceState };
  const basicEventInfo = { id, name };
  return {
    id,
    basicEventInfo,
    selectedPerformance: performance,
    relevantPerformances: [performance],
  };
};
const FAUST = evening(7, 'Faust', 2);
/**
 * Slot 52 already holds Faust, while the tests open slot 51.
 */
const RESERVATION: PackageReservation = {
  id: 1,
  packageId: 5,
  status: PackageReservationStatus.INCOMPLETE,
  selectedItems: [
    { id: 1, packageItem: { id: 52 }, performance: FAUST, status: 'DEFAULT' as never },
  ],
};

describe('the events for a slot', () => {
  let fixture: ComponentFixture<PackageSelectEventsComponent>;
  let server: HttpTestingController;

  // The providers must be configured before the first inject, and the required inputs set before
  // the first rendering.
  const open = async (events: EventItem[], queryItems = [{ id: 9, title: 'Nord' }]) => {
    const config = { BASE_API_URL: '/api', SALESCHANNEL: 'lmapp', APP_CONFIG: {} };
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        provideHttpClient(),
        provideHttpClientTesting(),
        startStore(),
        provideTranslateService(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
      ],
    });
    server = TestBed.inject(HttpTestingController);
    fixture = TestBed.createComponent(PackageSelectEventsComponent);
    const pkg: Package = {
      id: 5,
      type: PackageType.EVENTSELECTABLE,
      status: PackageStatus.AVAILABLE,
      searchable: true,
      packageItems: [{ id: 51, queryItems }],
    };
    const inputs = { index: 1, packageItemId: 51, package: pkg, packageReservation: RESERVATION };
    Object.entries({ ...inputs, events }).forEach(([name, value]) =>
      fixture.componentRef.setInput(name, value),
    );
    await fixture.whenStable();
  };
  const find = (selector: string) =>
    [...(fixture.nativeElement as HTMLElement).querySelectorAll(selector)].map((element) =>
      element.textContent!.trim(),
    );
  // Titles of event cards and sources together, in page order.
  const cards = () => find('li h3 button, nv-package-filter-item button');
  // Setting the value alone fires nothing, so the input event is sent by hand.
  const type = async (term: string) => {
    const field: HTMLInputElement = fixture.nativeElement.querySelector('input');
    field.value = term;
    field.dispatchEvent(new Event('input'));
    await fixture.whenStable();
  };
  const isSearch = ({ url }: { url: string }) => url === '/api/events';

  it('stand there once each, those of the package last', async () => {
    const admiral = evening(8, 'Admiral', 4);
    await open([FAUST, admiral, evening(7, 'Faust', 1), evening(8, 'Admiral', 3)]);
    // Four evenings make two cards. Faust is the earlier one by date, yet comes last because slot
    // 52 holds it.
    expect(cards()).toEqual(['Admiral', 'Faust']);
  });

  it('give way to what a search finds, from the third letter on', async () => {
    await open([FAUST]);
    await type('ad');
    server.expectNone(isSearch);
    await type('adm');
    // While the request is pending, the slot's own events are gone and its source remains.
    expect(cards()).toEqual(['Nord']);
    const request = server.expectOne(isSearch);
    expect(request.request.params.getAll('eventvisibility')).toEqual(['QUERYITEM', 'PACKAGE']);
    expect(request.request.params.get('keywords')).toBe('adm');
    const evenings = [evening(8, 'Admiral', 3, 'CANCELLED'), evening(8, 'Admiral', 4)];
    request.flush({ items: evenings });
    await fixture.whenStable();
    // Two evenings of event 8, one of them cancelled, become one card.
    expect(cards()).toEqual(['Admiral', 'Nord']);
    await type('');
    expect(cards()).toEqual(['Faust']);
  });

  it('of a source take the place of a search', async () => {
    await open([FAUST]);
    await type('adm');
    fixture.nativeElement.querySelector('nv-package-filter-item button').click();
    await fixture.whenStable();
    // No parent answers the chosen source here, so the unchanged events input shows again.
    expect(cards()).toEqual(['Faust']);
  });

  it('are not called missing when the search has failed', async () => {
    await open([], []);
    expect(find('nv-empty-list-note')).toEqual(['package.select-events.no-events']);
    await type('adm');
    server.expectOne(isSearch).flush(null, { status: 500, statusText: '' });
    await fixture.whenStable();
    // An error must not read as an empty result.
    expect(find('nv-empty-list-note')).toEqual([]);
    fixture.nativeElement.querySelector('nv-failed-note ion-button').click();
    // The first request was used up by the earlier expectOne, so this one proves that the button
    // sent another.
    server.expectOne(isSearch).flush({ items: [] });
    await fixture.whenStable();
    expect(find('nv-empty-list-note')).toEqual(['search.noresults']);
  });
});

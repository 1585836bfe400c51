import { Location } from '@angular/common';
import { provideHttpClient } from '@angular/common/http';
import {
  HttpTestingController,
  provideHttpClientTesting,
  TestRequest,
} from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { provideRouter, Router } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import edition from '../../assets/config/config.lmapp.json';
import { Today } from '../../core/pages/today';
import { AuthActions } from '../../store/actions/auth.actions';
import { EventsActions } from '../../store/actions/events.actions';
import { initAction } from '../../store/actions/init.actions';
import { QueryItemActions } from '../../store/actions/query-item.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { StorageKeys } from '../../store/model/storage-keys';
import { startStore } from '../../testing/start-store';
import EventListPage from './event-list.page';

const SEASON = {
  id: 7,
  uri: '/queryitem/client',
  title: 'The whole season',
  queryUri: '/events',
  queryData: { limit: 2 },
};
const tag = (id: number) => ({
  title: `Tag ${id}`,
  queryUri: '/events',
  queryData: { tagids: [id] },
});

const events = (...ids: number[]) => ({
  items: ids.map((id) => ({ id, basicEventInfo: { id, name: `Event ${id}` } })),
  resultsCount: ids.length,
  totalCount: 9,
});

describe('a list of events', () => {
  let server: HttpTestingController;
  let store: Store;
  let state: object;
  let nextDay$: Subject<void>;
  const today = signal(1);

  beforeEach(() => {
    state = {};
    nextDay$ = new Subject();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideIonicAngular({ animated: false }),
        provideRouter([{ path: '**', children: [] }]),
        startStore(),
        provideTranslateService(),
        { provide: Today, useValue: { next$: nextDay$, date: today } },
        {
          provide: SALESCHANNEL_CONFIG,
          useValue: signal({ ...edition, BASE_API_URL: '/api', SALESCHANNEL: 'lmapp' }),
        },
      ],
    });
    vi.spyOn(TestBed.inject(Location), 'getState').mockImplementation(() => state);
    server = TestBed.inject(HttpTestingController);
    store = TestBed.inject(Store);
    const region = JSON.stringify({ id: 1, label: 'Berlin' });
    store.dispatch(initAction({ [StorageKeys.KEY_SELECTED_REGION]: region }));
    store.dispatch(AuthActions.requestCookiesSuccess({}));
  });

  const open = async (navigationState: object, inputs: Record<string, unknown> = {}) => {
    state = navigationState;
    const fixture = TestBed.createComponent(EventListPage);
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
    fixture.componentInstance.ionViewWillEnter();
    return fixture;
  };
  const namesOn = async (fixture: ComponentFixture<EventListPage>) => {
    await fixture.whenStable();
    const names = (fixture.nativeElement as HTMLElement).querySelectorAll('.words h2');
    return [...names].map(({ textContent }) => textContent);
  };
  const nextDay = () => {
    today.update((day) => day + 1);
    nextDay$.next();
  };
  const asked = (): TestRequest => server.expectOne(({ url }) => url === '/api/events');
  const scroll = (fixture: ComponentFixture<EventListPage>) => {
    const complete = vi.fn();
    const element = (fixture.nativeElement as HTMLElement).querySelector('ion-infinite-scroll')!;
    Object.assign(element, { complete });
    element.dispatchEvent(new CustomEvent('ionInfinite'));
    return complete;
  };

  it('goes on where it ends, page by page', async () => {
    const page = await open({ item: SEASON });
    asked().flush(events(1, 2));
    expect(await namesOn(page)).toEqual(['Event 1', 'Event 2']);
    const count = () => (page.nativeElement as HTMLElement).querySelector('.count span');
    expect(count()).toBeNull();

    const complete = scroll(page);
    asked().flush(null, { status: 503, statusText: 'Busy' });
    expect(await namesOn(page)).toEqual(['Event 1', 'Event 2']);
    page.nativeElement.querySelector('nv-failed-note ion-button').click();
    const next = asked();
    expect(next.request.params.get('offset')).toBe('2');
    expect(next.request.params.get('queryItemId')).toBe('7');
    next.flush({ ...events(3), totalCount: 3 });
    expect(complete).toHaveBeenCalledOnce();
    expect(await namesOn(page)).toEqual(['Event 1', 'Event 2', 'Event 3']);
    expect(count()?.textContent).toBe('3');
  });

  it('shows at once what the home tab has loaded', async () => {
    const eventsResult = events(4, 5) as never;
    store.dispatch(
      EventsActions.fetchByQueryItemIdSuccess({
        queryItemId: 7,
        eventsResult,
        performancesAsEvents: false,
        resetRelevantPerformances: true,
      }),
    );
    const page = await open({ item: SEASON });
    server.expectNone(() => true);
    expect(await namesOn(page)).toEqual(['Event 4', 'Event 5']);
  });

  it('asks anew when its record asks for other evenings, as on another day', async () => {
    const page = await open({ item: SEASON });
    asked().flush(events(1, 2));
    const tomorrow = { ...SEASON, queryData: { limit: 3 } };
    store.dispatch(QueryItemActions.fetchSuccess({ queryItems: [SEASON] }));
    await page.whenStable();
    server.expectNone(() => true);
    store.dispatch(QueryItemActions.fetchSuccess({ queryItems: [tomorrow] }));
    await page.whenStable();
    const next = asked();
    expect(next.request.params.get('limit')).toBe('3');
    next.flush(events(3));
    expect(await namesOn(page)).toEqual(['Event 3']);
  });

  it('asks for its record, too, on another day after a link has led to it', async () => {
    const record = () => server.expectOne(({ url }) => url.endsWith('/singleitem'));
    const page = await open({}, { queryItemId: '7' });
    record().flush(SEASON);
    asked().flush(events(1, 2));
    nextDay$.next();
    record().flush(null, { status: 503, statusText: 'Busy' });
    page.debugElement.query(By.css('ion-refresher')).triggerEventHandler('ionRefresh', {
      target: { complete: () => undefined },
    });
    asked().flush(events());
    record().flush({ ...SEASON, queryData: { limit: 3 } });
    await page.whenStable();
    const next = asked();
    expect(next.request.params.get('limit')).toBe('3');
    next.flush(events(3));
    expect(await namesOn(page)).toEqual(['Event 3']);
  });

  it('tells a lost answer from an empty season', async () => {
    const page = await open({ item: SEASON });
    asked().flush(null, { status: 503, statusText: 'Busy' });
    await page.whenStable();
    (page.nativeElement as HTMLElement)
      .querySelector<HTMLElement>('nv-failed-note ion-button')!
      .click();
    asked().flush(events(1));
    expect(await namesOn(page)).toEqual(['Event 1']);
  });

  it('finds what an address names, and leads home when there is nothing', async () => {
    const found = await open({}, { queryItemId: '7' });
    server.expectOne(({ url }) => url.endsWith('/singleitem')).flush(SEASON);
    asked().flush(events());
    await found.whenStable();
    expect(found.nativeElement.querySelector('nv-empty-list-note')).not.toBeNull();

    await open({}, { queryItemId: '8' });
    server
      .expectOne(({ url }) => url.endsWith('/singleitem'))
      .flush(null, { status: 404, statusText: '' });
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe('/app/home'));
  });

  it('never shows the events of another tag', async () => {
    const opera = await open({ item: tag(1), fromSearch: true });
    asked().flush(events(1));
    const jazz = await open({ item: tag(2), fromSearch: true });
    expect(await namesOn(jazz)).toEqual([]);
    asked().flush(events(2));
    expect(await namesOn(jazz)).toEqual(['Event 2']);

    // Back on the first list, which had to give way.
    opera.componentInstance.ionViewWillEnter();
    expect(await namesOn(opera)).toEqual([]);
    asked().flush(events(1));
    expect(await namesOn(opera)).toEqual(['Event 1']);

    // The other one, now below, does not take it away again on the next day.
    nextDay();
    asked().flush(events(3));
    expect(await namesOn(opera)).toEqual(['Event 3']);
  });

  it('lists what is on in a venue', async () => {
    const page = await open({}, { hostId: 5, queryItem: SEASON, embedded: true });
    const { request } = asked();
    expect(request.params.get('hostId')).toBe('5');
    expect(page.nativeElement.querySelector('ion-header')).toBeNull();
  });

  it('asks anew on another day for what the store holds, on screen and on the way back', async () => {
    const page = await open({}, { hostId: 5, queryItem: SEASON, embedded: true });
    asked().flush(events(1, 2));
    page.componentInstance.ionViewWillEnter();
    server.expectNone(() => true);
    today.update((day) => day + 1);
    page.componentInstance.ionViewWillEnter();
    asked().flush(events(2));
    expect(await namesOn(page)).toEqual(['Event 2']);
    nextDay();
    asked().flush(events(3));
    expect(await namesOn(page)).toEqual(['Event 3']);
  });
});

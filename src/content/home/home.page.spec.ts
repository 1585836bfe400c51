import { Location } from '@angular/common';
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { ADDITIONAL_TABS } from '../../core/ports/additional-tabs';
import { REGION_SELECTION } from '../../core/ports/region-selection';
import { AuthActions } from '../../store/actions/auth.actions';
import { initAction } from '../../store/actions/init.actions';
import { RegionActions } from '../../store/actions/region.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { overlay } from '../../store/model/overlay';
import { StorageKeys } from '../../store/model/storage-keys';
import { User } from '../../store/model/user';
import { editions } from '../../testing/editions';
import { startStore } from '../../testing/start-store';
import { ContentReloadEffects } from '../data/content-reload.effects';
import { QueryItemEffects } from '../data/query-item.effects';
import HomePage from './home.page';

const BERLIN = { id: 1, label: 'Berlin' };
const HAMBURG = { id: 2, label: 'Hamburg' };

const list = (...items: object[]) => ({
  items,
  resultsCount: items.length,
  totalCount: items.length,
});
const tonight = {
  id: 102,
  uri: '/queryitem/client',
  title: 'Tonight for $5',
  actionType: 'EVENTACTION',
  queryUri: '/events',
  queryData: { queryItemId: 102, allPerformances: true },
};
/** One record for each evening, as the server lists them. */
const evenings = (id: number, ...days: number[]) =>
  days.map((day) => ({
    id,
    basicEventInfo: { id, name: `Event ${id}` },
    selectedPerformance: { id: `${id}${day}`, date: `2030-05-${day}T19:30:00+02:00` },
  }));

@Component({
  selector: 'nv-second',
  template: 'What else there is',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class SecondPage {}

describe('the home tab', () => {
  const config = signal(editions.lmapp);
  let fixture: ComponentFixture<HomePage>;
  let server: HttpTestingController;
  let store: Store;

  beforeEach(async () => {
    config.set(editions.lmapp);
    TestBed.configureTestingModule({
      imports: [HomePage],
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideIonicAngular({ animated: false }),
        provideRouter([]),
        startStore(QueryItemEffects, ContentReloadEffects),
        provideTranslateService(),
        { provide: SALESCHANNEL_CONFIG, useValue: config },
        {
          provide: ADDITIONAL_TABS,
          useValue: { SecondPage: { component: () => SecondPage, inputs: {} } },
        },
        { provide: REGION_SELECTION, useValue: vi.fn() },
      ],
    });
    server = TestBed.inject(HttpTestingController);
    store = TestBed.inject(Store);
    await TestBed.compileComponents();
    fixture = TestBed.createComponent(HomePage);
    // What can wait for the first screen is there after the first touch.
    document.dispatchEvent(new Event('click'));
  });

  const page = () => fixture.nativeElement as HTMLElement;
  const all = (selector: string) => [...page().querySelectorAll<HTMLElement>(selector)];
  const chooseRegion = () =>
    store.dispatch(
      initAction({
        [StorageKeys.KEY_SELECTED_REGION]: JSON.stringify(BERLIN),
        [StorageKeys.KEY_AVAILABLE_REGIONS]: JSON.stringify([BERLIN, HAMBURG]),
      }),
    );
  const openSession = (availableRegions = [BERLIN, HAMBURG]) =>
    store.dispatch(AuthActions.requestCookiesSuccess({ availableRegions }));
  const request = async (path: string) => {
    await fixture.whenStable();
    return server.expectOne(({ url }) => url === `/api${path}`);
  };
  const pull = async () => {
    await fixture.whenStable();
    const complete = vi.fn();
    const refresher = page().querySelector('ion-refresher') as HTMLElement;
    Object.assign(refresher, { complete });
    refresher.dispatchEvent(new CustomEvent('ionRefresh'));
    return complete;
  };

  it.each([
    ['a region for the session', [() => openSession(), chooseRegion]],
    ['a session for the region', [chooseRegion, () => openSession()]],
  ])('asks for its content once there is %s', async (_, [first, second]) => {
    first();
    await fixture.whenStable();
    server.expectNone(() => true);
    second();
    const { request: asked } = await request('/queryitem/client');
    expect(asked.params.get('groupId')).toBe('11');
    expect(asked.params.get('regionId')).toBe('1');
  });

  it('shows the shape of a group, then its evenings in their order', async () => {
    chooseRegion();
    openSession();
    (await request('/queryitem/client')).flush(list(tonight));
    const events = await request('/events');
    expect(all('.title')[0].textContent).toBe('Tonight for $5');
    expect(all('nv-event-item-text-outside .nv-bar.name')).toHaveLength(4);

    const group = page().querySelector('nv-category-group');
    events.flush(list(...evenings(1, 14, 18), ...evenings(2, 12, 16)));
    await fixture.whenStable();
    expect(all('.name').map(({ textContent }) => textContent)).toEqual([
      'Event 2',
      'Event 1',
      'Event 2',
      'Event 1',
    ]);
    expect(all('.count')[0].textContent).toBe('4');
    expect(page().querySelector('nv-category-group')).toBe(group);

    // There are more than have come: nobody is told a wrong number.
    await pull();
    (await request('/queryitem/client')).flush(list(tonight));
    const more = await vi.waitFor(() => request('/events'));
    more.flush({ ...list(...evenings(1, 14)), totalCount: 9 });
    await fixture.whenStable();
    expect(all('.name')).not.toHaveLength(0);
    expect(all('.count')).toHaveLength(0);
  });

  it('says that there is nothing when nothing comes', async () => {
    chooseRegion();
    openSession();
    (await request('/queryitem/client')).flush(null);
    await fixture.whenStable();
    expect(all('nv-empty-list-note')).toHaveLength(1);

    // A pull asks again; then it may be a group that has nothing.
    await pull();
    (await request('/queryitem/client')).flush(list(tonight));
    (await request('/events')).flush(list());
    await fixture.whenStable();
    expect(all('nv-category-group nv-empty-list-note')).toHaveLength(1);
    expect(all('nv-category-group nv-content-item')).toHaveLength(0);
  });

  it('says that it did not work, and tries again', async () => {
    const failure = { status: 500, statusText: 'Oops' };
    const retry = async () => {
      await fixture.whenStable();
      expect(all('nv-empty-list-note')).toHaveLength(0);
      const [button, ...others] = all('nv-failed-note ion-button');
      expect(others).toEqual([]);
      button.click();
      await fixture.whenStable();
      expect(all('nv-failed-note')).toHaveLength(0);
    };
    chooseRegion();
    openSession();
    (await request('/queryitem/client')).flush(null, failure);
    await retry();
    (await request('/queryitem/client')).flush(list(tonight));
    (await request('/events')).flush(null, failure);
    await retry();
    (await request('/events')).flush(null, failure);
    await fixture.whenStable();

    // Without a tap, too, as soon as there is a network.
    vi.useFakeTimers();
    window.dispatchEvent(new Event('online'));
    await vi.advanceTimersByTimeAsync(3100);
    vi.useRealTimers();
    (await request('/events')).flush(list(...evenings(1, 14)));
    await fixture.whenStable();
    expect(all('.name')).toHaveLength(1);
  });

  it('loads once for another region, and shows nothing before that', async () => {
    chooseRegion();
    openSession();
    (await request('/queryitem/client')).flush(list({ ...tonight, queryUri: '' }));
    store.dispatch(
      RegionActions.hasBeenChanged({ selectedRegion: HAMBURG, userChangedRegion: true }),
    );
    await fixture.whenStable();
    server.expectNone(() => true);
    const asked = await vi.waitFor(() =>
      server.expectOne(({ params }) => params.get('groupId') === '11'),
    );
    expect(asked.request.params.get('regionId')).toBe('2');
  });

  it('ends a pull with the answer, and at once when there is nothing to ask for', async () => {
    openSession();
    expect(await pull()).toHaveBeenCalled();

    chooseRegion();
    (await request('/queryitem/client')).flush(list());
    const complete = await pull();
    const answer = await request('/queryitem/client');
    expect(complete).not.toHaveBeenCalled();
    answer.flush({}, { status: 500, statusText: 'Oops' });
    expect(complete).toHaveBeenCalledOnce();
  });

  it.each([
    ['SecondPage', 'What else there is'],
    ['UnknownPage', ''],
  ])('has %s beside it where the edition says so', async (additionalTabComponent, text) => {
    const location = TestBed.inject(Location);
    location.replaceState('', '', { initialTabIndex: 1 });
    const dynamicContentPage = { tabsButtonConfig: {}, additionalTabComponent };
    config.set(overlay(editions.lmapp, { APP_CONFIG: { pages: { dynamicContentPage } } }));
    const inView = () => all('nv-super-tab:not([inert])').map(({ textContent }) => textContent);
    await vi.waitFor(() => expect(inView()).toHaveLength(1));
    expect(inView()).not.toEqual(['What else there is']);
    openSession();
    await fixture.whenStable();
    expect(inView()).toEqual([text]);
    expect(all('nv-home-header')).toEqual([]);
    // Who comes back finds the tab that was open.
    expect(location.getState()).toEqual({});
  });

  it('offers the regions to a visitor without one', async () => {
    openSession();
    await fixture.whenStable();
    expect(all('.whom button')).toHaveLength(0);
    store.dispatch(AuthActions.loginSuccess());
    await fixture.whenStable();
    expect(all('.whom button')).toHaveLength(1);
  });

  it.each<[string, (typeof BERLIN)[], Partial<User>, string]>([
    ['the region, where there are several', [BERLIN, HAMBURG], { firstname: 'Ann' }, 'Berlin,'],
    ['the visitor, where there is one', [BERLIN], { firstname: 'Ann' }, 'Ann,'],
    ['anybody without a name', [BERLIN], {}, 'generic.labels.you,'],
  ])('greets %s', async (_, regions, user, name) => {
    chooseRegion();
    openSession(regions);
    store.dispatch(AuthActions.persistLogin({ user: { id: 1, ...user } }));
    await fixture.whenStable();
    expect(all('.whom')[0].textContent.trim()).toBe(name);
  });
});

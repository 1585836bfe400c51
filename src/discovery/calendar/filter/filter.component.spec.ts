import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { EventFilter } from '../../../store/model/event-query';
import { FilterCategory } from '../../../store/model/event.enums';
import { filterCategoryDefaults, FilterCategoryEntity, SetFiltersEvent } from './filter-categories';
import { FilterComponent } from './filter.component';

const option = (id: number | string) => ({ id, value: `${id}` });
const [, hosts, promotions] = filterCategoryDefaults;
const loaded: FilterCategoryEntity[] = [
  { ...hosts, loaded: true, options: [1, 2].map(option) },
  { ...promotions, loaded: true, options: ['U30', 'Studi'].map(option) },
];

describe('the filter sheet', () => {
  const open = async (
    inputs: { eventFilter?: Partial<EventFilter>; filterCategory?: FilterCategory },
    entities = loaded,
  ) => {
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal({ APP_CONFIG: {} }) },
      ],
    });
    const fixture = TestBed.createComponent(FilterComponent);
    const refs = fixture.componentRef;
    for (const [name, value] of Object.entries({ filterCategoryEntities: entities, ...inputs }))
      refs.setInput(name, value);
    const events: SetFiltersEvent[] = [];
    refs.instance.setFilters.subscribe((event) => events.push(event));
    await fixture.whenStable();
    const root = fixture.nativeElement as HTMLElement;
    return {
      events,
      refs,
      fixture,
      confirm: () => root.querySelector<HTMLElement>('ion-footer ion-button')?.click(),
      tick: async (index: number, checked: boolean) => {
        root
          .querySelectorAll('ion-checkbox')
          [index].dispatchEvent(new CustomEvent('ionChange', { detail: { checked } }));
        await fixture.whenStable();
      },
    };
  };

  it.each<[string, Parameters<typeof open>[0], SetFiltersEvent]>([
    [
      'without a choice among all houses',
      { filterCategory: FilterCategory.Host },
      {
        filter: { hostIds: [1, 2] },
        filterResetOptions: { reset: true, backendFilterAttribute: 'hostIds' },
      },
    ],
    [
      'with all houses and no promotion',
      {},
      { filter: { hostIds: [1, 2], promotionTagLabels: [] } },
    ],
    [
      'with what is in use',
      { eventFilter: { hostIds: [2], promotionTagLabels: ['U30'] } },
      { filter: { hostIds: [2], promotionTagLabels: ['U30'] } },
    ],
  ])('answers %s', async (_, inputs, expected) => {
    const { events, confirm } = await open(inputs);
    confirm();
    expect(events).toEqual([expected]);
  });

  it('keeps ticks when a list arrives late, and the filter of a list that never comes', async () => {
    const eventFilter = { hostIds: [2], promotionTagLabels: ['U30'] };
    const onlyHosts = [loaded[0], { ...promotions, fetching: true }];
    const { events, confirm, tick, refs, fixture } = await open({ eventFilter }, onlyHosts);
    await tick(0, true);
    confirm();
    refs.setInput('filterCategoryEntities', loaded);
    await fixture.whenStable();
    confirm();
    expect(events).toEqual([
      { filter: { hostIds: [1, 2] } },
      { filter: { hostIds: [1, 2], promotionTagLabels: ['U30'] } },
    ]);
  });
});

/*
 * Checks that the list store reaches the same venues in three ways: through the one curated group,
 * through an item handed over by navigation, and through an id in the address. Each row gives
 * route parameters, navigation state, and the query item request with its answer, if one is
 * expected. Title and venues must come out the same.
 */
import { Location } from '@angular/common';
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { QueryItemEffects } from '../../../content/data/query-item.effects';
import { REGION_SELECTION } from '../../../core/ports/region-selection';
import { AuthActions } from '../../../store/actions/auth.actions';
import { initAction } from '../../../store/actions/init.actions';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { StorageKeys } from '../../../store/model/storage-keys';
import { startStore } from '../../../testing/start-store';
import { HostListStore } from './host-list.store';

const LIST = { id: 7, title: 'In Berlin', queryUri: '/hostscache', queryData: { regionIds: [1] } };
/**
 * regionIds comes from the queryData of LIST, so this address shows that the query item found its
 * way into the request.
 */
const VENUES = '/api/hostscache?regionIds=1&offset=0&salesChannelKey=lmapp';

it.each([
  ['the only group of the tab', {}, {}, '/api/queryitem/client', { items: [LIST] }],
  ['a hit of the search', {}, { item: LIST, fromSearch: true }, undefined, undefined],
  ['an address', { queryItemId: '7' }, {}, '/api/queryitem/client/singleitem', LIST],
])('lists the venues of %s', async (_, params, state, address, answer) => {
  const config = { BASE_API_URL: '/api', SALESCHANNEL: 'lmapp' };
  const APP_CONFIG = { queryItemGroups: { hosts: 12 } };
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      startStore(QueryItemEffects),
      provideTranslateService(),
      HostListStore,
      { provide: SALESCHANNEL_CONFIG, useValue: signal({ ...config, APP_CONFIG }) },
      { provide: REGION_SELECTION, useValue: vi.fn() },
      { provide: Location, useValue: { getState: () => state } },
      { provide: ActivatedRoute, useValue: { snapshot: { paramMap: convertToParamMap(params) } } },
    ],
  });
  const store = TestBed.inject(Store);
  const region = JSON.stringify({ id: 1, label: 'Berlin' });
  // The list store loads nothing while the region is undefined, so one is put in place before it
  // is made.
  store.dispatch(initAction({ [StorageKeys.KEY_SELECTED_REGION]: region }));
  store.dispatch(AuthActions.requestCookiesSuccess({}));
  const list = TestBed.inject(HostListStore);
  const server = TestBed.inject(HttpTestingController);
  TestBed.tick();
  // A hit of the search brings its item along and has no request to answer here.
  if (address) server.expectOne(({ url }) => url === address).flush(answer!);
  // With the curated group the answer changes the only item, and the effect has to run again
  // before the venues are asked for.
  TestBed.tick();
  // expectOne also fails if the venues were asked for twice.
  server.expectOne(VENUES).flush({ items: [{ id: 5 }] });
  expect([list.queryItem()?.title, list.hosts()]).toEqual(['In Berlin', [{ id: 5 }]]);
});

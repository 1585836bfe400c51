import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { startStore } from '../../testing/start-store';
import { EventsActions } from '../actions/events.actions';
import { RegionActions } from '../actions/region.actions';
import { EventItem } from '../model/event';
import { RegionsSelectors } from '../selectors/regions.selectors';
import { RootState } from '../state/root.state';

it('goes on with all other slices when one cannot take an answer', () => {
  const handleError = vi.fn();
  TestBed.configureTestingModule({
    providers: [startStore(), { provide: ErrorHandler, useValue: { handleError } }],
  });
  const store = TestBed.inject<Store<RootState>>(Store);

  store.dispatch(EventsActions.fetchSuccess({ eventItem: null as unknown as EventItem }));
  expect(handleError).toHaveBeenCalled();

  const selectedRegion = { id: 4, label: 'Wien' };
  store.dispatch(RegionActions.hasBeenChanged({ selectedRegion, userChangedRegion: true }));
  expect(store.selectSignal(RegionsSelectors.selectSelectedRegion)()).toEqual(selectedRegion);
});

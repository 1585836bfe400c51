import { ErrorHandler, inject, Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { tap, throwError } from 'rxjs';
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

it('lets an effect that always fails end no other, nor itself', () => {
  const heard: string[] = [];

  @Injectable()
  class Failing {
    private readonly actions$ = inject(Actions);
    readonly atOnce$ = createEffect(() => throwError(() => 'at once'), { dispatch: false });
    readonly always$ = createEffect(
      () =>
        this.actions$.pipe(
          ofType(RegionActions.set),
          tap(() => {
            heard.push('failing');
            throw new Error('always');
          }),
        ),
      { dispatch: false },
    );
    readonly never$ = createEffect(
      () =>
        this.actions$.pipe(
          ofType(RegionActions.set),
          tap(() => heard.push('sound')),
        ),
      { dispatch: false },
    );
  }

  TestBed.configureTestingModule({
    providers: [startStore(Failing), { provide: ErrorHandler, useValue: { handleError: vi.fn() } }],
  });
  const store = TestBed.inject(Store);
  for (let time = 0; time < 20; time++)
    store.dispatch(RegionActions.set({ regionId: 4, userChangedRegion: true }));
  expect(heard.filter((name) => name === 'failing')).toHaveLength(20);
  expect(heard.filter((name) => name === 'sound')).toHaveLength(20);
});

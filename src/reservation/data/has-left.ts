import { Actions, ofType } from '@ngrx/effects';
import { filter, Observable } from 'rxjs';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { Id, isSameId } from '../../store/model/key';

/** Whoever has left the page of a performance must not meet its questions on another one. */
export const hasLeft$ = (actions$: Actions, performanceId: Id = ''): Observable<unknown> =>
  actions$.pipe(
    ofType(PerformanceReservationActions.reset),
    filter((left) => isSameId(left.performanceId, performanceId)),
  );

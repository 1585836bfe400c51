import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { catchError, EmptyError, map, mergeMap, of } from 'rxjs';
import { PackageActions } from '../../store/actions/package.actions';
import { PackageProvider } from './package.provider';

@Injectable()
export class PackageEffects {
  private readonly actions$ = inject(Actions);
  private readonly packageProvider = inject(PackageProvider);

  readonly fetchPerformancesForPackage$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PackageActions.fetchPerformanceForPackage),
      mergeMap(({ packageId, eventId, queryData }) => {
        const { performanceId } = queryData;
        return this.packageProvider
          .fetchRelevantPerformancesForPackage$(packageId, eventId, queryData)
          .pipe(
            map((eventItem) =>
              PackageActions.fetchPerformanceForPackageSuccess({ eventItem, performanceId }),
            ),
            catchError((error) =>
              of(
                PackageActions.fetchPerformanceForPackageError({
                  packageId,
                  eventId,
                  performanceId,
                  isUnknown: error instanceof EmptyError,
                }),
              ),
            ),
          );
      }),
    ),
  );
}

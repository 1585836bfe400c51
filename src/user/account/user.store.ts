/*
 * Holds the donations of the user page, and how far their loading has got, in a signal store. Each
 * call of loadContributions by a signed-in customer goes through one subject, whose single
 * subscription fetches the list and writes it into the state. That subscription ends together with
 * the store.
 */
import { ErrorHandler, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { patchState, signalStore, withMethods, withState } from '@ngrx/signals';
import { Store } from '@ngrx/store';
import { catchError, EMPTY, finalize, Subject, switchMap } from 'rxjs';
import { ContributionService } from '../../memberships/contributions/contribution.service';
import { LoadingState } from '../../store/model/content.enums';
import { Contribution } from '../../store/model/contribution';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';

interface UserPageState {
  loadingState: LoadingState;
  contributions: Contribution[] | undefined;
}
const initialState: UserPageState = {
  loadingState: LoadingState.INIT,
  contributions: undefined,
};

/** What only the user page shows: donations. A failure leaves those that are known. */
@Injectable()
export class UserStore extends signalStore(
  withState(initialState),
  withMethods((store) => {
    const shared = inject<Store<RootState>>(Store);
    const contributionService = inject(ContributionService);
    const errorHandler = inject(ErrorHandler);
    const visits$ = new Subject<void>();
    const setLoading = () => patchState(store, { loadingState: LoadingState.LOADING });
    const setLoaded = () => patchState(store, { loadingState: LoadingState.LOADED });
    const updateContributions = ({ contributions }: { contributions: Contribution[] }) =>
      patchState(store, { contributions });

    visits$
      .pipe(
        switchMap(() => {
          // A new visit drops the fetch that is still running, and the finalize of that fetch sets
          // LOADED. LOADING is set after that, so the state is right for the new fetch.
          setLoading();
          return contributionService.fetchContributions$().pipe(
            catchError((error) => {
              // Caught inside switchMap, so the subscription to the visits survives and a later
              // visit can try again. EMPTY brings no list: a first fetch that fails ends in LOADED
              // with contributions still undefined.
              errorHandler.handleError(error);
              return EMPTY;
            }),
            finalize(setLoaded),
          );
        }),
        takeUntilDestroyed(),
      )
      .subscribe((contributions) => updateContributions({ contributions }));

    return {
      setLoading,
      setLoaded,
      updateContributions,
      loadContributions(): void {
        // For a visitor who is signed out nothing is sent, and the loading state stays as it was.
        if (readNow(shared, AuthSelectors.authenticated)) visits$.next();
      },
    };
  }),
) {}

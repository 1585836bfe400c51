/*
 * Fetches the legal texts and FAQs on request and answers with a success or an error action.
 * Requests run side by side, so a second text doesn't cancel the first.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { catchError, map, mergeMap, of } from 'rxjs';
import { SaleschannelActions } from '../../store/actions/saleschannel.actions';
import { SaleschannelProvider } from './saleschannel.provider';

@Injectable()
export class SaleschannelEffects {
  private readonly actions$ = inject(Actions);
  private readonly saleschannelProvider = inject(SaleschannelProvider);

  /**
   * The error is caught inside mergeMap: caught outside, it would end the listening to later
   * requests. legalTextType goes along in both outcomes, since answers may come in another order
   * than the requests.
   */
  readonly fetchLegalText$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SaleschannelActions.fetchLegalText),
      mergeMap(({ legalTextType }) =>
        this.saleschannelProvider.fetchLegalText$(legalTextType).pipe(
          map((legalText) =>
            // An answer without a text would leave the reader waiting.
            legalText?.legalText
              ? SaleschannelActions.fetchLegalTextSuccess({ legalTextType, legalText })
              : SaleschannelActions.fetchLegalTextError({ legalTextType }),
          ),
          catchError(() => of(SaleschannelActions.fetchLegalTextError({ legalTextType }))),
        ),
      ),
    ),
  );

  /**
   * A null answer counts as an empty list, not as an error.
   */
  readonly fetchFAQs$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SaleschannelActions.fetchFAQs),
      mergeMap(() =>
        this.saleschannelProvider.fetchFAQs$().pipe(
          map((faqs) => SaleschannelActions.fetchFAQsSuccess({ faqs: faqs ?? [] })),
          catchError(() => of(SaleschannelActions.fetchFAQsError())),
        ),
      ),
    ),
  );
}

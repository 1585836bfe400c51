import { TestBed } from '@angular/core/testing';
import { ofType } from '@ngrx/effects';
import { Action, ScannedActionsSubject } from '@ngrx/store';
import { filter, map, mergeMap, Subject, takeUntil } from 'rxjs';
import { EarlyActions } from './early-actions';

describe('an effect that starts late', () => {
  it('hears of everything once, and what came before a request does not end it', () => {
    const all$ = new Subject<Action>();
    TestBed.configureTestingModule({
      providers: [{ provide: ScannedActionsSubject, useValue: all$ }],
    });
    const early = TestBed.inject(EarlyActions);
    const happen = (...types: string[]) => types.forEach((type) => all$.next({ type }));
    const asked: unknown[] = [];
    const answer$ = new Subject<void>();
    const answered: unknown[] = [];

    happen('ask 1', 'end', 'ask 2');
    early.startWithPast((actions$) => {
      const end$ = actions$.pipe(ofType('end'));
      actions$
        .pipe(
          filter(({ type }) => type.startsWith('ask')),
          mergeMap((action) => {
            asked.push(action.type);
            return answer$.pipe(
              map(() => action.type),
              takeUntil(end$),
            );
          }),
        )
        .subscribe((type) => answered.push(type));
      // What another answers at once is new to all.
      let isFirst = true;
      actions$.pipe(ofType('ask 1')).subscribe(() => {
        if (isFirst) happen('ask 3');
        isFirst = false;
      });
    });
    expect(asked).toEqual(['ask 1', 'ask 2', 'ask 3']);
    answer$.next();
    expect(answered).toEqual(['ask 2', 'ask 3']);

    happen('end', 'ask 1');
    answer$.next();
    expect(answered).toEqual(['ask 2', 'ask 3', 'ask 1']);
  });
});

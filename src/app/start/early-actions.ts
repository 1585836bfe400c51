import { inject, Injectable } from '@angular/core';
import { Action, ScannedActionsSubject } from '@ngrx/store';

/** The first screen can be there before the effects are: what it asks for waits for them. */
@Injectable({ providedIn: 'root' })
export class EarlyActions {
  private readonly actions$ = inject(ScannedActionsSubject);
  private readonly waiting: Action[] = [];
  private readonly collecting = this.actions$.subscribe((action) => this.waiting.push(action));

  /** Goes past the reducers, which have seen it all. */
  handOver(startEffects: () => void): void {
    this.collecting.unsubscribe();
    startEffects();
    this.waiting.forEach((action) => this.actions$.next(action));
  }
}

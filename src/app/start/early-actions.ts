import { inject, Injectable } from '@angular/core';
import { Actions } from '@ngrx/effects';
import { Action, ScannedActionsSubject } from '@ngrx/store';
import { defer, from, merge } from 'rxjs';

/** The first screen can be there before the effects are: what it asks for waits for them. */
@Injectable({ providedIn: 'root' })
export class EarlyActions {
  private readonly actions$ = inject(ScannedActionsSubject);
  private readonly waiting: Action[] = [];
  private readonly collecting = this.actions$.subscribe((action) => this.waiting.push(action));

  /** For effects that start now: what comes, and before it everything since the beginning. */
  fromTheStart(): Actions {
    return new Actions(defer(() => merge(this.actions$, from([...this.waiting]))));
  }

  /** The last effects have started. */
  forget(): void {
    this.collecting.unsubscribe();
    this.waiting.length = 0;
  }
}

import { inject, Injectable } from '@angular/core';
import { Actions } from '@ngrx/effects';
import { Action, ScannedActionsSubject } from '@ngrx/store';
import { Observable, Subscriber } from 'rxjs';

/**
 * The first screen can be there before the effects are: what it asks for waits for them.
 *
 * The past is told one action after another, and each as if it were happening now. A `takeUntil` that
 * is opened while an old action is told hears only what came after that action: something older would
 * end at once what has only just begun.
 */
@Injectable({ providedIn: 'root' })
export class EarlyActions {
  private readonly actions$ = inject(ScannedActionsSubject);
  private readonly past: Action[] = [];
  private readonly collecting = this.actions$.subscribe((action) => this.past.push(action));
  /** From here on, the past is news to whoever subscribes now. */
  private unheard = Infinity;
  private readonly fromTheStart = new Actions(
    new Observable<Action>((listener) => {
      const missed = this.unheard;
      const actions = this.past.slice(missed);
      listener.add(this.actions$.subscribe((action) => this.tell(listener, action, Infinity)));
      actions.forEach((action, index) => this.tell(listener, action, missed + index + 1));
    }),
  );

  /**
   * Effects that start now hear of everything since the beginning. What they ask for in answer to it
   * is only ended by what came later.
   */
  startWithPast(start: (actions: Actions) => void): void {
    this.at(0, () => start(this.fromTheStart));
  }

  /** The last effects have started. */
  forget(): void {
    this.collecting.unsubscribe();
    this.past.length = 0;
  }

  private tell(listener: Subscriber<Action>, action: Action, next: number): void {
    this.at(next, () => listener.next(action));
  }

  private at(moment: number, run: () => void): void {
    const before = this.unheard;
    this.unheard = moment;
    try {
      run();
    } finally {
      this.unheard = before;
    }
  }
}

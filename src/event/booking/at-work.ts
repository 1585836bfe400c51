import { computed, Injectable, signal } from '@angular/core';
import { defer, finalize, Observable, ObservableInput } from 'rxjs';

/** Whether the visitor waits for what a tap has started. While they are asked something, they don't. */
@Injectable({ providedIn: 'root' })
export class AtWork {
  private readonly count = signal(0);
  readonly isAtWork = computed(() => this.count() > 0);

  /** Until it ends, or nobody waits for it any more. */
  show$<Answer>(start: () => ObservableInput<Answer>): Observable<Answer> {
    return defer(() => {
      this.count.update((count) => count + 1);
      return start();
    }).pipe(finalize(() => this.count.update((count) => count - 1)));
  }
}

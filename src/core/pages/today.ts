import { inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { DateTime } from 'luxon';
import { interval, skip } from 'rxjs';
import { APP_PLUGIN } from '../../device/plugins/app.plugin';

const MINUTE = 60_000;

/** The day on the clock of the device. A phone keeps the app alive for days. */
@Injectable({ providedIn: 'root' })
export class Today {
  private readonly day = signal(DateTime.now().startOf('day'), { equal: (a, b) => +a === +b });
  private isInFront = true;
  /** Changes when the visitor is there to see it: what follows on it may ask the server. */
  readonly date = this.day.asReadonly();
  /** Each day that begins while somebody listens. */
  readonly next$ = toObservable(this.day).pipe(skip(1));

  constructor() {
    void inject(APP_PLUGIN).onStateChange(({ isActive }) => {
      this.isInFront = isActive;
      this.look();
    });
    interval(MINUTE)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.look());
  }

  private look(): void {
    if (this.isInFront) this.day.set(DateTime.now().startOf('day'));
  }
}

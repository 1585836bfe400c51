import { Pipe, PipeTransform } from '@angular/core';
import { DateTime, DurationObjectUnits, DurationUnit } from 'luxon';
import { interval, map, Observable, startWith, takeWhile } from 'rxjs';

const ALL_UNITS: DurationUnit[] = ['years', 'months', 'days', 'hours', 'minutes', 'seconds'];

/** The time left, anew every second. Null once it is over, and where there is no date. */
@Pipe({ name: 'countdown' })
export class CountdownPipe implements PipeTransform {
  transform(
    date: string | null | undefined,
    units: readonly DurationUnit[] = ALL_UNITS,
  ): Observable<DurationObjectUnits | null> {
    const end = DateTime.fromISO(date ?? '');
    return interval(1000).pipe(
      startWith(0),
      map(() => {
        // The milliseconds take the remainder, so that the other units are whole numbers.
        const left = end.diff(DateTime.now(), [...units, 'milliseconds']);
        return left.toMillis() > 0 ? left.toObject() : null;
      }),
      takeWhile((left) => left !== null, true),
    );
  }
}

import { DOCUMENT, inject, Injectable, signal } from '@angular/core';
import { ScannedActionsSubject } from '@ngrx/store';
import { debounceTime, firstValueFrom, fromEvent, merge } from 'rxjs';

/** So long after the last action the first screen has all that it asked for. */
const QUIET = 3000;
/** A tap counts once it is over: what moves below a finger would hand it to another card. */
const TOUCHES = ['click', 'pointercancel', 'wheel', 'keydown'];

/** What the first screen can do without waits for its rest, or for the visitor's first touch. */
@Injectable({ providedIn: 'root' })
export class FirstRest {
  private readonly document = inject(DOCUMENT);
  readonly comes = firstValueFrom(
    merge(
      inject(ScannedActionsSubject).pipe(debounceTime(QUIET)),
      ...TOUCHES.map((touch) => fromEvent(this.document, touch, { capture: true })),
    ),
  );
  readonly hasCome = signal(false);

  constructor() {
    void this.comes.then(() => this.hasCome.set(true));
  }
}

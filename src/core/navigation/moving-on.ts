import { inject } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import { filter, Observable } from 'rxjs';

/** Emits when the visitor moves on: what a screen asked or waits for must not appear on the next. */
export const injectMovingOn = (): Observable<unknown> =>
  inject(Router).events.pipe(filter((event) => event instanceof NavigationStart));

import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

/** Asked before the logout from an account without a password. */
@Injectable({ providedIn: 'root' })
export class LogoutQuestion {
  /** Whichever way it closes: whoever has not logged out by then stays. */
  readonly closed$ = new Subject<void>();
}

import { inject, Injectable } from '@angular/core';
import { debounceTime, filter, Subject } from 'rxjs';
import { NETWORK_PLUGIN } from '../../device/plugins/network.plugin';

/** A network that has just come back is often gone again a moment later. */
const SETTLED = 3000;

/** Tells when the device is online again: what could not be loaded meanwhile can be asked for. */
@Injectable({ providedIn: 'root' })
export class ConnectionReturn {
  private readonly changes$ = new Subject<boolean>();
  readonly returned$ = this.changes$.pipe(debounceTime(SETTLED), filter(Boolean));

  constructor() {
    inject(NETWORK_PLUGIN).onChange((isConnected) => this.changes$.next(isConnected));
  }
}

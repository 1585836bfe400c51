import { Injectable } from '@angular/core';

/** The deep-link and attribution service. Not connected yet: it opens no links and knows no user. */
@Injectable({ providedIn: 'root' })
export class BranchProvider {
  init(): void {
    // Nothing to start.
  }

  logout$(): Promise<void> {
    return Promise.resolve();
  }
}

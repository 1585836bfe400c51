import { Injectable } from '@angular/core';

/** The marketing-automation service. Not connected yet: it is told nothing. */
@Injectable({ providedIn: 'root' })
export class CleverTapProvider {
  init(): void {
    // Nothing to start.
  }

  notifyDeviceReady(): void {
    // Nobody to notify.
  }

  registerPush(): void {
    // Nobody to send anything.
  }

  updateProfile(): Promise<void> {
    return Promise.resolve();
  }
}

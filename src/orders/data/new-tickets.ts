import { Injectable } from '@angular/core';

/** After a purchase: whoever opens their evenings next looks for the tickets. */
@Injectable({ providedIn: 'root' })
export class NewTickets {
  private areSought = false;

  announce(): void {
    this.areSought = true;
  }

  /** True once. */
  take(): boolean {
    const { areSought } = this;
    this.areSought = false;
    return areSought;
  }
}

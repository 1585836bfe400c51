import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { Overlays } from '../../core/overlay/overlays';
import { RouterActions } from '../../store/actions/router.actions';

/** For orders that may have gone through: the visitor's tickets tell. */
@Injectable({ providedIn: 'root' })
export class UnknownOutcome {
  private readonly store = inject(Store);
  private readonly overlays = inject(Overlays);

  async tell(): Promise<void> {
    const { role } = await this.overlays.ask({
      header: 'payment.unknown.title',
      message: 'payment.unknown.text',
      outlastsPage: true,
      buttons: [
        { text: 'button.close', role: 'cancel' },
        { text: 'payment.unknown.orders', role: 'orders' },
      ],
    });
    if (role === 'orders') this.showOrders();
  }

  /** The checkout goes: its cart may be paid. */
  showOrders(): void {
    const extras = { replaceUrl: true };
    this.store.dispatch(RouterActions.navigate(['app', 'user', 'order-overview'], extras));
  }
}

import { DestroyRef, inject, Injectable } from '@angular/core';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { Store } from '@ngrx/store';
import { Subject, Subscription } from 'rxjs';
import { injectDeviceBack } from '../../core/navigation/device-back';
import { INITIAL_HREF } from '../../core/navigation/initial-href';
import { RouterService } from '../../core/navigation/router.service';
import { RootState } from '../../store/state/root.state';
import { stopCheckout } from '../data/stop-checkout';

/** The way back from the pages about a membership, also by the device's own button. */
@Injectable()
export class InfoPageExit {
  readonly left$ = new Subject<void>();
  private readonly store = inject<Store<RootState>>(Store);
  private readonly routerService = inject(RouterService);
  private readonly routerOutlet = inject(IonRouterOutlet, { optional: true });
  private readonly takeBackButton = injectDeviceBack(5, () => this.close());
  private backButton?: Subscription;

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      this.left$.next();
      this.leave();
    });
  }

  enter(): void {
    this.backButton ??= this.takeBackButton();
  }

  stopWaiting(): void {
    this.left$.next();
    stopCheckout(this.store);
  }

  leave(): void {
    this.backButton?.unsubscribe();
    this.backButton = undefined;
  }

  close(): void {
    void this.routerService.goBack(this.routerOutlet, `/${INITIAL_HREF}`);
  }
}

import { DestroyRef, inject, Injectable } from '@angular/core';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { Platform } from '@ionic/angular/platform';
import { Subject, Subscription } from 'rxjs';
import { INITIAL_HREF } from '../../core/navigation/initial-href';
import { RouterService } from '../../core/navigation/router.service';

/** The way back from the pages about a membership, also by the device's own button. */
@Injectable()
export class InfoPageExit {
  /** Nobody waits for an answer any more. */
  readonly left$ = new Subject<void>();
  private readonly platform = inject(Platform);
  private readonly routerService = inject(RouterService);
  private readonly routerOutlet = inject(IonRouterOutlet, { optional: true });
  private backButton?: Subscription;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.leave());
  }

  enter(): void {
    this.backButton ??= this.platform.backButton.subscribeWithPriority(5, () => this.close());
  }

  leave(): void {
    this.left$.next();
    this.backButton?.unsubscribe();
    this.backButton = undefined;
  }

  close(): void {
    void this.routerService.goBack(this.routerOutlet, `/${INITIAL_HREF}`);
  }
}

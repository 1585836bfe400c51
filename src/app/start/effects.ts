import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { contentEffects } from '../../content/effects';
import { coreEffects } from '../../core/effects';
import { EVENT_SOURCE } from '../../core/ports/event-source';
import { deviceEffects } from '../../device/effects';
import { discoveryEffects } from '../../discovery/effects';
import { EventProvider } from '../../discovery/events/data/event.provider';
import { eventEffects } from '../../event/effects';
import { membershipsEffects } from '../../memberships/effects';
import { ordersEffects } from '../../orders/effects';
import { packagesEffects } from '../../packages/effects';
import { paymentEffects } from '../../payment/effects';
import { peopleEffects } from '../../people/effects';
import { reservationEffects } from '../../reservation/effects';
import { seatplanEffects } from '../../seatplan/effects';
import { sessionEffects } from '../../session/effects';
import { userEffects } from '../../user/effects';

/** Every effect that the app has for its whole life. Others load with the screens that need them. */
export function startEffects(injector: EnvironmentInjector): void {
  createEnvironmentInjector(
    [
      { provide: EVENT_SOURCE, useExisting: EventProvider },
      provideEffects(
        ...coreEffects,
        ...deviceEffects,
        ...sessionEffects,
        ...peopleEffects,
        ...membershipsEffects,
        ...reservationEffects,
        ...eventEffects,
        ...seatplanEffects,
        ...contentEffects,
        ...discoveryEffects,
        ...paymentEffects,
        ...ordersEffects,
        ...packagesEffects,
        ...userEffects,
      ),
    ],
    injector,
  );
}

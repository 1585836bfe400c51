import { contentEffects } from '../../content/effects';
import { coreEffects } from '../../core/effects';
import { deviceEffects } from '../../device/effects';
import { discoveryEffects } from '../../discovery/effects';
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

/**
 * Every effect that the app has for its whole life. Others load with the screens that need them.
 * They start in this order: first those of the screens that a link opens.
 */
export const allEffects = [
  ...eventEffects,
  ...seatplanEffects,
  ...reservationEffects,
  ...packagesEffects,
  ...coreEffects,
  ...sessionEffects,
  ...deviceEffects,
  ...peopleEffects,
  ...membershipsEffects,
  ...discoveryEffects,
  ...paymentEffects,
  ...ordersEffects,
  ...userEffects,
  ...contentEffects,
];

import { SubscriptionEffects } from './data/subscription.effects';

export const membershipsEffects = [SubscriptionEffects];

import { CreditsEffects } from './credits/credits.effects';
import { SubscriptionEffects } from './data/subscription.effects';

export const membershipsEffects = [CreditsEffects, SubscriptionEffects];

import { BookabilityEffects } from './data/bookability.effects';

export const paymentEffects = [BookabilityEffects];

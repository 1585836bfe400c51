/*
 * Gathers two effect classes in one array for joint registration.
 */
import { CartEffects } from './data/cart.effects';
import { QuotaEffects } from './quota/quota.effects';

export const seatplanEffects = [CartEffects, QuotaEffects];

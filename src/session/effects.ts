import { AuthEffects } from './data/auth.effects';

export const sessionEffects = [AuthEffects];

import { AccountDeletionEffects } from './data/account-deletion.effects';
import { AuthEffects } from './data/auth.effects';

export const sessionEffects = [AuthEffects, AccountDeletionEffects];

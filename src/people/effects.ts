import { PermissionsEffects } from './data/permissions.effects';

export const peopleEffects = [PermissionsEffects];

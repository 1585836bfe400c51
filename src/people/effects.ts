import { FriendsEffects } from './data/friends.effects';
import { PermissionsEffects } from './data/permissions.effects';

export const peopleEffects = [FriendsEffects, PermissionsEffects];

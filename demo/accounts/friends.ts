/*
 * Turns the permissions between a user and others into a list of friends, with one entry per
 * person and the status as seen from the user's side.
 */
import { FriendStatus } from '../../src/store/model/account.enums';
import { Friend, Permission } from '../../src/store/model/friend';
import { PermissionStatus } from '../../src/store/model/seat.enums';
import { User } from '../../src/store/model/user';
import { permissionsOf } from './permissions';

/** Everybody whom a permission joins with the user, once. */
export function friendsOf(user: User): Friend[] {
  // Keyed by the user object itself, so two permissions with the same person meet in one entry.
  const friends = new Map<User, Friend>();
  for (const permission of permissionsOf(user)) {
    const other = permission.permittee === user ? permission.permitter : permission.permittee;
    const status = statusOf(permission, user);
    // Two people may have asked each other: what they agreed on counts.
    if (status === FriendStatus.None || friends.get(other)?.status === FriendStatus.Approved)
      continue;
    const { id, firstname, lastname, email, profilePicture } = other;
    const person = { id, firstname, lastname, email, profilePicture };
    // Of two open requests the later one in the list wins, and an approved one replaces either.
    friends.set(other, { ...person, status, permissionId: permission.id });
  }
  return [...friends.values()];
}

function statusOf({ permissionState, permittee }: Permission, user: User): FriendStatus {
  if (permissionState === PermissionStatus.APPROVED) return FriendStatus.Approved;
  if (permissionState !== PermissionStatus.REQUESTED) return FriendStatus.None;
  // The permittee is the one who asked, so for them the other is the invited friend.
  return permittee === user ? FriendStatus.InvitedFriend : FriendStatus.InvitedByFriend;
}

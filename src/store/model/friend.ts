import { FriendStatus } from './account.enums';
import { Image } from './image';
import { PermissionStatus } from './seat.enums';
import { User } from './user';

export interface Friend {
  id: number;
  firstname?: string;
  lastname?: string;
  email?: string;
  profilePicture?: Image;
  status?: FriendStatus;
  /** The permission that carries the friendship. */
  permissionId: number;
}

/** Lets the permittee book in the permitter's name. */
export interface Permission {
  id: number;
  permitter: User;
  permittee: User;
  permissionState: PermissionStatus;
}

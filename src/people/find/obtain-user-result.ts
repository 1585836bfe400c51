import { User } from '../../store/model/user';

/** Whom the visitor found. Nothing at all when the sheet was closed on the way. */
export interface ObtainUserResult {
  addCurrentUser?: boolean;
  email?: string;
  /** False: the person has only been asked. */
  hasPermission?: boolean;
  /** Somebody who has already given leave. */
  permitter?: User;
  /** Somebody who has an account from now on. */
  user?: User;
}

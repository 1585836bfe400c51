import { User } from '../../src/store/model/user';
import { Session } from '../accounts/sessions';
import { Failure } from './failure';

/** For what only somebody who has logged in may ask. */
export function visitor({ user }: Session): User {
  if (!user.authenticated) throw new Failure(401, { errorStatusLabel: 'UNAUTHORIZED' });
  return user;
}

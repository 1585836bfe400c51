import { Friend } from '../../store/model/friend';

/** For sentences about a friend: what the server doesn't know is left out. */
export const namesOf = (friend?: Friend): { firstname: string; lastname: string } => ({
  firstname: friend?.firstname ?? '',
  lastname: friend?.lastname ?? '',
});

import { Permission } from '../../src/store/model/friend';
import { PermissionStatus } from '../../src/store/model/seat.enums';
import { User } from '../../src/store/model/user';
import { accountOf, DEMO_LOGIN } from './accounts';
import { PEOPLE, personOf } from './people';

/** How long the people of the season take to read their mail. */
const READING_TIME = 8000;

const permissions: Permission[] = [];
const askedAt = new Map<Permission, number>();
/** Who has come to know the people of the season. */
const acquainted = new Set<User>();

/** Whose ratings a user has had enough of. */
const silenced = new Map<User, Set<number | undefined>>();

export function silence(user: User, authorId: number): void {
  silenced.set(user, new Set(silenced.get(user)).add(authorId));
}

export const canHear = (user: User, authorId: number | undefined): boolean =>
  !silenced.get(user)?.has(authorId);

/** All that the user gave or was given, as it stands now. */
export function permissionsOf(user: User): Permission[] {
  // Whoever looks first, the demo login has already asked its friends.
  meetPeople(accountOf(DEMO_LOGIN.email).user);
  meetPeople(user);
  return permissions.filter(({ permitter, permittee }) => [permitter, permittee].includes(user));
}

export function mayBookFor(permittee: User, permitter: User): boolean {
  const permission = permissionsOf(permittee).find((other) => other.permitter === permitter);
  return permission?.permissionState === PermissionStatus.APPROVED;
}

export function askFor(permittee: User, permitter: User, state = PermissionStatus.REQUESTED): void {
  const known = permissions.find(
    (other) => other.permitter === permitter && other.permittee === permittee,
  );
  // Who was blocked is not heard any more.
  if (known?.permissionState === PermissionStatus.BLOCKED) return;
  const asked = known ?? {
    id: permissions.length + 1,
    permitter,
    permittee,
    permissionState: state,
  };
  asked.permissionState = state;
  askedAt.set(asked, Date.now());
  if (!known) permissions.push(asked);
}

/** Undefined when the permission isn't the user's to decide. */
export function decide(user: User, id: number, state: PermissionStatus): Permission | undefined {
  const permission = permissionsOf(user).find((other) => other.id === id);
  const isOwn = permission?.permitter === user || state === PermissionStatus.REJECTED;
  if (!permission || !isOwn) return undefined;
  return Object.assign(permission, { permissionState: state });
}

function meetPeople(user: User): void {
  if (user.email && !acquainted.has(user)) {
    acquainted.add(user);
    for (const [name, person] of Object.entries(PEOPLE)) {
      const other = accountOf(`${name}@demo.test`).user;
      if (!person || other === user) continue;
      if (person.permission) askFor(user, other, person.permission);
      if (person.asks) askFor(other, user);
    }
  }
  for (const permission of permissions) {
    const answer = personOf(permission.permitter.email)?.answer;
    const hasRead = Date.now() - askedAt.get(permission)! > READING_TIME;
    if (answer && hasRead && permission.permissionState === PermissionStatus.REQUESTED)
      permission.permissionState = answer;
  }
}

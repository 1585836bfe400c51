import { randomUUID } from 'node:crypto';
import { IncomingHttpHeaders } from 'node:http';
import { PushSetting } from '../../src/store/model/account.enums';
import { SessionCookies } from '../../src/store/model/session';
import { Device, User } from '../../src/store/model/user';
import { createStranger } from './accounts';

/** One visitor on one device. */
export interface Session {
  cookies: SessionCookies;
  user: User;
  device: Device;
}

const sessions = new Map<string, Session>();

/**
 * The session of two cookie values. Values from before a restart begin anew under the same cookies,
 * so an open app goes on; without values it is a new session.
 */
export function openSession({
  LUMTRA_COOKIE = `lumtra-${randomUUID()}`,
  SECURITY_REMEMBER_ME_COOKIE = `remember-${randomUUID()}`,
}: SessionCookies): Session {
  const key = `${LUMTRA_COOKIE} ${SECURITY_REMEMBER_ME_COOKIE}`;
  const session = sessions.get(key) ?? {
    cookies: { LUMTRA_COOKIE, SECURITY_REMEMBER_ME_COOKIE },
    user: createStranger(),
    device: { id: sessions.size + 1, pushSetting: PushSetting.Unknown },
  };
  sessions.set(key, session);
  return session;
}

/** The session that a request names. The app sends "default" before it has one. */
export function sessionOf({ lmauthsi, lmauthse }: IncomingHttpHeaders): Session {
  const isOpen = String(lmauthsi).startsWith('lumtra-');
  return openSession(
    isOpen
      ? { LUMTRA_COOKIE: String(lmauthsi), SECURITY_REMEMBER_ME_COOKIE: String(lmauthse) }
      : {},
  );
}

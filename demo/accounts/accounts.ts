import { RoleType, Salutation, TokenStates } from '../../src/store/model/account.enums';
import { PrivacySettings, User } from '../../src/store/model/user';
import { portraitOf } from '../pictures/pictures';
import { customerForm } from '../season/contact-forms';
import { regions } from '../season/regions';
import { PEOPLE } from './people';

/** What the platform knows of an e-mail address, also before anybody has registered with it. */
export interface Account {
  user: User;
  /** What the login asks for next. */
  state: TokenStates;
  password?: string;
}

/**
 * The demo login. Like every address at demo.test it has a fresh copy for each text after a "+":
 * a test that changes its account takes one of its own, "exist+name-change@demo.test".
 */
export const DEMO_LOGIN = { email: 'exist@demo.test', password: 'Vorhang1' };

/** One address at demo.test for each state of the login. */
const STATES: Record<string, TokenStates> = {
  exist: TokenStates.USEREXIST,
  member: TokenStates.USEREXIST,
  cards: TokenStates.USEREXIST,
  patron: TokenStates.USEREXIST,
  new: TokenStates.NEWUSER,
  newpw: TokenStates.NEWUSER_PASSWORD,
  token: TokenStates.TOKENUSER,
  tokenpw: TokenStates.TOKENUSER,
  social: TokenStates.SOCIALNETWORKUSER,
  logout: TokenStates.LOGOUT,
};

const PRIVACY: PrivacySettings = {
  sendNewsletter: false,
  operationalMessagesSettingMail: true,
  operationalMessagesSettingPush: true,
  serviceMessagesSettingMail: true,
  serviceMessagesSettingPush: true,
  marketingMessagesSettingMail: false,
  marketingMessagesSettingPush: false,
  allowTracking: false,
};

/**
 * "patron@demo.test" has a name on paper, which only the help desk changes, an address to confirm,
 * and more to tell in the profile.
 */
const REGULAR: Partial<User> & Record<string, unknown> = {
  nameReadOnly: true,
  emailAddressConfirmed: false,
  profilePicture: undefined,
  // "XX" stands for a country without states.
  address: { address1: 'Am Wall 4', zipCode: '10115', city: 'Berlin', stateCode: 'XX' },
  requiredCustomerValues: customerForm({}),
};

const accounts = new Map<string, Account>();
let lastUserId = 0;

export function accountOf(email: string): Account {
  const key = email.toLowerCase();
  const account = accounts.get(key) ?? createAccount(key);
  accounts.set(key, account);
  return account;
}

export const findUser = (id: number): User | undefined =>
  [...accounts.values()].find(({ user }) => user.id === id)?.user;

/**
 * The login sends a token user an e-mail. The owner of "tokenpw" reads it at once, and sets the
 * demo password there.
 */
export function sendLoginMail(account: Account): void {
  if (account.user.email?.startsWith('tokenpw'))
    Object.assign(account, { state: TokenStates.USEREXIST, password: DEMO_LOGIN.password });
}

/** Nobody has registered with the address yet. */
export const isNew = ({ state }: Account): boolean =>
  state === TokenStates.NEWUSER || state === TokenStates.NEWUSER_PASSWORD;

export const createStranger = (): User => ({
  id: ++lastUserId,
  authenticated: false,
  regionId: regions[0].id,
  privacySettings: { ...PRIVACY },
});

function createAccount(email: string): Account {
  const name = /^([\w.]+)(\+.*)?@demo\.test$/.exec(email)?.[1] ?? '';
  const person = PEOPLE[name];
  const state = person ? TokenStates.USEREXIST : (STATES[name] ?? TokenStates.NEWUSER_PASSWORD);
  const user: User = {
    ...createStranger(),
    authenticated: true,
    email,
    firstname: person?.firstname ?? 'Mira',
    lastname: person?.lastname ?? 'Sonntag',
    profilePicture: portraitOf((person?.firstname ?? 'Mira').toLowerCase()),
    salutation: Salutation.NONE,
    emailAddressConfirmed: true,
    nameReadOnly: false,
    locale: 'de-DE',
    roles: [{ type: RoleType.Registered }],
  };
  if (name === 'patron') Object.assign(user, REGULAR);
  return state === TokenStates.USEREXIST
    ? { user, state, password: DEMO_LOGIN.password }
    : { user, state };
}

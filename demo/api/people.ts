/*
 * Manages whom a customer may book for and whom they know: permissions that are asked for, decided
 * or blocked, accounts made for others, and a list of contacts. Permissions and accounts are kept
 * by the modules imported here, and the handlers turn a missing or unsuitable entry into an error.
 * Contacts are held in this module, in memory and by user. Registering somebody else also asks
 * that person for permission.
 */
import { TokenStates } from '../../src/store/model/account.enums';
import { Contact } from '../../src/store/model/reservation';
import { PermissionStatus } from '../../src/store/model/seat.enums';
import { User } from '../../src/store/model/user';
import { accountOf, isNew } from '../accounts/accounts';
import { askFor, decide, mayBookFor, permissionsOf, silence } from '../accounts/permissions';
import { Session } from '../accounts/sessions';
import { Address, ApiRequest } from '../contract';
import { partnerForm } from '../season/contact-forms';
import { Failure } from './failure';
import { visitor } from './visitor';

const AT_CONTACTS = '/v1/shop/contacts';
const query = 'salesChannelKey';

/** Who comes along: permissions, new accounts, and what a customer knows of others. */
export const peopleAddresses: Address[] = [
  { at: 'GET /permission', query, answer: ({ session }) => permissionsOf(visitor(session)) },
  { at: 'GET /permission/{id}/approve', query, answer: change(PermissionStatus.APPROVED) },
  { at: 'GET /permission/{id}/reject', query, answer: change(PermissionStatus.REJECTED) },
  {
    at: 'GET /permission/{userId}/block',
    query,
    // The path carries the id of a user, while decide needs that of a permission, hence the
    // search. silence runs in any case, so somebody can be blocked who has not asked for anything
    // yet.
    answer: ({ params, session }) => {
      const user = visitor(session);
      const userId = Number(params['userId']);
      silence(user, userId);
      const asked = permissionsOf(user).find(({ permittee }) => permittee.id === userId);
      if (asked) decide(user, asked.id, PermissionStatus.BLOCKED);
    },
  },
  {
    at: 'GET /permission/request',
    query: 'salesChannelKey userEmail',
    answer: ({ query, session }) => {
      const account = accountOf(query.get('userEmail')!);
      // accountOf is also called with emails that nobody has registered, and isNew tells these
      // apart: there is nobody to ask yet.
      if (isNew(account)) throw new Failure(400, { errorStatusLabel: 'ENTITYNOTFOUND' });
      askFor(visitor(session), account.user);
    },
  },
  {
    at: 'GET /user/checkotherusertype',
    query: 'email salesChannel',
    answer: ({ query, session }) => {
      const account = accountOf(query.get('email')!);
      // For a new email the reply has no user, and hasPermission is false without mayBookFor being
      // asked.
      if (isNew(account)) return { status: TokenStates.NEWUSER, hasPermission: false };
      const { user, state } = account;
      return { status: state, hasPermission: mayBookFor(visitor(session), user), user };
    },
  },
  {
    at: 'POST /register/otheruser',
    type: 'user',
    body: 'email firstname lastname currentSalesChannelKey',
    answer: ({ body, session }: ApiRequest<Required<User>>) => {
      const account = accountOf(body.email);
      // An existing account is refused before anything is written, so its names cannot be replaced
      // this way.
      if (!isNew(account)) throw new Failure(400, { errorStatusLabel: 'EMAIL_IN_USE' });
      const { firstname, lastname } = body;
      account.state = TokenStates.TOKENUSER;
      Object.assign(account.user, { firstname, lastname });
      askFor(visitor(session), account.user);
      return { user: account.user };
    },
  },
  { at: `GET ${AT_CONTACTS}`, answer: ({ session }) => ({ items: contactsOf(session) }) },
  {
    at: `POST ${AT_CONTACTS}`,
    body: '*',
    answer: ({ body, session }: ApiRequest<Contact>) => {
      // The id comes after the spread, so one sent in the body gives way to the next number.
      const contact = { ...body, id: ++lastContactId };
      contactsOf(session).push(contact);
      return contact;
    },
  },
  {
    at: `PUT ${AT_CONTACTS}/{id}`,
    body: '*',
    answer: ({ params, body, session }: ApiRequest<Contact>) => {
      const contact = contactsOf(session).find(({ id }) => id === Number(params['id']));
      if (!contact) throw new Failure(404, { errorStatusLabel: 'ENTITYNOTFOUND' });
      // Changes the stored contact itself, so nothing has to be written back; fields that the body
      // leaves out keep their values.
      return Object.assign(contact, body);
    },
  },
  {
    at: `DELETE ${AT_CONTACTS}/{id}`,
    answer: ({ params, session }) => {
      const contacts = contactsOf(session);
      const index = contacts.findIndex(({ id }) => id === Number(params['id']));
      // This has to come before the splice: with -1 it would remove the last contact. splice is
      // used because it changes the stored array, where filter would only make a new one.
      if (index < 0) throw new Failure(404, { errorStatusLabel: 'ENTITYNOTFOUND' });
      contacts.splice(index, 1);
    },
  },
  {
    at: 'GET /customer/requiredinfo/{partnerId}',
    type: 'json',
    query,
    answer: ({ language }) => partnerForm(language),
  },
];

/**
 * Keyed by the user object and not by its id, so the contacts are found only through the same
 * object.
 */
const contacts = new Map<User, Contact[]>();
/**
 * Shared by all users and raised before use: the first id is 1, and a deleted contact's number is
 * not given again.
 */
let lastContactId = 0;

/** Everybody begins with two people. */
function contactsOf(session: Session): Contact[] {
  const user = visitor(session);
  // The array returned is the stored one, so a push or splice by a caller lasts. Only a missing
  // entry brings in the two people; after all contacts are deleted the empty array is still found,
  // and they do not come back.
  const known = contacts.get(user) ?? [
    { id: ++lastContactId, firstname: 'Ida', lastname: 'Sonntag', email: 'ida@demo.test' },
    { id: ++lastContactId, firstname: 'Karl', lastname: 'Sonntag', phone: '+49 40 66969 77' },
  ];
  contacts.set(user, known);
  return known;
}

/**
 * Builds a handler for one state. It runs while the table is set up, and the permission is looked
 * up only when a request comes in.
 */
function change(state: PermissionStatus): Address['answer'] {
  return ({ params, session }) => {
    const permission = decide(visitor(session), Number(params['id']), state);
    if (!permission) throw new Failure(404, { errorStatusLabel: 'ENTITYNOTFOUND' });
    return permission;
  };
}

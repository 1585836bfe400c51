import { TokenStates } from '../../src/store/model/account.enums';
import { Customer, User } from '../../src/store/model/user';
import { accountOf, createStranger } from '../accounts/accounts';
import { Address, ApiRequest } from '../contract';
import { Failure } from './failure';

export const profileAddresses: Address[] = [
  {
    at: 'GET /customer/profile',
    type: 'customer',
    answer: ({ session }) => session.user,
  },
  { at: 'PUT /customer/profile', type: 'customer', body: 'salesChannelKey *', answer: saveProfile },
  {
    at: 'DELETE /customer/profile',
    answer: ({ session }) => {
      const { email } = session.user;
      if (!email) throw new Failure(401, { errorStatusLabel: 'UNAUTHORIZED' });
      Object.assign(accountOf(email), { state: TokenStates.NEWUSER_PASSWORD, password: undefined });
      session.user = createStranger();
    },
  },
  { at: 'POST /customer/sync', query: 'salesChannelKey', answer: () => undefined },
  {
    at: 'PUT /user/region',
    query: 'regionId salesChannelKey',
    answer: ({ query, session }) => {
      session.user.regionId = Number(query.get('regionId'));
    },
  },
  {
    at: 'GET /user/checkprivacysettings',
    type: 'privacy',
    answer: ({ session }) => session.user.privacySettings,
  },
  {
    at: 'PUT /customer/privacy',
    type: 'privacy',
    body: `
      sendNewsletter? allowTracking? operationalMessagesSettingMail? operationalMessagesSettingPush?
      serviceMessagesSettingMail? serviceMessagesSettingPush? marketingMessagesSettingMail?
      marketingMessagesSettingPush? salesChannelKey`,
    answer: ({ body, session }: ApiRequest<object>) =>
      // The edition's key is no setting; JSON leaves it out.
      Object.assign(session.user.privacySettings!, body, { salesChannelKey: undefined }),
  },
];

/** The app sends what has changed, and a password only when there is a new one. */
function saveProfile({ body, session }: ApiRequest<Customer>): User {
  const { password, ...changes } = body;
  const account = accountOf(session.user.email!);
  const isTaken = changes.email && accountOf(changes.email) !== account;
  if (isTaken) throw new Failure(400, { errorStatusLabel: 'EMAIL_IN_USE' });
  if (password) account.password = password;
  return Object.assign(session.user, changes, { salesChannelKey: undefined });
}

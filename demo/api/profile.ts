import { TokenStates } from '../../src/store/model/account.enums';
import { Image } from '../../src/store/model/image';
import { Customer, User } from '../../src/store/model/user';
import { accountOf, createStranger } from '../accounts/accounts';
import { Address, ApiRequest } from '../contract';
import { customerForm } from '../season/contact-forms';
import { Failure } from './failure';

const pictures: Buffer[] = [];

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
  {
    at: 'PUT /customer/profilepicture',
    type: 'singleimageupload',
    body: 'imageData salesChannelKey',
    answer: savePicture,
  },
  {
    at: 'GET /customer/profilepicture/delete',
    type: 'json',
    answer: ({ session }) => {
      session.user.profilePicture = undefined;
    },
  },
  // An image element sends none of the app's headers.
  {
    at: 'GET /customer/profilepicture/{number}',
    headers: '',
    isReply: true,
    answer: ({ params }) => {
      const body = pictures[Number(params['number'])];
      if (!body) throw new Failure(404, { errorStatusLabel: 'NOTFOUND' });
      return { type: 'image/png', body };
    },
  },
  // Whoever gets the mail follows its link at once.
  {
    at: 'GET /customer/confirmemail/sendlink',
    type: 'json',
    query: 'salesChannelKey',
    answer: ({ session }) => {
      session.user.emailAddressConfirmed = true;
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
  const user = Object.assign(session.user, changes, { salesChannelKey: undefined });
  if (user.requiredCustomerValues) user.requiredCustomerValues = customerForm(user);
  return user;
}

function savePicture({ body, session, origin }: ApiRequest<{ imageData: string }>): Image {
  const number = pictures.push(Buffer.from(body.imageData, 'base64')) - 1;
  session.user.profilePicture = { src: `${origin}/api/customer/profilepicture/${number}` };
  return session.user.profilePicture;
}

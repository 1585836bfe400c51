import { TokenStates } from '../../src/store/model/account.enums';
import { ImageDimensionType } from '../../src/store/model/content.enums';
import {
  CookieResponse,
  Credentials,
  Registration,
  SessionCookies,
  TokenUserRegistration,
} from '../../src/store/model/session';
import { User } from '../../src/store/model/user';
import { Account, accountOf, createStranger, isNew, sendLoginMail } from '../accounts/accounts';
import { openSession, Session } from '../accounts/sessions';
import { Address, ApiRequest } from '../contract';
import { customerForm } from '../season/contact-forms';
import { regions } from '../season/regions';
import { Failure } from './failure';
import { takeWishesAlong } from './wishes';

const LOGIN_LINK = /^login:(.+@.+)$/;
const usedLinks = new Set<string>();

export const sessionAddresses: Address[] = [
  {
    at: 'POST /cookie',
    type: 'cookie',
    body: `
      contextInfos.device_model contextInfos.device_platform contextInfos.device_uuid
      contextInfos.device_version contextInfos.navigator_userAgent contextInfos.location_protocol
      contextInfos.window_innerHeight contextInfos.window_innerWidth contextInfos.salesChannel
      contextInfos.locale_preferredlanguage contextInfos.appContainerVersion?
      cookies timeZoneId salesChannel`,
    answer: ({ body, edition }: ApiRequest<{ cookies: SessionCookies }>) =>
      startSession(body.cookies, edition),
  },
  {
    at: 'GET /user/checkusertype',
    query: 'email salesChannel',
    answer: ({ query }) => {
      const account = accountOf(query.get('email')!);
      const { state: tokenState } = account;
      sendLoginMail(account);
      return { tokenState, clientToken: 'demo-client' };
    },
  },
  {
    at: 'GET /user/currentuserstate',
    query: 'email salesChannel',
    answer: ({ query }) => ({ tokenState: accountOf(query.get('email')!).state }),
  },
  {
    at: 'POST /login',
    type: 'user',
    body: 'email password currentSalesChannelKey',
    answer: ({ body, session, language }: ApiRequest<Credentials>) => {
      const account = accountOf(body.email);
      if (!account.password || account.password !== body.password) throw unauthorized();
      const { user } = account;
      if (user.requiredCustomerValues)
        user.requiredCustomerValues = customerForm({ locale: language });
      return logIn(session, account);
    },
  },
  {
    at: 'POST /login/smoothlogin',
    type: 'tokenstate',
    body: 'currentSalesChannelKey secureToken clientToken? existentUserMail?',
    answer: logInByLink,
  },
  {
    at: 'POST /login/sendpasswordreset',
    type: 'user',
    body: 'email currentSalesChannelKey',
    answer: ({ body }: ApiRequest<{ email: string }>) => {
      if (isNew(accountOf(body.email))) throw unauthorized();
    },
  },
  {
    at: 'POST /register',
    type: 'user',
    body: `
      email salutation? firstname lastname password privacySettings?
      currentSalesChannelKey locale`,
    answer: register,
  },
  {
    at: 'POST /register/registersmooth',
    type: 'user',
    body: 'email salutation? firstname lastname privacySettings? currentSalesChannelKey locale',
    answer: register,
  },
  {
    at: 'POST /register/registertokenuser',
    type: 'user',
    body: 'firstname lastname email password currentSalesChannelKey',
    answer: ({ body, session }: ApiRequest<TokenUserRegistration>) => {
      const account = accountOf(body.email);
      // Only the owner sets the first password, or anybody could take the account.
      if (session.user !== account.user) throw unauthorized();
      Object.assign(account, { password: body.password, state: TokenStates.USEREXIST });
    },
  },
  {
    at: 'GET /logout',
    type: 'user',
    answer: ({ session }) => {
      session.user = createStranger();
    },
  },
];

const unauthorized = () => new Failure(401, { errorStatusLabel: 'UNAUTHORIZED' });

function startSession(stored: SessionCookies, edition: string): CookieResponse {
  const { cookies, user, device } = openSession(stored);
  return {
    cookies,
    user,
    device,
    config: {
      availableRegions: regions,
      availableImageDimensionTypes: [
        // One house shows its pictures as wide as a stage.
        {
          imageType: ImageDimensionType.Full,
          width: 600,
          height: edition === 'hollin' ? 338 : 600,
        },
      ],
      referralActive: true,
      verifiedEmailRequired: true,
      showAppInbox: true,
    },
  };
}

function logIn(session: Session, { user }: Account): User {
  takeWishesAlong(session.user, user);
  session.user = user;
  return user;
}

/** The token of a login link, "login:token@demo.test": it tells whose it is, and works once. */
function logInByLink({ body, session }: ApiRequest<{ secureToken: string }>): User {
  const { secureToken } = body;
  const account = accountOf(LOGIN_LINK.exec(secureToken)?.[1] ?? '');
  if (isNew(account) || usedLinks.has(secureToken))
    throw new Failure(400, { errorStatusLabel: 'ENTITYCONSTRAINTVIOLATION' });
  usedLinks.add(secureToken);
  return logIn(session, account);
}

/** Who registers without a password logs in by link from then on. */
function register({ body, session, language }: ApiRequest<Registration>): User {
  const { email, password, firstname, lastname, salutation, privacySettings } = body;
  const account = accountOf(email);
  if (!isNew(account))
    throw new Failure(400, {
      errorStatusLabel: 'EMAIL_IN_USE',
      errorClientDefaultMessage: {
        de: 'Zu dieser E-Mail-Adresse gibt es schon ein Konto.',
        en: 'There already is an account for this e-mail address.',
      }[language],
    });
  account.state = password ? TokenStates.USEREXIST : TokenStates.TOKENUSER;
  account.password = password;
  // The app has told it before there was an account.
  const { regionId } = session.user;
  const told = { firstname, lastname, salutation, regionId };
  Object.assign(account.user, told, { emailAddressConfirmed: false });
  Object.assign(account.user.privacySettings!, privacySettings);
  return logIn(session, account);
}

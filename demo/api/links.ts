/*
 * Answers the requests around shared links and invitations, mostly with fixed data. Only two
 * things change here: the number of the last click, and the credit that welcome gives to an
 * invited user.
 */
import { addCredit, openCredits } from '../accounts/credits';
import { Address, ApiRequest } from '../contract';
import { Failure } from './failure';

/**
 * Raised before use, so the first click gets 1; counting starts again with each start of the
 * process.
 */
let lastClickId = 0;

export const linkAddresses: Address[] = [
  {
    at: 'POST /deeplinking/link/add',
    type: 'deeplink',
    body: 'url currentSalesChannelKey *',
    answer: () => undefined,
  },
  {
    at: 'POST /deeplinking/click',
    type: 'deeplink-click',
    body: 'clickDate url clickedById uuid currentSalesChannelKey linkId?',
    answer: () => ({ id: ++lastClickId }),
  },
  {
    at: 'GET /deeplinking/app/campaign/info/{salesChannel}',
    answer: () => ({
      rewardSender: 5,
      rewardReceiver: 10,
      currency: 'EUR',
      defaultMinimumPayment: 30,
      maxUsesPerLink: 10,
    }),
  },
  {
    at: 'GET /deeplinking/link/get/byclickid/{clickId}',
    answer: () => ({ createdBy: 'Jonna' }),
  },
  {
    at: 'POST /deeplinking/referral/create/{clickId}',
    type: 'referral-operation',
    body: 'currentSalesChannelKey creditLabel',
    answer: welcome,
  },
  {
    at: 'POST /deeplinking/referral/finishedorder',
    type: 'referral-operation',
    body: 'currentSalesChannelKey creditLabel',
    answer: () => undefined,
  },
];

/** An invitation counts once. */
function welcome({ session, language }: ApiRequest): void {
  // Asks for the German labels whatever the language of the request, because the comparison is
  // with the German text. Otherwise a bonus given before could go unnoticed in English.
  const isNew = !openCredits(session.user, 'de').some(({ label }) => label === BONUS.de);
  if (!isNew) throw new Failure(400, { errorStatusLabel: 'ALREADYINVITED' });
  addCredit(session.user, { credits: 10, minimumPayment: 30, ...BONUS }, language);
}

/**
 * The German text is also the mark by which welcome recognises its bonus. Standing below the
 * function is fine, as it is read only when a request arrives.
 */
const BONUS = { de: 'Willkommensbonus von Jonna', en: 'Welcome bonus from Jonna' };

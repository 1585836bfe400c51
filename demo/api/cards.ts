/*
 * Lists, stores and deletes the credit cards of a session, and answers the two requests that
 * prepare a card payment with fixed data. The session alone decides whose cards are meant.
 */
import { CreditCardInfo } from '../../src/store/model/payment';
import { cardsOf, PAYONE_REQUEST, storeCard } from '../accounts/cards';
import { Address, ApiRequest } from '../contract';
import { Failure } from './failure';

export const cardAddresses: Address[] = [
  {
    at: 'GET /creditcard',
    type: 'creditcardinfo-list',
    query: 'salesChannelKey',
    answer: ({ session }) => cardsOf(session),
  },
  {
    at: 'POST /creditcard',
    type: 'creditcardinfo',
    query: 'salesChannelKey',
    body: `
      pseudocardpan saveCreditCard newCreditcard paymentProcessingType paymentType?
      truncatedcardpan?`,
    answer: ({ session, body }: ApiRequest<CreditCardInfo>) => storeCard(session, body),
  },
  {
    at: 'DELETE /creditcard/{id}',
    query: 'salesChannelKey',
    answer: ({ session, params }) => {
      const cards = cardsOf(session);
      // The id in the path is text while cards carry numbers. Text that is no number becomes NaN,
      // equals no id and ends in the 404 below.
      const index = cards.findIndex(({ id }) => id === Number(params['id']));
      if (index < 0) throw new Failure(404, { errorStatusLabel: 'NOTFOUND' });
      // Changes the array in place and stores nothing afterwards, so this counts on cardsOf
      // returning the kept array and not a copy.
      cards.splice(index, 1);
    },
  },
  {
    at: 'GET /creditcard/setup',
    type: 'creditcard-setup',
    query: 'salesChannelKey',
    answer: () => ({ clientSecret: 'seti_demo_secret' }),
  },
  {
    at: 'GET /creditcardinfos/paymentInfo',
    query: 'salesChannelKey',
    answer: () => PAYONE_REQUEST,
  },
];

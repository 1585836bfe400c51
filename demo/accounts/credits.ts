import { applyCredits, Credit } from '../../src/store/model/credit';
import { User } from '../../src/store/model/user';
import { toDate } from '../season/calendar';
import { Language } from '../season/programme';

/** The text of a credit in both languages; the rest as the app gets it. */
type Balance = Omit<Credit, 'label'> & Record<Language, string>;
type NewBalance = Pick<Balance, 'credits' | 'minimumPayment' | 'expirationDate' | Language>;

const balances = new Map<string, Balance[]>();
let lastId = 60;

/** Every customer begins with a birthday present and a thank-you. */
function balancesOf(email = ''): Balance[] {
  if (!email) return [];
  const known = balances.get(email);
  if (known) return known;
  const own: Balance[] = [];
  balances.set(email, own);
  own.push(
    toBalance({
      credits: 25,
      minimumPayment: 50,
      expirationDate: toDate(180, '00:00'),
      // Not every browser knows where to part a German word.
      de: 'Geburtstags\u00ADgutschein',
      en: 'Birthday voucher',
    }),
    toBalance({
      credits: 10,
      expirationDate: toDate(365, '00:00'),
      de: 'Danke fürs Weitersagen',
      en: 'Thank you for telling a friend',
    }),
  );
  return own;
}

const toBalance = (balance: NewBalance): Balance => ({
  id: ++lastId,
  spentCredits: 0,
  currency: 'EUR',
  ...balance,
});

const toCredit = ({ de, en, ...credit }: Balance, language: Language): Credit => ({
  ...credit,
  label: { de, en }[language],
});

export const openCredits = ({ email }: User, language: Language): Credit[] =>
  balancesOf(email)
    .filter(({ credits, spentCredits }) => credits > spentCredits)
    .map((balance) => toCredit(balance, language));

/** The chosen ones as they stand on the account: another device may have spent them by now. */
export const findCredits = (user: User, chosen: Credit[], language: Language): Credit[] =>
  openCredits(user, language).filter((open) => chosen.some(({ id }) => id === open.id));

export function addCredit({ email }: User, balance: NewBalance, language: Language): Credit {
  const added = toBalance(balance);
  balancesOf(email).push(added);
  return toCredit(added, language);
}

/** What was chosen for an order is used up in its order, as far as there are tickets to pay. */
export function spendCredits(email: string, ticketAmount: number, selected: Credit[]): void {
  for (const { id, amount } of applyCredits(ticketAmount, selected)) {
    const balance = balancesOf(email).find((own) => own.id === id);
    if (balance) balance.spentCredits += amount;
  }
}

// Stands in for the pages of wallets and banks, where a visitor pays outside the app.
import { EPaymentProcessingType } from '../src/store/model/payment.enums';
import { endWaiting, findOrder, Order } from './box-office/orders';
import { Reply } from './reply';
import { Language } from './season/programme';

/**
 * The last four of each language are pairs of heading and text, which `tell` takes apart by
 * position. An empty text leaves an empty paragraph.
 */
const WORDS = {
  de: {
    bank: 'Deine Bank',
    pay: 'Jetzt bezahlen',
    abort: 'Abbrechen',
    paid: ['Danke, das ist bezahlt.', 'Du kannst diese Seite schließen.'],
    aborted: ['Du hast nichts bezahlt.', 'Du kannst diese Seite schließen.'],
    late: ['Zu spät', 'Diese Bestellung wartet nicht mehr auf ihre Zahlung.'],
    missing: ['Diese Bestellung gibt es nicht.', ''],
  },
  en: {
    bank: 'Your bank',
    pay: 'Pay now',
    abort: 'Cancel',
    paid: ['Thank you, that’s paid.', 'You can close this page.'],
    aborted: ['You have paid nothing.', 'You can close this page.'],
    late: ['Too late', 'This order is not waiting for its payment any more.'],
    missing: ['There is no such order.', ''],
  },
};

/** The address of an order behind the visitor's language; with "/paid" or "/aborted" behind it the visitor has decided. */
export function answerProvider(path: string): Reply {
  // The path starts with a slash, so the first part is empty, and two more are skipped:
  // "/a/b/en/17/paid" gives "en", "17" and "paid".
  const [, , , asked, id, decision] = path.split('/');
  const language = asked === 'en' ? 'en' : 'de';
  const words = WORDS[language];
  const order = findOrder(Number(id));
  const tell = ([heading, text]: string[]) => page(language, `<h1>${heading}</h1><p>${text}</p>`);
  if (!order) return tell(words.missing);
  // Without a decision the page only shows the order; its state stays as it is until one of the
  // two links is followed.
  if (!decision) return page(language, describe(order, language));
  // Any word other than "paid" counts as giving up.
  const isPaid = decision === 'paid';
  // Called for both decisions, as giving up ends the waiting too. When it reports no success, the
  // visitor reads that it is too late, whatever was chosen.
  if (!endWaiting(order, isPaid)) return tell(words.late);
  return tell(isPaid ? words.paid : words.aborted);
}

function describe({ id, info, evenings, request }: Order, language: Language): string {
  const { bank, pay, abort } = WORDS[language];
  // Amounts are in euros in either language; only the notation differs.
  const { totalAmount: amount, paymentProcessingType } = request;
  const format = new Intl.NumberFormat(language, { style: 'currency', currency: 'EUR' });
  const { basicEventInfo, selectedPerformance } = info.eventInfo ?? {};
  // A date is shown for exactly one evening, which must then have a selected performance. With
  // several, `date` is false and its paragraph stays empty. Without a time zone the formatter
  // would use the server's.
  const date =
    evenings.length === 1 &&
    new Intl.DateTimeFormat(language, {
      dateStyle: 'full',
      timeStyle: 'short',
      timeZone: basicEventInfo?.timeZoneId,
    }).format(new Date(selectedPerformance!.date));
  // Drops a missing line first, so that no stray line break remains.
  const items = (info.reservation.lineItems ?? []).map(
    ({ text1, text2 }) => `<li>${[text1, text2].filter(Boolean).join('<br>')}</li>`,
  );
  // The links are relative and have to repeat the id: a browser replaces the last part of the
  // address, so from ".../en/17" the link "17/paid" leads to ".../en/17/paid". A bare "paid" would
  // lose the order.
  return `<p>${paymentProcessingType === EPaymentProcessingType.PP ? 'PayPal' : bank}</p>
    <h1>${format.format(amount)}</h1><h2>${info.title}</h2><p>${date || ''}</p><ul>${items.join('')}</ul>
    <a class="pay" href="${id}/paid">${pay}</a><a href="${id}/aborted">${abort}</a>`;
}

const page = (language: Language, content: string): Reply => ({
  type: 'text/html; charset=utf-8',
  body: `<!doctype html><html lang="${language}"><meta name="viewport" content="width=device-width">
    <title>${{ de: 'Bezahlen', en: 'Payment' }[language]}</title>
    <style>body { max-width: 360px; margin: 0 auto; padding: 48px 16px; font: 16px/1.5 system-ui; color: #15181e }
    h1 { margin: 0 0 24px; font-size: 32px } h2 { margin: 0; font-size: 18px } p { margin: 0 }
    ul { margin: 0 0 32px; padding: 0; list-style: none } li { margin-top: 12px; color: #5a606c }
    a { display: block; padding: 12px; border-radius: 10px; color: inherit; text-align: center }
    .pay { background: #15181e; color: #fff; font-weight: 600; text-decoration: none }</style>${content}</html>`,
});

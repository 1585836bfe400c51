// The page of the outside identity service, which a frame of the app shows. Whoever confirms it
// becomes a member at once; the app hears of that from the platform alone.
import { SubscriptionMembershipState } from '../../src/store/model/membership.enums';
import { requestMembership } from '../accounts/memberships';
import { EDITIONS } from '../editions';
import { PHONES } from '../phone';
import { Reply } from '../reply';

const WORDS = {
  de: {
    title: 'Studierst Du?',
    firstName: 'Vorname',
    lastName: 'Nachname',
    send: 'Bestätigen',
    done: 'Danke, das passt.',
  },
  en: {
    title: 'Are you a student?',
    firstName: 'First name',
    lastName: 'Last name',
    send: 'Confirm',
    done: 'Thank you, that’s fine.',
  },
};

/** The address of a check; with "done=1" the visitor has sent the form. */
export function answerIdentityCheck(path: string, query: URLSearchParams): Reply {
  // Everything but "de", a missing locale included, means English. What goes into the page is thus
  // one of two known words.
  const locale = query.get('locale') === 'de' ? 'de' : 'en';
  const words = WORDS[locale];
  // A missing id becomes 0 and one that is no number NaN; the check below turns both away.
  const [userId, subscriptionId] = ['userId', 'subscriptionId'].map((name) =>
    Number(query.get(name)),
  );
  const edition = query.get('salesChannelKey') ?? '';
  if (!userId || !subscriptionId || !EDITIONS.includes(edition))
    return page(locale, '<p>Nobody knows whom to check.</p>');
  // The presence of the parameter counts, not its value.
  if (query.has('done')) {
    requestMembership(userId, subscriptionId, {
      state: SubscriptionMembershipState.ACTIVE,
      after: 1,
    });
    return page(locale, `<h1>${words.done}</h1>`);
  }
  // A form sent by GET replaces the query of its address, so these four have to travel as fields
  // or the next call would not know whom to confirm. The inputs for the names have an id but no
  // `name`, which keeps them out of the address.
  const hidden = ['locale', 'userId', 'subscriptionId', 'salesChannelKey'].map((name) => {
    // Writes the values already checked above, and the ids as numbers, rather than the text of the
    // query.
    const value = name === 'locale' ? locale : name === 'salesChannelKey' ? edition : undefined;
    return `<input type="hidden" name="${name}" value="${value ?? Number(query.get(name))}">`;
  });
  // The script fills in the name that the app posts once the frame has loaded. It listens while
  // the page is still being parsed, early enough for that message, and takes it only from its own
  // origin or from those of the phones.
  return page(
    locale,
    `<h1>${words.title}</h1><form>${hidden.join('')}
    <label>${words.firstName}<input id="firstName" required></label>
    <label>${words.lastName}<input id="lastName" required></label>
    <button name="done" value="1">${words.send}</button></form>
    <script>addEventListener('message', ({ data, origin }) => {
      if (![location.origin, ...${JSON.stringify(PHONES)}].includes(origin)) return;
      for (const name of ['firstName', 'lastName']) document.getElementById(name).value = data[name] ?? '';
    });</script>`,
  );
}

/**
 * Puts `content` in as it is, so callers hand over finished markup.
 */
const page = (locale: string, content: string): Reply => ({
  type: 'text/html; charset=utf-8',
  body: `<!doctype html><html lang="${locale}"><meta name="viewport" content="width=device-width">
    <title>Identity check</title>
    <style>body { margin: 0; font: 16px system-ui } h1 { font-size: 24px }
    label, input, button { display: block; box-sizing: border-box; width: 100%; margin: 8px 0 16px }
    label { margin: 0 } input, button { min-height: 48px; padding: 8px 12px; border: 1px solid #848a96; border-radius: 10px; font: inherit }
    button { background: #15181e; color: #fff; font-weight: 600 }</style>${content}</html>`,
});

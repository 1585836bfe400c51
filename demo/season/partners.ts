import { PartnerInformation } from '../../src/store/model/event';
import { House, Language } from './programme';
import { toHtml } from './wording';

/** The articles of a house: "an die Oper am Wall", "von der Oper am Wall". */
const ARTICLES: Record<number, [string, string]> = {
  1: ['die', 'der'],
  2: ['das', 'dem'],
  3: ['das', 'dem'],
  4: ['den', 'dem'],
  5: ['das', 'dem'],
  7: ['die', 'der'],
  8: ['das', 'dem'],
  9: ['die', 'der'],
  10: ['die', 'der'],
  11: ['den', 'dem'],
  12: ['die', 'der'],
  13: ['die', 'der'],
  14: ['den', 'dem'],
};

/** What two houses ask of their audience. */
const REGULATIONS: Record<number, Record<Language, string>> = {
  7: {
    de: 'Mäntel und große Taschen bleiben an der Garderobe. Sie kostet nichts.',
    en: 'Coats and large bags stay in the cloakroom. It is free.',
  },
};
const REGULATIONS_LINK: Record<number, string> = { 1: 'https://www.lumetra.example/einlass' };

/** All houses keep their videos with the same vendor. */
export const VIDEO_ACCOUNT = { accountId: '4711', policyKey: 'demo-policy', playerId: 'stage' };

/** Who sells the tickets of a house: the house itself. */
export function toPartner(
  { id, name, address, email, phone }: House,
  language: Language,
): PartnerInformation {
  const [article, articleForConfirmation] = ARTICLES[id] ?? [];
  const regulations = REGULATIONS[id];
  return {
    id,
    name,
    article,
    articleForConfirmation,
    salesAddress: address,
    salesEmailAddress: email,
    salesPhoneNumber: phone,
    entryRegulationsText: regulations && toHtml(regulations[language]),
    entryRegulationsLink: REGULATIONS_LINK[id],
    brightcoveParameters: VIDEO_ACCOUNT,
  };
}

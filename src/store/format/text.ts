import { TranslateService } from '@ngx-translate/core';
import { Ticket } from '../model/order';

/** "A", "A und B", "A, B und C". */
export const joinWithAnd = (texts: readonly string[], word: string): string =>
  texts.length > 1 ? `${texts.slice(0, -1).join(', ')} ${word} ${texts.at(-1)}` : (texts[0] ?? '');

/** "A", "A oder B", "A, B oder C", in the visitor's language. */
export const joinLabels = (
  labels: readonly string[],
  translate: Pick<TranslateService, 'instant'>,
): string => joinWithAnd(labels, translate.instant('generic.labels.or'));

/** Of the two texts below a key that of one thing, or that of any other number. */
export const translateNumber = (
  key: string,
  number: number,
  translate: Pick<TranslateService, 'instant'>,
): string => translate.instant(`${key}.${number === 1 ? 'singular' : 'plural'}`, { number });

/** The words alone, for what shows no markup. In a document that is only parsed no script runs. */
export const toPlainText = (html: string): string =>
  new DOMParser().parseFromString(html, 'text/html').body.textContent;

/** Undefined for what has no text: the server may name a kind that only a newer app knows. */
export function findText(
  key: string,
  translate: Pick<TranslateService, 'instant'>,
  params?: object,
): string | undefined {
  const text: string = translate.instant(key, params);
  return text === key ? undefined : text;
}

/** What the row of a ticket is called: it may be a box. */
export function findRowKey(
  { rowTicketLabelType }: Ticket,
  translate: Pick<TranslateService, 'instant'>,
): string {
  const key = `ticketcontainer.${rowTicketLabelType}`;
  return findText(key, translate) ? key : 'ticket-item.row';
}

import { TranslateService } from '@ngx-translate/core';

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

import { MissingTranslationHandler, MissingTranslationHandlerParams } from '@ngx-translate/core';

const BLANK_LINE = '\u00a0';

/** A key without a text shows itself; a text that is still on its way only keeps its place. */
export class MissingText implements MissingTranslationHandler {
  handle({ key, translateService }: MissingTranslationHandlerParams): string {
    const language = translateService.getCurrentLang();
    const isLoaded = !language || !!translateService.getTranslations(language);
    return isLoaded ? key : BLANK_LINE;
  }
}

/*
 * Puts the current language in place of the first "<locale>" in a path, or "de" while no language
 * is set.
 */
import { inject, Pipe, PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

/** Names the picture of the visitor's language: "welcome_<locale>.png". */
@Pipe({ name: 'locale' })
export class LocalePipe implements PipeTransform {
  private readonly translate = inject(TranslateService);

  transform(path: string): string {
    return path.replace('<locale>', this.translate.getCurrentLang() || 'de');
  }
}

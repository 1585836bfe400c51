import { inject, Pipe, PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { findText } from './text';

/**
 * For a key that ends with a word of the server, which only a newer app may have a text for: then it
 * is the key of the general text beside it, "subscription.failReason.UNKNOWN".
 */
@Pipe({ name: 'knownKey' })
export class KnownKeyPipe implements PipeTransform {
  private readonly translate = inject(TranslateService);

  transform(key: string): string {
    const general = key.replace(/[^.]*$/, 'UNKNOWN');
    return !findText(key, this.translate) && findText(general, this.translate) ? general : key;
  }
}

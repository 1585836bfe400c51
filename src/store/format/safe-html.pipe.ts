import { inject, Pipe, PipeTransform, SecurityContext } from '@angular/core';
import { DomSanitizer, SafeHtml } from '@angular/platform-browser';
import { markInnerLinks } from './inner-links';

/** The server's rich text for `[innerHTML]`, without whatever could run. */
@Pipe({ name: 'safeHtml' })
export class SafeHtmlPipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);

  transform(html: string | null | undefined): SafeHtml {
    // Most texts have no markup at all, and reading it takes a document of its own each time.
    const safe = /[<&]/.test(html ?? '')
      ? this.sanitizer.sanitize(SecurityContext.HTML, markInnerLinks(html!))
      : html;
    // It only marks addresses that could run something. A link that leads nowhere is none.
    const quiet = safe?.replace(/ (?:href|src)="unsafe:[^"]*"/g, '') ?? '';
    // Else `[innerHTML]` would do all of this once more.
    return this.sanitizer.bypassSecurityTrustHtml(quiet);
  }
}

import { inject, Pipe, PipeTransform, SecurityContext } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';

/** The server's rich text for `[innerHTML]`, without whatever could run. */
@Pipe({ name: 'safeHtml' })
export class SafeHtmlPipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);

  transform(html: string | null | undefined): string {
    // Most texts have no markup at all, and reading it takes a document of its own each time.
    if (!html || !/[<&]/.test(html)) return html ?? '';
    const safe = this.sanitizer.sanitize(SecurityContext.HTML, html) ?? '';
    // It only marks addresses that could run something. A link that leads nowhere is none.
    return safe.replace(/ (?:href|src)="unsafe:[^"]*"/g, '');
  }
}

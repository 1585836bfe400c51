import { DOCUMENT, inject, Pipe, PipeTransform } from '@angular/core';
import { DomSanitizer, SafeResourceUrl } from '@angular/platform-browser';

// Not SVG: in a frame it is a document that runs scripts.
const PICTURE = /^data:image\/(?:png|jpe?g|gif|webp|avif|bmp)[;,]/i;

/**
 * The source of a plain `<img>` or `<iframe>`: an https address, a file of the app itself, or a
 * picture that the address holds. Any other becomes the empty address, which loads nothing.
 */
@Pipe({ name: 'safeResource' })
export class SafeResourcePipe implements PipeTransform {
  private readonly document = inject(DOCUMENT);
  private readonly sanitizer = inject(DomSanitizer);

  transform(address: string | null | undefined): SafeResourceUrl {
    const isAllowed = address && (PICTURE.test(address) || this.isTrusted(address));
    return this.sanitizer.bypassSecurityTrustResourceUrl(isAllowed ? address : '');
  }

  private isTrusted(address: string): boolean {
    const { location } = this.document;
    // A link reads an address just as the element will, and never throws.
    const link = this.document.createElement('a');
    link.href = address;
    return (
      link.protocol === 'https:' ||
      // Not by `origin`, which is "null" for the iOS shell's scheme and for "javascript:" alike.
      (link.protocol === location.protocol && link.host === location.host)
    );
  }
}

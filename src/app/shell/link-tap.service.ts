import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { LinkService } from '../../core/navigation/link.service';
import { Overlays } from '../../core/overlay/overlays';
import { followInnerLink } from '../../store/format/inner-links';

/** Texts from the server carry links: ours open as screens, the others above the app. */
@Injectable({ providedIn: 'root' })
export class LinkTapService {
  private readonly router = inject(Router);
  private readonly links = inject(LinkService);
  private readonly overlays = inject(Overlays);

  follow(event: Event): void {
    // A link of a screen has led on by itself.
    if (event.defaultPrevented) return;
    // The tap may have met a word in bold.
    const link = event.target instanceof Element && event.target.closest('a');
    if (!(link instanceof HTMLAnchorElement) || !link.href || link.hasAttribute('download')) return;
    // The beginning of a text is a button that opens all of it: the link can be followed there.
    if (link.closest('button')) return event.preventDefault();
    if (/mailto:|tel:/.test(link.href)) return;
    const isOwn = link.href.startsWith(`${location.origin}/`);
    if (followInnerLink(link)) {
      event.preventDefault();
    } else if (!link.target && isOwn) {
      event.preventDefault();
      // It may stand in a sheet, which would cover the screen.
      this.overlays.clear();
      const address = link.href.replace(`${location.origin}/`, '');
      void this.router.navigateByUrl(`/${address}`).catch(() => false);
    } else if (['', '_blank', '_system'].includes(link.target)) {
      event.preventDefault();
      void this.links.open(link.href);
    }
  }
}

/*
 * Decides where a tapped message button leads. An address on the origin of the app goes to the
 * router, another https address to the link service, and the rest ends in a short notice.
 */
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { LinkService } from '../../../core/navigation/link.service';
import { Overlays } from '../../../core/overlay/overlays';
import { EMessageActionType } from '../../../store/model/account.enums';
import { MessageButton } from '../../../store/model/message';

/** Where the buttons of a message lead. */
@Injectable({ providedIn: 'root' })
export class MessageLink {
  private readonly router = inject(Router);
  private readonly links = inject(LinkService);
  private readonly overlays = inject(Overlays);

  async handleMessageAction(action: MessageButton['messageAction']): Promise<void> {
    const { messageActionType: type, stringParameter: address } = action ?? {};
    // Other kinds of action, and those without an address, end here without a notice.
    if (!address || (type !== EMessageActionType.Deeplink && type !== EMessageActionType.Extlink))
      return;
    const { origin, protocol, pathname, search, hash, href } = parse(address);
    if (origin === window.location.origin) {
      // The origin is cut off, as the router takes paths: "performances/12" arrives as
      // "/performances/12".
      await this.router.navigateByUrl(pathname + search + hash);
    } else if (protocol === 'https:') await this.links.open(href);
    else await this.overlays.tell({ message: 'generic.error.link', duration: 4000 });
  }
}

/** An address of the app may come without a beginning: "performances/12". */
function parse(address: string): Partial<URL> & Pick<URL, 'pathname' | 'search' | 'hash' | 'href'> {
  try {
    // The base counts for relative addresses alone; a full address keeps its own origin.
    return new URL(address, window.location.origin);
  } catch {
    // Without origin and protocol both checks of the caller fail, so an unreadable address ends in
    // the notice.
    return { pathname: '', search: '', hash: '', href: '' };
  }
}

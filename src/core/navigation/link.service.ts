import { ErrorHandler, inject, Injectable } from '@angular/core';
import { BROWSER_PLUGIN } from '../../device/plugins/browser.plugin';
import { BrowserWindow } from '../../store/model/browser-window';
import { Overlays } from '../overlay/overlays';

/** Opens addresses that come from outside: from the server, a text or a link. */
@Injectable({ providedIn: 'root' })
export class LinkService {
  private readonly browser = inject(BROWSER_PLUGIN);
  private readonly overlays = inject(Overlays);
  private readonly errorHandler = inject(ErrorHandler);

  /** Opens no address that could do more than show a page, and says so. Without one it does nothing. */
  async open(address?: string | null): Promise<BrowserWindow | undefined> {
    if (!address) return undefined;
    const { protocol, href } = parse(address);
    if (protocol === 'mailto:' || protocol === 'tel:') {
      window.open(href, '_self');
      return undefined;
    }
    const page = [href, href.replace(/^http:/, 'https:')].find((at) => this.isPage(at));
    if (page) {
      try {
        return await this.browser.open(page);
      } catch (error) {
        this.errorHandler.handleError(error);
      }
    }
    await this.overlays.tell({ message: 'generic.error.link', duration: 4000 });
    return undefined;
  }

  /** Whether there is a page at the address, of the app or from a safe connection. */
  isPage(address?: string | null): address is string {
    const { protocol, href } = parse(address);
    return protocol === 'https:' || href.startsWith(`${window.location.origin}/`);
  }
}

function parse(address?: string | null): Pick<URL, 'protocol' | 'href'> {
  try {
    return new URL(address ?? '');
  } catch {
    return { protocol: '', href: '' };
  }
}

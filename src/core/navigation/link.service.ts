import { inject, Injectable } from '@angular/core';
import { BROWSER_PLUGIN } from '../../device/plugins/browser.plugin';
import { BrowserWindow } from '../../store/model/browser-window';

/** Opens addresses that come from outside: from the server, a text or a link. */
@Injectable({ providedIn: 'root' })
export class LinkService {
  private readonly browser = inject(BROWSER_PLUGIN);

  /** Ignores every address that could do more than show a page. */
  async open(address?: string | null): Promise<BrowserWindow | undefined> {
    const { protocol, href } = parse(address);
    if (protocol === 'mailto:' || protocol === 'tel:') {
      window.open(href, '_self');
      return undefined;
    }
    return this.isPage(address) ? this.browser.open(href) : undefined;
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

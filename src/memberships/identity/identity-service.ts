import { DOCUMENT, inject, Injectable, InjectionToken } from '@angular/core';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';

/** Whom the service's form is prefilled for. */
export interface IdentityPerson {
  firstName?: string;
  lastName?: string;
}

/** Checks who somebody is, in a form of its own. It tells the result to the server, never to the app. */
export interface IdentityService {
  /** False when the service is out of reach. */
  load(): Promise<boolean>;
  /** The address begins below the service's own. */
  open(place: HTMLElement, address: string, person: IdentityPerson): void;
}

/** As much of the vendor's library as the app uses. */
interface SheerId {
  setOptions(options: { logLevel: string }): void;
  loadInlineIframe(
    place: HTMLElement,
    address: string,
  ): { setViewModel(person: IdentityPerson): void };
}

const LOAD_TIMEOUT = 20_000;

/** The vendor's library comes when somebody needs it, in the one version that the edition knows. */
@Injectable({ providedIn: 'root' })
class SheerIdService implements IdentityService {
  private readonly document = inject(DOCUMENT);
  private readonly settings = inject(SALESCHANNEL_CONFIG)().identity;

  async load(): Promise<boolean> {
    const { settings } = this;
    if (!settings) return false;
    const { sheerIdStylesheet: href, sheerIdStylesheetHash: integrity } = settings;
    if (!this.document.querySelector(`link[href="${href}"]`)) {
      const link = this.document.createElement('link');
      Object.assign(link, { rel: 'stylesheet', href, integrity, crossOrigin: 'anonymous' });
      // Whoever opens the form again asks for it again.
      link.addEventListener('error', () => link.remove());
      this.document.head.append(link);
    }
    if (!this.library) await this.addScript(settings.sheerIdScript, settings.sheerIdScriptHash);
    return !!this.library;
  }

  open(place: HTMLElement, address: string, person: IdentityPerson): void {
    this.library?.setOptions({ logLevel: 'info' });
    const form = this.library?.loadInlineIframe(place, `${this.settings?.sheerIdUrl}${address}`);
    form?.setViewModel(person);
  }

  private get library(): SheerId | undefined {
    return (window as { sheerId?: SheerId }).sheerId;
  }

  /** A browser runs nothing that has another hash, and reports it as a failure. */
  private addScript(src: string, integrity: string): Promise<void> {
    const script = this.document.createElement('script');
    Object.assign(script, { src, integrity, crossOrigin: 'anonymous' });
    return new Promise<void>((resolve) => {
      script.addEventListener('load', () => resolve());
      script.addEventListener('error', () => resolve());
      setTimeout(resolve, LOAD_TIMEOUT);
      this.document.head.append(script);
    }).finally(() => script.remove());
  }
}

export const IDENTITY_SERVICE = new InjectionToken<IdentityService>('IDENTITY_SERVICE', {
  providedIn: 'root',
  factory: () => inject(SheerIdService),
});

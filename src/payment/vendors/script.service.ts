/*
 * Puts a script element into the head for a named global and reports by callback whether that
 * global turned up. The element's id is built from the name, so calls that overlap share one
 * element, while each keeps its own listeners and timer. A global that is already there is handed
 * over synchronously, whatever the url; a caller who needs another url has to call `forget` first.
 */
import { DOCUMENT, inject, Injectable } from '@angular/core';

const LOAD_TIMEOUT = 20_000;

/** Adds a vendor's script to the page once, and says when its global object is there. */
@Injectable({ providedIn: 'root' })
export class ScriptService {
  private readonly document = inject(DOCUMENT);

  registerScript<Global>(
    url: string,
    globalName: string,
    onReady: (global: Global) => void,
    onFailure: () => void = () => undefined,
  ): void {
    const find = () => (window as unknown as Record<string, Global | undefined>)[globalName];
    const present = find();
    if (present) {
      onReady(present);
      return;
    }
    const script = this.findScript(globalName) ?? this.addScript(url, globalName);
    // Load, error and timeout all end here, and the global alone decides the outcome: a script
    // that loads without setting it counts as a failure, and so does silence after 20 seconds.
    const finish = () => {
      clearTimeout(timer);
      script.removeEventListener('load', finish);
      script.removeEventListener('error', finish);
      const global = find();
      if (global) {
        onReady(global);
      } else {
        // The next try begins anew.
        script.remove();
        onFailure();
      }
    };
    const timer = setTimeout(finish, LOAD_TIMEOUT);
    script.addEventListener('load', finish);
    script.addEventListener('error', finish);
  }

  /** What the script has left behind stays. */
  cleanup(globalName: string): void {
    this.findScript(globalName)?.remove();
  }

  /** The next one who asks gets it anew. */
  forget(globalName: string): void {
    this.cleanup(globalName);
    Reflect.deleteProperty(window, globalName);
  }

  getElemId(globalName: string): string {
    return `nv-paypal-script-elem-${globalName}`;
  }

  private findScript(globalName: string): HTMLElement | null {
    return this.document.getElementById(this.getElemId(globalName));
  }

  private addScript(src: string, globalName: string): HTMLScriptElement {
    const script = this.document.createElement('script');
    Object.assign(script, { id: this.getElemId(globalName), src, async: true, defer: true });
    this.document.head.append(script);
    return script;
  }
}

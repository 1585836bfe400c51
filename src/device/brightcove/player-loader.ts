import { DOCUMENT, inject, Injectable } from '@angular/core';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { BrightcoveParameters } from '../../store/model/image';
import { isPlainId } from '../../store/model/key';

/** As much of the vendor's player as the app uses. */
export interface BrightcovePlayer {
  on(event: 'loadedmetadata', listener: () => void): void;
  muted(isMuted: boolean): void;
  play(): Promise<void> | void;
  requestFullscreen(): Promise<void> | void;
}

const LOAD_TIMEOUT = 20_000;

/** Puts the vendor's player into a page. Each of an account's players is a script of its own. */
@Injectable({ providedIn: 'root' })
export class BrightcovePlayerLoader {
  private readonly document = inject(DOCUMENT);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  /** Undefined when the place has been cleared in the meantime: nobody wants to hear it then. */
  async load(
    videoId: string,
    { accountId, playerId }: BrightcoveParameters,
    container: HTMLElement,
  ): Promise<BrightcovePlayer | undefined> {
    const element = this.document.createElement('video-js');
    const settings = { account: accountId, player: playerId, embed: 'default', videoId };
    Object.assign(element.dataset, settings);
    element.setAttribute('controls', '');
    element.className = 'vjs-fill';
    container.append(element);
    try {
      const { brightcovePlayerLink } = this.saleschannelConfig().APP_CONFIG;
      // The server names them, and the page runs what comes from there.
      if (!isPlainId(accountId) || !isPlainId(playerId)) throw new Error('There is no such player');
      await this.addScript(`${brightcovePlayerLink}/${accountId}/${playerId}_default/index.min.js`);
      if (!element.isConnected) return undefined;
      return (window as unknown as { bc: (place: Element) => BrightcovePlayer }).bc(element);
    } catch (error) {
      element.remove();
      throw error;
    }
  }

  /** The script comes anew for each video: the global that it leaves belongs to the last player. */
  private addScript(src: string): Promise<void> {
    const script = this.document.createElement('script');
    script.src = src;
    return new Promise<void>((resolve, reject) => {
      const fail = () => reject(new Error('The player could not be loaded'));
      script.addEventListener('load', () => resolve());
      script.addEventListener('error', fail);
      setTimeout(fail, LOAD_TIMEOUT);
      this.document.head.append(script);
    }).finally(() => script.remove());
  }
}

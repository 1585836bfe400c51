import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { tap } from 'rxjs';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { BrightcoveParameters, BrightcoveVideo, Video } from '../../store/model/image';
import { isPlainId } from '../../store/model/key';
import { FullScreenService } from '../full-screen/full-screen.service';
import { platformName } from '../plugins/runtime';
import { BrightcovePlayerLoader } from './player-loader';

/** Videos that a house keeps with this vendor. What fails there leaves the page as it was. */
@Injectable({ providedIn: 'root' })
export class BrightcoveService {
  private readonly http = inject(HttpClient);
  private readonly loader = inject(BrightcovePlayerLoader);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  constructor() {
    inject(FullScreenService);
  }

  fetchVideos(
    videos: readonly Video[],
    { accountId, policyKey }: BrightcoveParameters,
    callback: (videos: BrightcoveVideo[]) => void,
  ): void {
    const ids = videos
      .filter(({ videoType }) => videoType === 'BRIGHTCOVE')
      .map(({ videoId }) => `id:${encodeURIComponent(videoId)}`);
    if (!ids.length || !isPlainId(accountId)) return;
    const { brightcovePlaybackLink } = this.saleschannelConfig().APP_CONFIG;
    const address = `${brightcovePlaybackLink}/playback/v1/accounts/${accountId}/videos`;
    this.http
      .get<{ videos?: BrightcoveVideo[] } | null>(`${address}?q=${ids.join('%20')}`, {
        headers: { 'BCOV-Policy': policyKey },
      })
      .pipe(tap((answer) => callback(answer?.videos ?? [])))
      .subscribe({ error: (error: unknown) => console.error('Caught Exception: ', error) });
  }

  async loadPlayer(
    videoId: string,
    parameters: BrightcoveParameters,
    container: HTMLElement,
  ): Promise<void> {
    try {
      const player = await this.loader.load(videoId, parameters, container);
      player?.on('loadedmetadata', () => {
        player.muted(false);
        const steps = [player.play(), platformName() === 'android' && player.requestFullscreen()];
        // A browser may refuse either; the player's own buttons still work.
        Promise.all(steps).catch((error: unknown) => console.warn('The video waits', error));
      });
    } catch (error) {
      console.error('The player could not be loaded', error);
    }
  }
}

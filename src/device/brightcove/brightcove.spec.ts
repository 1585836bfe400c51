import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { BrightcoveService } from './brightcove.service';

const ACCOUNT = { accountId: '47', policyKey: 'secret', playerId: 'stage' };

describe('the videos of the vendor', () => {
  let service: BrightcoveService;
  let server: HttpTestingController;

  beforeEach(() => {
    const APP_CONFIG = { brightcovePlaybackLink: '/vendor', brightcovePlayerLink: '/players' };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal({ APP_CONFIG }) },
      ],
    });
    service = TestBed.inject(BrightcoveService);
    server = TestBed.inject(HttpTestingController);
    vi.spyOn(console, 'error').mockReturnValue();
  });
  afterEach(() => vi.restoreAllMocks());

  it('are asked for by their ids, and only when there are any', () => {
    const callback = vi.fn();
    const video = (videoId: string, videoType = 'BRIGHTCOVE') => ({ videoId, videoType });
    service.fetchVideos([video('x', 'YOUTUBE')], ACCOUNT, callback);
    service.fetchVideos([video('a')], { ...ACCOUNT, accountId: '../1' }, callback);
    server.expectNone(() => true);
    service.fetchVideos([video('a'), video('x', 'YOUTUBE'), video('b')], ACCOUNT, callback);
    const call = server.expectOne('/vendor/playback/v1/accounts/47/videos?q=id:a%20id:b');
    expect(call.request.headers.get('BCOV-Policy')).toBe('secret');
    call.flush({ videos: [{ id: 'a' }] });
    expect(callback).toHaveBeenCalledExactlyOnceWith([{ id: 'a' }]);
  });

  const open = async (accountId: string, meanwhile: (place: HTMLElement) => void) => {
    const place = document.body.appendChild(document.createElement('div'));
    const player = { on: vi.fn(), muted: vi.fn(), play: vi.fn(), requestFullscreen: vi.fn() };
    const bc = vi.fn(() => player);
    vi.stubGlobal('bc', bc);
    const scripts: string[] = [];
    vi.spyOn(document.head, 'append').mockImplementation((script) => {
      scripts.push((script as HTMLScriptElement).src);
      meanwhile(place);
      (script as HTMLScriptElement).dispatchEvent(new Event('load'));
    });
    await service.loadPlayer('a', { ...ACCOUNT, accountId }, place);
    vi.unstubAllGlobals();
    return { place, player, bc, scripts };
  };

  it('play with sound as soon as they can', async () => {
    const { place, player, scripts } = await open('47', () => undefined);
    expect(scripts).toEqual([expect.stringMatching(/\/players\/47\/stage_default\/index.min.js$/)]);
    expect(place.querySelector<HTMLElement>('video-js')?.dataset['videoId']).toBe('a');
    const [event, start] = player.on.mock.lastCall!;
    expect(event).toBe('loadedmetadata');
    start();
    expect(player.muted).toHaveBeenCalledExactlyOnceWith(false);
    expect(player.play).toHaveBeenCalledOnce();
    expect(player.requestFullscreen).not.toHaveBeenCalled();
  });

  it.each([
    ['somebody has gone on to another tab', '47', (place: HTMLElement) => place.replaceChildren()],
    ['the server names an account that leads elsewhere', '..', () => undefined],
  ])('stay silent when %s', async (_, accountId, meanwhile) => {
    const { bc, place } = await open(accountId, meanwhile);
    expect(bc).not.toHaveBeenCalled();
    expect(place.childElementCount).toBe(0);
  });
});

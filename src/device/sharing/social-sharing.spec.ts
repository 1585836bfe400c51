/*
 * Runs the sharing service in Angular's TestBed with mocks in place of the plugins, the overlays
 * and the loading overlay, and counts the calls that reach them. A test calls start first, since
 * that configures the injector from which the share helper and the link provider are taken. The
 * mocks are shared by all tests and reset before each one. HTTP goes to the testing backend, where
 * a test answers requests by hand. The last two tests turn to the addresses themselves and to the
 * browser's own share plugin.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { Overlays } from '../../core/overlay/overlays';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { EventItem } from '../../store/model/event';
import { startStore } from '../../testing/start-store';
import { BranchProvider, LinkObject } from '../links/branch.provider';
import { FILES_PLUGIN } from '../plugins/files.plugin';
import { BrowserShare, SHARE_PLUGIN } from '../plugins/share.plugin';
import { SOCIAL_APPS_PLUGIN } from '../plugins/social-apps.plugin';
import { STORIES_PLUGIN } from '../plugins/stories.plugin';
import { ShareTarget, SocialSharingService } from './social-sharing.service';

/**
 * The name holds a percent sign, a slash, a question mark and spaces on purpose: the address test
 * below expects each of them in its escaped or replaced form.
 */
const EVENT: EventItem = {
  id: 42,
  basicEventInfo: {
    id: 42,
    name: 'La Traviata 50% / 2. Akt?',
    hostName: 'Grand Hall',
  },
  selectedPerformance: { id: '7', date: '2031-06-14T20:00:00' } as EventItem['selectedPerformance'],
};
const EMPTY_LINK: LinkObject = { canonicalIdentifier: '', contentMetadata: {} };

describe('an event that is handed on', () => {
  const loading = { present: vi.fn(), dismiss: vi.fn() };
  const overlays = { ask: vi.fn(), tell: vi.fn() };
  const apps = { canShareVia: vi.fn(), shareVia: vi.fn(), canMail: vi.fn(), mail: vi.fn() };
  const sheet = { shareLink: vi.fn() };
  const stories = { isAvailable: vi.fn(), share: vi.fn() };
  const files = { save: vi.fn() };

  // The reset wipes answers as well as calls, so the defaults have to be set after it. Stories get
  // no default: isAvailable gives undefined until a test says otherwise.
  beforeEach(() => {
    vi.resetAllMocks();
    apps.canShareVia.mockResolvedValue(true);
    apps.shareVia.mockResolvedValue(undefined);
    sheet.shareLink.mockResolvedValue('shared');
  });

  // The given config is spread last, so it can add META or replace a default. Call it once per
  // test, before anything is injected.
  const start = (config = {}) => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService(),
        startStore(),
        {
          provide: SALESCHANNEL_CONFIG,
          useValue: signal({
            AppName: 'App',
            SALESCHANNEL: 'lmapp',
            websiteUrl: 'w.test',
            ...config,
          }),
        },
        { provide: LoadingProvider, useValue: loading },
        { provide: Overlays, useValue: overlays },
        { provide: SHARE_PLUGIN, useValue: sheet },
        { provide: SOCIAL_APPS_PLUGIN, useValue: apps },
        { provide: STORIES_PLUGIN, useValue: stories },
        { provide: FILES_PLUGIN, useValue: files },
      ],
    });
    return TestBed.inject(SocialSharingService);
  };
  // An undefined link turns into EMPTY_LINK through the default parameter, so a test without a
  // link has to call the service itself.
  const share = (
    target?: ShareTarget,
    branchUniversalObject: LinkObject | undefined = EMPTY_LINK,
  ) =>
    TestBed.inject(SocialSharingService).share({ eventItem: EVENT, target, branchUniversalObject });
  // Joins every place that was used, so a comparison also proves that nothing else was: WhatsApp
  // followed by the sheet would read "WhatsApp,sheet". With no calls it is an empty string.
  const used = () =>
    [
      ...apps.shareVia.mock.calls.map(([app]) => app),
      ...sheet.shareLink.mock.calls.map(() => 'sheet'),
    ].join();

  // The second column is the place while the apps can share. The Instagram row names the sheet
  // already, as neither stories nor META are set up here.
  it.each<[ShareTarget | undefined, string]>([
    ['instagram-stories', 'sheet'],
    ['facebook-stories', 'Facebook'],
    ['twitter', 'Twitter'],
    ['whatsapp', 'WhatsApp'],
    ['share-sheet', 'sheet'],
    [undefined, 'sheet'],
  ])('goes to %s, else to the share sheet', async (target, place) => {
    start();
    await share(target);
    // Polls until the expectation holds, so it does not matter whether the plugin is called before
    // or after share resolves.
    await vi.waitFor(() => expect(used()).toBe(place));
    // Second round, with no app able to share. Clearing drops the calls but keeps the answers;
    // otherwise used() would still list the place of the first round.
    apps.canShareVia.mockResolvedValue(false);
    apps.shareVia.mockClear();
    sheet.shareLink.mockClear();
    await share(target);
    await vi.waitFor(() => expect(used()).toBe('sheet'));
    // One for each round, as this mock is not cleared in between.
    expect(loading.dismiss).toHaveBeenCalledTimes(2);
  });

  it.each([
    ['cancelled', 0],
    ['no connection', 1],
  ])('after "%s" there are %i alerts, and no overlay', async (reason, alerts) => {
    start();
    apps.shareVia.mockReturnValue(Promise.reject(new Error(reason)));
    await share('whatsapp');
    await vi.waitFor(() => expect(apps.shareVia).toHaveBeenCalled());
    // Lets promise callbacks that are already due run before the count. Polling would not do: an
    // expected zero holds at once, even if an alert were still to come.
    await new Promise((resolve) => setTimeout(resolve));
    expect(overlays.ask).toHaveBeenCalledTimes(alerts);
    expect(loading.dismiss).toHaveBeenCalledOnce();
  });

  it('tells when there is no link, and says when it was copied', async () => {
    const service = start();
    await service.share({ eventItem: EVENT });
    const branchUniversalObject = Promise.reject(new Error('no connection'));
    await service.share({ eventItem: EVENT, branchUniversalObject });
    // The counts add up over both calls: one alert and one dismissal without a link, and one of
    // each for a link whose promise is rejected.
    expect([overlays.ask, loading.dismiss].map(({ mock }) => mock.calls.length)).toEqual([2, 2]);
    sheet.shareLink.mockResolvedValue('copied');
    await service.shareWithFriend(EVENT, EMPTY_LINK, 'jonas@demo.test');
    await vi.waitFor(() => expect(overlays.tell).toHaveBeenCalledOnce());
  });

  it('has the pictures of a story drawn once, and again after a failure', async () => {
    stories.isAvailable.mockResolvedValue(true);
    // The address repeats the name of the file, so the last expectation can tell which name was
    // chosen.
    files.save.mockImplementation((_directory, name) =>
      Promise.resolve({ nativeURL: `file:///${name}` }),
    );
    stories.share.mockResolvedValue(undefined);
    start({
      META: {
        lambdaEndpoint: 'https://draw.test',
        facebookAppId: '1',
        advancedInstagramStoriesSharing: true,
      },
    });
    const server = TestBed.inject(HttpTestingController);
    // The share must not be awaited first: it settles after the request has been answered.
    // expectOne throws while there is no request yet, and waitFor tries again.
    const answer = async (body: object, status: number) => {
      const shared = share('instagram-stories');
      const request = await vi.waitFor(() => server.expectOne('https://draw.test'));
      request.flush(body, { status, statusText: '-' });
      await shared;
    };
    await answer({}, 500);
    await vi.waitFor(() => expect(overlays.ask).toHaveBeenCalledOnce());
    // Finds a request only because the failure before it was not kept. The picture has to be valid
    // Base64, as it is decoded before it is saved.
    await answer({ stickerAsset: btoa('picture'), topic: 'opera' }, 200);
    await share('instagram-stories');
    server.expectNone('https://draw.test');
    // The answered share and the repeated one; the failed one never got as far as the plugin.
    await vi.waitFor(() => expect(stories.share).toHaveBeenCalledTimes(2));
    expect(stories.share).toHaveBeenLastCalledWith({
      target: 'instagram-stories',
      facebookAppId: '1',
      stickerAsset: 'sticker-asset-42_undefined.jpg',
      topic: 'opera',
    });
  });

  it('has an address on the website of its edition, whatever its name holds', () => {
    start();
    const branch = TestBed.inject(BranchProvider);
    const pathOf = (edition: string) => new URL(branch.createDesktopUrl(EVENT, edition)).pathname;
    // Spaces become hyphens and letters small, while "%", "/" and "?" turn into %25, %2F and %3F.
    // An unescaped slash would add a path segment, and a question mark would end the path.
    expect(pathOf('lmapp')).toBe('/events/grand-hall/la-traviata-50%25-%2F-2.-akt%3F-42/');
    expect(pathOf('hollin')).toBe('/');
  });

  it('in a browser leads to its screen, by the share dialog or the clipboard', async () => {
    start();
    const branch = TestBed.inject(BranchProvider);
    const link = await branch.createBranchUniversalObjectFromEvent(EVENT);
    const { url } = await branch.generateShortUrl(link, 'share-performance', 'https://w.test');
    expect(url).toBe(new URL('performances/42/7', document.baseURI).href);

    const writeText = vi.fn().mockResolvedValue(undefined);
    // An AbortError counts as shared and leaves the clipboard alone; the NotAllowedError further
    // down makes the plugin copy instead.
    const dialog = vi.fn().mockRejectedValue(new DOMException('', 'AbortError'));
    vi.stubGlobal('navigator', { clipboard: { writeText }, share: dialog });
    const plugin = new BrowserShare();
    const shared = { subject: 'App', message: `Look: ${url}`, url };
    expect(await plugin.shareLink(shared)).toBe('shared');
    dialog.mockRejectedValue(new DOMException('', 'NotAllowedError'));
    expect(await plugin.shareLink(shared)).toBe('copied');
    // A single entry shows that the first round copied nothing, and that the address is copied
    // without the message around it.
    expect(writeText.mock.calls).toEqual([[url]]);
    vi.unstubAllGlobals();
  });
});

/*
 * Runs the calendar, mail, pass and file classes as they are, with mocks only at the edges: the
 * plugins, the overlays, the loading indicator, fetch and the HTTP backend. The mocks are shared
 * by all tests and set up anew before each one. What the visitor would notice is read from the
 * calls to the overlays, and what reaches the device from the calls to the plugins.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { Overlays } from '../../core/overlay/overlays';
import { BranchProvider } from '../../device/links/branch.provider';
import { Appointment, CALENDAR_PLUGIN } from '../../device/plugins/calendar.plugin';
import { FILES_PLUGIN } from '../../device/plugins/files.plugin';
import { CookiesActions } from '../../store/actions/cookies.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { OrderItem } from '../../store/model/order';
import { startStore } from '../../testing/start-store';
import { OrderProvider } from '../data/order.provider';
import { FileProvider } from '../files/file.provider';
import { TicketCalendar } from './ticket-calendar';
import { TicketMail } from './ticket-mail';
import { TicketPass } from './ticket-pass';

const API = 'https://tickets.test/api';
/**
 * The date has no offset and the zone is nine hours ahead of UTC, so reading it on the clock of a
 * machine elsewhere would give a wrong start. There is no duration, which brings the default of
 * two hours into play. The cast hides the fields left out here: code that starts to read another
 * one finds undefined.
 */
const ORDER = {
  id: 8,
  eventItem: {
    id: 5,
    basicEventInfo: { name: 'Faust', hostName: 'Grand Hall', timeZoneId: 'Asia/Tokyo' },
    selectedPerformance: { id: '51', date: '2031-06-14T20:00:00' },
  },
} as unknown as OrderItem;

describe('what the device does with a ticket', () => {
  const overlays = { ask: vi.fn(), tell: vi.fn() };
  const loading = { present: vi.fn(), dismiss: vi.fn() };
  const calendar = { mayWrite: vi.fn(), create: vi.fn<(entry: Appointment) => Promise<void>>() };
  const files = { save: vi.fn(), removeFolder: vi.fn(), open: vi.fn() };
  const answer = vi.fn<typeof fetch>();
  // The alerts in the order they were asked for, each by its header, or by its subHeader if it has
  // none.
  const asked = () => overlays.ask.mock.calls.map(([{ header, subHeader }]) => header ?? subHeader);

  beforeEach(() => {
    // Drops recorded calls and prepared answers alike, so the defaults have to be set after it.
    vi.resetAllMocks();
    calendar.mayWrite.mockResolvedValue(true);
    calendar.create.mockResolvedValue();
    // Hands back the name it was given, which lets a test see the name the provider chose.
    files.save.mockImplementation((_directory, name) => Promise.resolve({ name }));
    vi.stubGlobal('fetch', answer);
    const config = { BASE_API_URL: API, BASE_WWW_URL: 'https://tickets.test/www' };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService(),
        startStore(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal({ ...config, SALESCHANNEL: 'lmapp' }) },
        { provide: Overlays, useValue: overlays },
        { provide: LoadingProvider, useValue: loading },
        { provide: CALENDAR_PLUGIN, useValue: calendar },
        { provide: FILES_PLUGIN, useValue: files },
      ],
    });
  });
  // Resetting the mocks does not bring the real fetch back; this does.
  afterEach(() => vi.unstubAllGlobals());

  it('makes a calendar entry of two hours on the clock of the place, also without a link', async () => {
    const branch = TestBed.inject(BranchProvider);
    // The rejection comes from inside the chain of createLink, whose catch turns it into an
    // undefined url.
    vi.spyOn(branch, 'generateShortUrl').mockRejectedValue(new Error('no service'));
    await TestBed.inject(TicketCalendar).openICal(ORDER);
    expect(loading.dismiss).toHaveBeenCalledOnce();
    expect(calendar.create).toHaveBeenCalledWith(
      expect.objectContaining({
        start: new Date('2031-06-14T11:00:00Z'),
        end: new Date('2031-06-14T13:00:00Z'),
        url: undefined,
      }),
    );
  });

  it('says where to allow the calendar', async () => {
    // A rejection rather than a plain false, to cover the catch around the permission check.
    calendar.mayWrite.mockRejectedValue(new Error('denied'));
    await TestBed.inject(TicketCalendar).openICal(ORDER);
    expect(asked()).toEqual(['permissions.alert.denied.header']);
    expect(calendar.create).not.toHaveBeenCalled();
  });

  // Each row holds the answer to the download, the error from opening the file and the alerts
  // expected. The 403 never gets as far as opening; the other three do, and differ only in how
  // that ends.
  it.each([
    ['a refused download', new Response('', { status: 403 }), undefined, ['errorDownload']],
    ['a device without a wallet', new Response(''), { code: 8 }, ['noViewer']],
    ['a damaged pass', new Response(''), { code: 9 }, ['errorOpen']],
    ['a pass that opens', new Response(''), undefined, []],
  ])('after %s the visitor knows', async (_, response, failure, alerts) => {
    answer.mockResolvedValue(response);
    files.open.mockImplementation(() => (failure ? Promise.reject(failure) : Promise.resolve()));
    await TestBed.inject(TicketPass).openPassbook(3, ORDER);
    expect(asked()).toEqual(alerts.map((alert) => `passbook.${alert}.title`));
    // A refused download throws before the save, so nothing of it is written to the device.
    expect(files.save).toHaveBeenCalledTimes(response.ok ? 1 : 0);
    expect(loading.dismiss).toHaveBeenCalledOnce();
  });

  it('saves a file in the folder of the app, whatever the server calls it', async () => {
    // Makes a new Response for each call, because a body can be read only once and this test
    // downloads twice.
    answer.mockImplementation(() => Promise.resolve(new Response('')));
    const cookies = { LUMTRA_COOKIE: 'session', SECURITY_REMEMBER_ME_COOKIE: 'remembered' };
    TestBed.inject(Store).dispatch(CookiesActions.setCookies({ cookies }));
    const provider = TestBed.inject(FileProvider);
    // Splitting at both kinds of slash leaves '..', '..', 'secret' and 'ticket.pdf', and only the
    // last part is kept.
    const file = await provider.download('https://elsewhere.test/1', '../../secret\\ticket.pdf');
    expect(file.name).toBe('ticket.pdf');
    await provider.download(`${API}/1`, 'ticket.pdf');
    // The session is for the server alone.
    expect(answer.mock.calls.map(([, request]) => request?.headers)).toEqual([
      {},
      { LMAUTHSI: 'session', LMAUTHSE: 'remembered' },
    ]);

    // With the tickets go their files, and nothing that lies beside them.
    files.removeFolder.mockResolvedValue(undefined);
    await TestBed.inject(OrderProvider).removeOrderListsFromStorage();
    // Directory and folder are taken from the last save, so the removal is compared with where
    // files really went. The check for a folder matters: without one, undefined on both sides
    // would match as well.
    const [directory, , , folder] = files.save.mock.lastCall!;
    expect(folder).toBeTruthy();
    expect(files.removeFolder.mock.calls).toEqual([[directory, folder]]);

    // An empty name, one that ends in a slash and one of dots alone leave no usable last part, so
    // each is rejected before anything is fetched.
    for (const name of ['', 'tickets/', '..'])
      await expect(provider.download(`${API}/1`, name)).rejects.toThrow();
  });

  it('mails once for two taps, and says it was sent only when it was', async () => {
    const mail = TestBed.inject(TicketMail);
    const server = TestBed.inject(HttpTestingController);
    const send = async (status: number) => {
      // The second tap follows at once, while the first is still under way.
      const sent = Promise.all([mail.resendConfirmation(ORDER), mail.resendConfirmation(ORDER)]);
      // Gives the work two turns of the promise queue to send its request, since expectOne does
      // not wait for one.
      await Promise.resolve();
      await Promise.resolve();
      expect(overlays.tell).not.toHaveBeenCalled();
      // Fails if there are two matching requests, which is how the test knows that the second tap
      // sent none.
      server
        .expectOne(`${API}/order/mytickets/8/resend`)
        .flush(null, { status, statusText: 'Answer' });
      await sent;
    };
    // The failure has to come first: send expects that no success has been told yet, and the mocks
    // are not reset between the rounds. The second round also shows that a failed mail does not
    // block the next try.
    await send(500);
    expect([overlays.ask, overlays.tell].map(({ mock }) => mock.calls.length)).toEqual([1, 0]);
    await send(200);
    expect(overlays.tell).toHaveBeenCalledOnce();
  });
});

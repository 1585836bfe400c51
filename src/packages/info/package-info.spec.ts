/*
 * Checks the label of the package button by itself, and then the page of a package against a fake
 * server and a fake clock. The helper open creates the page for package 5, lets it send its
 * request and returns functions to answer, press, render and read the label. The tests cover a
 * failed request, the preview of events, the start of the presale on and off screen, and the
 * choice of a price category.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Action, ScannedActionsSubject } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import edition from '../../assets/config/config.lmapp.json';
import { Overlays } from '../../core/overlay/overlays';
import { VIDEO_PAGE } from '../../core/ports/video-page';
import { MonitoringActions } from '../../store/actions/monitoring.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { EventItem } from '../../store/model/event';
import { Package } from '../../store/model/package';
import { PackageStatus, PackageType } from '../../store/model/package.enums';
import { startStore } from '../../testing/start-store';
import { getPackageButton } from './package-button';
import PackageInfoPage from './package-info.page';

const HOUR = 3_600_000;
/**
 * Counts from the current clock, so 0.5 gives a time 1,800,000 milliseconds ahead. Within the page
 * tests that clock is the fake one.
 */
const inHours = (hours: number) => new Date(Date.now() + hours * HOUR).toISOString();
/**
 * One event on one evening. The day must have a single digit, as a zero is put before it.
 */
const evening = (id: number, day: number, partnerId?: number): EventItem => ({
  id,
  basicEventInfo: { id, name: `Event ${id}`, partnerId },
  selectedPerformance: { id: `${id}-${day}`, date: `2031-05-0${day}T19:30:00Z` },
});
/**
 * On sale unless the fields say otherwise, since it is available and has no presalesStart.
 */
const autumn = (fields: Partial<Package> = {}): Package => ({
  id: 5,
  title: 'Autumn',
  type: PackageType.EVENTSELECTABLE,
  status: PackageStatus.AVAILABLE,
  packageItems: [],
  ...fields,
});

// The first row also has a presale ahead, which shows that sold out goes first. In the second the
// presale began an hour ago and no longer matters.
it.each([
  ['sold-out', { status: PackageStatus.UNAVAILABLE, presalesStart: inHours(3) }],
  ['fix', { type: PackageType.FIX, presalesStart: inHours(-1) }],
  ['choose', {}],
])('the button of a package says "%s"', (label, fields) => {
  const { primaryLabel, disabled } = getPackageButton(autumn(fields));
  expect(primaryLabel).toBe(`package.info.button.footer.${label}`);
  expect(disabled).toBe(label === 'sold-out');
});

describe('the page of a package', () => {
  let server: HttpTestingController;
  const ask = vi.fn();
  const navigateForward = vi.fn();

  // Only the date and timeouts are faked, so a test can move to the presale by hand while promises
  // settle as usual.
  beforeEach(() => vi.useFakeTimers({ toFake: ['Date', 'setTimeout', 'clearTimeout'] }));
  afterEach(() => {
    vi.useRealTimers();
    // Also removes the answer that a test gave to ask, so the next one doesn't inherit it.
    vi.resetAllMocks();
  });

  const open = async () => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideIonicAngular({ animated: false }),
        provideRouter([]),
        startStore(),
        provideTranslateService(),
        { provide: VIDEO_PAGE, useValue: vi.fn() },
        { provide: Overlays, useValue: { ask } },
        { provide: NavController, useValue: { navigateForward } },
        {
          provide: SALESCHANNEL_CONFIG,
          useValue: signal({ ...edition, BASE_API_URL: '', SALESCHANNEL: 'lmapp' }),
        },
      ],
    });
    server = TestBed.inject(HttpTestingController);
    const fixture = TestBed.createComponent(PackageInfoPage);
    // Has to be set before the first rendering, when ngOnInit fetches the package with it.
    fixture.componentRef.setInput('id', '5');
    const page: HTMLElement = fixture.nativeElement;
    // Runs waiting effects first and then renders, so the page shows what they changed.
    const settle = () => {
      TestBed.tick();
      fixture.detectChanges();
    };
    // Sends the request. Without this, answer would find nothing to reply to.
    settle();
    const answer = (pkg: Package | null) => {
      server.expectOne(({ url }) => url === '/package/5').flush(pkg);
      settle();
    };
    const press = () => page.querySelector<HTMLElement>('ion-footer ion-button')!.click();
    // No translations are loaded, so the text is the key itself.
    const label = () => page.querySelector('[buttonLabel]')?.textContent;
    return { page, answer, press, settle, label, component: fixture.componentInstance };
  };

  it('says when it did not load, and tries again', async () => {
    const { page, answer } = await open();
    answer(null);
    page.querySelector<HTMLElement>('nv-failed-note ion-button')!.click();
    // Passes only if the press sent a second request.
    answer(autumn());
    expect(page.querySelector('h1')?.textContent).toBe('Autumn');
  });

  it('shows each event once, with its first evening, and asks about each house once', async () => {
    const { page, answer } = await open();
    const actions: Action[] = [];
    // Subscribed before the answer arrives, as earlier actions are not repeated.
    TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
    // Event 7 comes with day 3 before day 1. Only with day 1 does it stand ahead of event 8 on day
    // 2. Partner 1 appears three times and event 9 has none, so one id is left to check.
    const events = [evening(7, 3, 1), evening(8, 2, 1), evening(7, 1, 1), evening(9, 4)];
    answer(autumn({ events, showEventPreview: true }));
    const cards = [...page.querySelectorAll('nv-calendar-event-item')];
    expect(cards.map(({ textContent }) => /Event \d/.exec(textContent)?.[0])).toEqual([
      'Event 7',
      'Event 8',
      'Event 9',
    ]);
    expect(actions).toContainEqual(MonitoringActions.checkPartnerStatus({ partnerIds: [1] }));
  });

  it('opens for booking while somebody looks at it', async () => {
    const { answer, press, settle, label } = await open();
    answer(autumn({ presalesStart: inHours(0.5) }));
    // Too early by half an hour, so the press must not lead anywhere.
    press();
    expect(navigateForward).not.toHaveBeenCalled();
    // Moves just past the start of the presale: 1,800,100 milliseconds for a wait of 1,800,000.
    vi.advanceTimersByTime(HOUR / 2 + 100);
    settle();
    expect(label()).toContain('footer.choose');
    press();
    expect(navigateForward).toHaveBeenCalledWith(['/package-reservation', 5]);
  });

  it('keeps the news of its presale from other screens', async () => {
    const { answer, settle, label, component } = await open();
    answer(autumn({ presalesStart: inHours(0.5) }));
    const types: string[] = [];
    // Starts after the answer, so the actions sent when the package arrived are not in the list.
    TestBed.inject(ScannedActionsSubject).subscribe(({ type }) => types.push(type));
    component.ionViewWillLeave();
    // The effect has to run before the clock moves, because it is what calls off the wait for the
    // presale.
    settle();
    vi.advanceTimersByTime(HOUR);
    expect(types).toEqual([]);
    component.ionViewWillEnter();
    settle();
    // The timer was off when the presale began, so this label comes from working out the button
    // again on return.
    expect(label()).toContain('footer.choose');
  });

  it('asks for a price category once, and takes it along', async () => {
    const { answer, press } = await open();
    const group = (id: number, isPriceRuleGroupAvailable = true) => ({
      id,
      isPriceRuleGroupAvailable,
    });
    // Group 12 is not available and must be missing from the choices.
    answer(autumn({ priceRuleGroups: [group(11), group(12, false), group(13)] }));
    ask.mockResolvedValue({ role: 'chosen', values: 13 });
    press();
    // The second press comes while the question is still open, and must lead neither to another
    // question nor to another navigation.
    press();
    await vi.waitFor(() => expect(navigateForward).toHaveBeenCalledOnce());
    expect(ask).toHaveBeenCalledOnce();
    expect(ask.mock.calls[0][0].inputs.map(({ value }: { value: number }) => value)).toEqual([
      11, 13,
    ]);
    // The chosen category travels in the state of the navigation, not in the address.
    const state = { priceRuleGroupId: 13 };
    expect(navigateForward).toHaveBeenCalledWith(['/package-reservation', 5], { state });
  });
});

/*
 * Runs the page of an event within a package against a fake server, with PackageEffects at work
 * and with spies in place of dialogs and navigation. The helper open builds the page, answers its
 * two requests and returns functions to enter it again, choose a day or answer a later request.
 * The tests then press the footer button to see where it leads, and check what happens when the
 * event is gone or did not load.
 */
import { Location } from '@angular/common';
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { ActivatedRoute, convertToParamMap, provideRouter } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import edition from '../../assets/config/config.lmapp.json';
import { RouterService } from '../../core/navigation/router.service';
import { Overlays } from '../../core/overlay/overlays';
import { HOST_INFO } from '../../core/ports/host-info';
import { VIDEO_PAGE } from '../../core/ports/video-page';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { EventDatesContainerComponent } from '../../event/dates/event-dates-container.component';
import { startStore } from '../../testing/start-store';
import { PackageEffects } from '../data/package.effects';
import EventPackagePage from './event-package.page';

/**
 * Its id has to match the eventId of the route in open, as the page ignores answers for other
 * events.
 */
const FAUST = {
  id: 7,
  basicEventInfo: { id: 7, name: 'Faust', eventState: 'ACTIVE' },
  additionalEventInfo: { purchasable: true },
  relevantPerformances: [{ id: '71', date: '2031-05-03T19:30:00Z' }],
};

const FROM = { fromPackageInfo: true };
/**
 * Without presalesStart it counts as on sale: the date parses to NaN, which is never greater than
 * now.
 */
const PACKAGE = { id: 5, type: 'FIX', packageItems: [] };

describe('an event of a package', () => {
  // The page goes back only when the dialog closes with a role, so the answer needs one.
  const ask = vi.fn().mockResolvedValue({ role: 'cancel' });
  const goBack = vi.fn();
  const navigateForward = vi.fn();
  // Forgets the calls but keeps the answer of ask, which is set once for the whole block.
  afterEach(() => vi.clearAllMocks());

  // An event of null with status 200 stands for one the package no longer has, a status of 500 for
  // a failed request.
  const open = (
    state: object,
    event: object | null,
    status = 200,
    pkg: object | null = PACKAGE,
  ) => {
    const paramMap = convertToParamMap({ packageId: '5', eventId: '7', performanceId: '71' });
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideIonicAngular({ animated: false }),
        provideRouter([]),
        startStore(PackageEffects),
        provideTranslateService(),
        { provide: HOST_INFO, useValue: vi.fn() },
        { provide: VIDEO_PAGE, useValue: vi.fn() },
        { provide: ActivatedRoute, useValue: { snapshot: { paramMap } } },
        { provide: Overlays, useValue: { ask } },
        { provide: NavController, useValue: { navigateForward } },
        { provide: RouterService, useValue: { currentTab: 'home', goBack } },
        {
          provide: SALESCHANNEL_CONFIG,
          useValue: signal({ ...edition, BASE_API_URL: '', SALESCHANNEL: 'lmapp' }),
        },
      ],
    });
    // Has to be in place before ionViewWillEnter, which reads the state.
    const getState = vi.spyOn(TestBed.inject(Location), 'getState').mockReturnValue(state);
    const server = TestBed.inject(HttpTestingController);
    const fixture = TestBed.createComponent(EventPackagePage);
    // No router outlet is there to call this hook, so the test does it.
    fixture.componentInstance.ionViewWillEnter();
    fixture.detectChanges();
    // Also checks that the request was sent, since expectOne throws unless exactly one matches. A
    // status other than 200 needs a statusText here.
    const answer = (path: string, body: object | null, code = 200) => {
      server.expectOne(({ url }) => url === path).flush(body, { status: code, statusText: 'Said' });
      fixture.detectChanges();
    };
    answer('/package/5/event/7', event, status);
    answer('/package/5', pkg);
    // Comes back to the same page instance, so what it remembers from earlier visits is kept.
    const enter = (later: object) => {
      getState.mockReturnValue(later);
      fixture.componentInstance.ionViewWillEnter();
    };
    const chooseDay = (performanceId?: string) => {
      const dates = fixture.debugElement.query(By.directive(EventDatesContainerComponent));
      dates.triggerEventHandler('nvUpdateSelectedDate', { eventId: 7, performanceId });
      fixture.detectChanges();
    };
    return { page: fixture.nativeElement as HTMLElement, answer, enter, chooseDay };
  };
  const press = (page: HTMLElement) =>
    page.querySelector<HTMLElement>('ion-footer ion-button')!.click();

  // Without a package the third row keeps the label from the page's constructor, and the visit
  // from the package does not count.
  it.each([
    ['to the package', {}, PACKAGE, ['/app', 'home', 'package', 5]],
    ['from there to its people and seats', FROM, PACKAGE, ['/package-reservation', 5]],
    ['back to a package that did not load', FROM, null, ['/app', 'home', 'package', 5]],
  ])('leads %s', (_, state, pkg, address) => {
    const { page } = open(state, FAUST, 200, pkg);
    const label = pkg ? 'info.button.footer.fix' : 'performance.button.footer';
    expect(page.querySelector('[buttonLabel]')?.textContent).toContain(label);
    press(page);
    expect(navigateForward.mock.calls[0][0]).toEqual(address);
  });

  it('leads on once its visitor has seen the package, and has come back from there', () => {
    const { page, enter } = open({}, FAUST);
    // Below a page that opens later it stays as it is, and the way back carries no word.
    for (const state of [FROM, {}]) {
      // The second round brings an empty state, yet the address stays the same because the page
      // never takes back what it learned in the first.
      enter(state);
      press(page);
      expect(navigateForward.mock.lastCall?.[0]).toEqual(['/package-reservation', 5]);
    }
  });

  it('sells the whole package, also on a day without a performance', () => {
    const { page, chooseDay } = open({}, FAUST);
    chooseDay(undefined);
    const button = page.querySelector<HTMLIonButtonElement>('ion-footer ion-button')!;
    expect(button.disabled).toBe(false);
  });

  it('is left when the package no longer has it, and tried again when it did not load', async () => {
    open({}, null);
    // The way back is taken only after the promise of the dialog has settled.
    await vi.waitFor(() => expect(goBack).toHaveBeenCalledOnce());
    // A module that has been used can't be configured again, and open does so on each call.
    TestBed.resetTestingModule();
    const { page, answer } = open({}, null, 500);
    page.querySelector<HTMLElement>('nv-failed-note ion-button')!.click();
    answer('/package/5/event/7', FAUST);
    expect(page.querySelector('nv-event-overview')).not.toBeNull();
    // Still the one call from the first half: a failed request shows the note and does not leave
    // the page.
    expect(goBack).toHaveBeenCalledOnce();
  });
});

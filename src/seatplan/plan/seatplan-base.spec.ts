/*
 * Opens two halls over each other against a real store with its effects and a fake server, and
 * checks who owns the plan at each step. The base class keeps the owner in a static field, so the
 * order of opening, entering again and destroying is what is tested. The session and the region
 * have to be in the store before a hall opens, since the plan is not loaded without them.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { AuthActions } from '../../store/actions/auth.actions';
import { EventsActions } from '../../store/actions/events.actions';
import { RegionActions } from '../../store/actions/region.actions';
import { SeatplanActions } from '../../store/actions/seatplan.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { SeatplanSelectors } from '../../store/selectors/seatplan.selectors';
import { RootState } from '../../store/state/root.state';
import { startStore } from '../../testing/start-store';
import { SeatplanEffects } from '../data/seatplan.effects';
import { SeatplanBaseDirective } from './seatplan-base.directive';

/**
 * A minimal view of a plan: it fills in the abstract members and makes the protected `open`
 * callable.
 */
@Component({ selector: 'nv-hall', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
class HallComponent extends SeatplanBaseDirective {
  readonly eventId = signal(5);
  readonly performanceId = input.required<string>();
  readonly cancelInitSeatplan = vi.fn();

  enterAgain(): void {
    this.open();
  }
}

it('is alive again after another plan lay on top of it', () => {
  const config = { BASE_API_URL: '/api', SALESCHANNEL: 'lmapp', APP_CONFIG: { pages: {} } };
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      startStore(SeatplanEffects),
      provideTranslateService(),
      { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
    ],
  });
  const server = TestBed.inject(HttpTestingController);
  const store = TestBed.inject<Store<RootState>>(Store);
  store.dispatch(AuthActions.requestCookiesSuccess({}));
  const selectedRegion = { id: 1, label: 'Nord' };
  store.dispatch(RegionActions.hasBeenChanged({ selectedRegion, userChangedRegion: true }));
  const relevantPerformances = ['71', '72'].map((id) => ({ id, date: '2031-05-03T19:30' }));
  const basicEventInfo = { id: 5, name: 'Faust' };
  const eventItem = { id: 5, basicEventInfo, relevantPerformances };
  // The base class follows the id of this event item, which is why its id equals the hall's
  // `eventId`.
  store.dispatch(EventsActions.fetchSuccess({ eventItem }));

  const openHall = (performanceId: string) => {
    const fixture = TestBed.createComponent(HallComponent);
    fixture.componentRef.setInput('performanceId', performanceId);
    // The first change detection runs `ngOnInit`, which makes this hall the owner of the plan.
    fixture.detectChanges();
    return fixture;
  };
  const below = openHall('71');
  // Takes the plan over from 71, which stays alive underneath.
  const onTop = openHall('72');
  store.dispatch(SeatplanActions.cancelSeatplan());
  // Both halls listen for the cancelling, but the one below is no longer the owner and has to
  // ignore it.
  expect(below.componentInstance.cancelInitSeatplan).not.toHaveBeenCalled();

  // Same order as when a page is closed: the one below takes over first, then the upper one is
  // destroyed. As the upper one is no longer the owner, it must not close the plan.
  below.componentInstance.enterAgain();
  onTop.destroy();
  // Answers the latest request to a path, as the same one may have been sent more than once. If
  // there was none, nothing happens here and the expectation below fails.
  const answer = (path: string, body: object) =>
    server
      .match(({ url }) => url === `/api${path}`)
      .at(-1)
      ?.flush(body);
  answer('/v2/reservation/performance/71', { selected: {} });
  answer('/seatplan/new/71', { ticketpriceGroups: [{ id: 1, ticketPrices: [] }] });
  expect(store.selectSignal(SeatplanSelectors.selectInitialized)()).toBe(true);
  // Now the owner itself goes, so the plan is closed and no longer counts as initialized.
  below.destroy();
  expect(store.selectSignal(SeatplanSelectors.selectInitialized)()).toBe(false);
});

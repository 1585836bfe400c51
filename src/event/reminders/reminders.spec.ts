import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Action, ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { findOpen } from '../../core/overlay/page-access';
import { AuthActions } from '../../store/actions/auth.actions';
import { EventsActions } from '../../store/actions/events.actions';
import { PerformanceAlertsActions } from '../../store/actions/performance-alerts.actions';
import { ProfileActions } from '../../store/actions/profile.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { PerformanceAlert } from '../../store/model/event';
import { PerformanceAlertType, SeatState } from '../../store/model/event.enums';
import { PrivacySettings } from '../../store/model/user';
import { PerformanceAlertSelectors } from '../../store/selectors/performance-alert.selectors';
import { RootState } from '../../store/state/root.state';
import { startStore } from '../../testing/start-store';
import { PerformanceAlertsEffects } from './performance-alerts.effects';

const ALERTS = 'https://tickets.test/api/performancealert/client/7';
const { SeatAvailable, PromoAvailable } = PerformanceAlertType;
const promotionAlerts = [{ tagLabel: 'U30' }];
const stored: PerformanceAlert = {
  eventId: 7,
  alertType: SeatAvailable,
  anyPerformance: false,
  performanceIds: [72],
  promotionTagLabel: '',
};

describe('alert for an event', () => {
  let server: HttpTestingController;
  let store: Store<RootState>;
  let actions: Action[];

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        provideHttpClient(),
        provideRouter([{ path: 'calendar', children: [] }]),
        provideHttpClientTesting(),
        startStore(PerformanceAlertsEffects),
        provideTranslateService(),
        {
          provide: SALESCHANNEL_CONFIG,
          useValue: signal({
            BASE_API_URL: 'https://tickets.test/api',
            SALESCHANNEL: 'lmapp',
            APP_CONFIG: {},
          }),
        },
      ],
    });
    server = TestBed.inject(HttpTestingController);
    store = TestBed.inject<Store<RootState>>(Store);
    actions = [];
    TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
    store.dispatch(AuthActions.persistLogin({ user: { id: 1, authenticated: true } }));
    agree({ allowTracking: true, marketingMessagesSettingPush: true });
    store.dispatch(
      EventsActions.fetchSuccess({
        eventItem: {
          id: 7,
          basicEventInfo: { id: 7, name: 'Faust', timeZoneId: 'Asia/Tokyo', eventState: 'ACTIVE' },
          relevantPerformances: [
            { id: '70', date: '2020-05-01T20:00:00+09:00', seatState: SeatState.FULL },
            { id: '71', date: '2101-05-03T20:00:00+09:00', seatState: SeatState.FULL },
            { id: '72', date: '2101-05-04T20:00:00+09:00', seatState: SeatState.LOW },
            { id: '73', date: '2101-05-05T20:00:00+09:00', seatState: SeatState.FULL },
            { id: '74', date: '2101-05-06T20:00:00+09:00', promotionAlerts },
          ],
        },
      }),
    );
  });
  afterEach(() =>
    document.querySelectorAll('ion-alert, ion-modal').forEach((overlay) => overlay.remove()),
  );

  // Sheets load when they are first needed.
  const patience = { timeout: 4000 };
  const agree = (settings: Partial<PrivacySettings>) =>
    store.dispatch(
      ProfileActions.fetchPrivacySettingsSuccess({ privacySettings: settings as PrivacySettings }),
    );

  /** Taps the reminder of a performance, with what the server holds already. */
  async function open(performanceId: string, ...alerts: PerformanceAlert[]) {
    store.dispatch(PerformanceAlertsActions.togglePerformanceAlert({ eventId: 7, performanceId }));
    (await vi.waitFor(() => server.expectOne(ALERTS))).flush(alerts);
    const alert = await vi.waitFor(() => {
      const [dialog] = findOpen('ion-alert');
      if (!dialog) throw new Error('no dialog');
      return dialog;
    });
    return {
      header: alert.header,
      dates: () => alert.inputs.map(({ value, checked }) => `${value}${checked ? ' chosen' : ''}`),
      labels: alert.inputs.map(({ label }) => label),
      tap: (text: string) =>
        [...alert.querySelectorAll<HTMLElement>('button')]
          .find((button) => button.textContent?.includes(text))
          ?.click(),
    };
  }
  const sent = async () => {
    const { request } = await vi.waitFor(() => server.expectOne({ method: 'POST', url: ALERTS }));
    return request.body;
  };

  it('offers the dates that are sold out, on the clock of the venue', async () => {
    const { header, dates, labels, tap } = await open('71');
    expect(header).toBe('performance.performance-alerts.alert.seatHeader');
    expect(dates()).toEqual(['71 chosen', '73']);
    expect(labels[0]).toContain('8:00');
    tap('toggleSelection');
    expect(dates()).toEqual(['71 chosen', '73 chosen']);
    tap('OK');
    expect(await sent()).toEqual({
      alertType: SeatAvailable,
      anyPerformance: false,
      performanceIds: [71, 73],
      promotionTagLabel: '',
      salesChannelKey: 'lmapp',
    });
  });

  it('keeps what the server was asked to remind of before', async () => {
    const { dates, tap } = await open('74', stored);
    expect(dates()).toEqual(['71', '72 chosen', '73']);
    tap('allDates');
    const body = await sent();
    expect(body).toMatchObject({ alertType: SeatAvailable, anyPerformance: true });
    expect(body).not.toHaveProperty('performanceIds');
  });

  it('waits for a promotion where seats are free', async () => {
    const { dates, tap } = await open('74');
    expect(dates()).toEqual(['74 chosen']);
    tap('OK');
    expect(await sent()).toMatchObject({ alertType: PromoAvailable, promotionTagLabel: 'U30' });
  });

  it('is not written over when it could not be read', async () => {
    store.dispatch(
      PerformanceAlertsActions.togglePerformanceAlert({ eventId: 7, performanceId: '71' }),
    );
    const request = await vi.waitFor(() => server.expectOne(ALERTS));
    request.flush(null, { status: 500, statusText: 'No' });
    const alert = await vi.waitFor(() => {
      const shown = document.querySelector('ion-alert');
      if (!shown) throw new Error('no alert');
      return shown;
    });
    expect(alert.subHeader).toBe('performance.performance-alerts.not-loaded');
    expect(alert.inputs).toEqual([]);
  });

  it('is not asked for on another screen', async () => {
    store.dispatch(
      PerformanceAlertsActions.togglePerformanceAlert({ eventId: 7, performanceId: '71' }),
    );
    const request = await vi.waitFor(() => server.expectOne(ALERTS));
    await TestBed.inject(Router).navigateByUrl('/calendar');
    expect(request.cancelled).toBe(true);
  });

  it('is gone for good when the server answers with nothing', async () => {
    const { tap } = await open('72', stored);
    tap('toggleSelection');
    tap('toggleSelection');
    tap('OK');
    const request = await vi.waitFor(() => server.expectOne({ method: 'POST', url: ALERTS }));
    expect(request.request.body.performanceIds).toEqual([]);
    request.flush(null);
    const alerts = store.selectSignal(PerformanceAlertSelectors.selectPerformanceAlertsForEvent(7));
    expect(alerts()).toBeUndefined();
  });

  it('needs a way to reach the visitor first', async () => {
    agree({ marketingMessagesSettingMail: true });
    store.dispatch(
      PerformanceAlertsActions.togglePerformanceAlert({ eventId: 7, performanceId: '71' }),
    );
    const goOn = await vi.waitFor(() => {
      const button = document.querySelector<HTMLElement>('ion-modal nv-footer ion-button');
      if (!button) throw new Error('no modal');
      return button;
    }, patience);
    const isClosed = vi.fn();
    void document.querySelector('ion-modal')?.onWillDismiss().then(isClosed);
    goOn.click();
    agree({ allowTracking: true });
    goOn.click();
    expect(actions.filter(({ type }) => type === '[Alert] Show')).toHaveLength(2);
    agree({ allowTracking: true, marketingMessagesSettingMail: true });
    goOn.click();
    await vi.waitFor(() => server.expectOne(ALERTS));
    expect(isClosed).toHaveBeenCalledOnce();
  });
});

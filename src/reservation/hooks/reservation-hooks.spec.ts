/*
 * Checks how ReservationHooks.run ends for different answers to the contact form. Each row gives
 * the form on the selection, the data with which the faked sheet closes and the change expected in
 * the selection; an undefined change stands for a reservation that has ended.
 */
import { provideHttpClient } from '@angular/common/http';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { List } from 'immutable';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { Overlays } from '../../core/overlay/overlays';
import { AuthActions } from '../../store/actions/auth.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { EventItem } from '../../store/model/event';
import { ReservationAlternative, SeatReservation } from '../../store/model/reservation';
import { startStore } from '../../testing/start-store';
import { ReservationHooks } from './reservation-hooks';

/**
 * Without seats the check for required promotions passes, so the rows depend on the form alone.
 */
const SEATS = { performanceId: 9, seatReservations: List<SeatReservation>() };

it.each<[string, Partial<ReservationAlternative>, object | undefined, object | undefined]>([
  ['goes on with the data', { contactForm: { form: '[]' } }, { canContinue: true }, {}],
  ['goes on without', { contactForm: { form: '[]' } }, { refuse: true }, { refusedContact: true }],
  [
    'ends when the form is closed',
    { contactForm: { form: '[]' } },
    { canContinue: false },
    undefined,
  ],
  ['ends when the page was left', { contactForm: { form: '[]' } }, undefined, undefined],
  [
    'leaves the data of each ticket to the cart',
    { contactForm: { form: '[]', perTicket: true } },
    undefined,
    {},
  ],
])('a reservation %s', async (_, form, data, change) => {
  // Closes at once with the row's data. In the last row that is undefined, which would end the
  // reservation had a form been opened; getting the selection back shows that none was.
  const openSheet = vi.fn().mockResolvedValue({ data });
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      startStore(),
      provideTranslateService(),
      { provide: Overlays, useValue: { openSheet } },
      { provide: LoadingProvider, useValue: { dismiss: () => Promise.resolve() } },
      { provide: SALESCHANNEL_CONFIG, useValue: signal({}) },
    ],
  });
  // Without a logged-in user, run would turn to the login sheet before it reached the form.
  TestBed.inject(Store).dispatch(
    AuthActions.persistLogin({ user: { id: 1, authenticated: true } }),
  );
  const selected = { ...SEATS, ...form };
  const ready = await TestBed.inject(ReservationHooks).run(selected, {} as EventItem);
  // An undefined change stays undefined, while an empty object expects the selection just as it
  // was.
  expect(ready).toEqual(change && { ...selected, ...change });
});

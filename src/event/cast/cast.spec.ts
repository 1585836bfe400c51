/*
 * Checks two parts of the cast display: which members are put in front, and how a tap on a star
 * behaves when the visitor has to log in first. The second test runs the modal with a real store
 * and a login whose answers are scripted, then compares the stars, the number of logins and the
 * logged actions.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Action, ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { LoginService } from '../../session/login/login.service';
import { EventsActions } from '../../store/actions/events.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { CastMember } from '../../store/model/event';
import { startStore } from '../../testing/start-store';
import { EventCastModalComponent } from './event-cast-modal.component';
import { findHighlightedCast } from './highlighted-cast';

/**
 * Ids run from 1 to `size`, and `highlighted` lists ids, not positions in the array.
 */
const cast = (size: number, ...highlighted: number[]): CastMember[] =>
  Array.from({ length: size }, (_, index) => ({
    id: index + 1,
    name: `N. ${index + 1}`,
    highlighted: highlighted.includes(index + 1),
  }));

// With nobody highlighted the first five stand in. As soon as somebody is, exactly those are
// shown, and five is no upper bound: seven stay seven.
it.each([
  [8, [], [1, 2, 3, 4, 5]],
  [8, [2, 7, 8], [2, 7, 8]],
  [8, [1, 2, 3, 4, 5, 6, 7], [1, 2, 3, 4, 5, 6, 7]],
])('of a cast of %s with %j in front, %j are shown', (size, highlighted, shown) => {
  expect(findHighlightedCast(cast(size, ...highlighted)).map(({ id }) => id)).toEqual(shown);
});

it('makes somebody a favourite once the visitor has logged in, however often it is tapped', async () => {
  // The first login is refused, the second succeeds. Each call takes one answer away.
  const answers = [false, true];
  const login = { loginWithModal: vi.fn(() => Promise.resolve(answers.shift())) };
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular({ animated: false }),
      startStore(),
      provideTranslateService(),
      { provide: LoginService, useValue: login },
      {
        provide: SALESCHANNEL_CONFIG,
        useValue: signal({ APP_CONFIG: { favouriteArtists: true } }),
      },
    ],
  });
  const actions: Action[] = [];
  TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
  const eventItem = { id: 5, basicEventInfo: { id: 5, name: 'Faust' } };
  // The modal gets an id alone and finds the event in the store, so the event has to be there
  // first.
  TestBed.inject(Store).dispatch(
    EventsActions.fetchSuccess({ eventItem: { ...eventItem, eventDetails: { persons: cast(2) } } }),
  );
  const fixture = TestBed.createComponent(EventCastModalComponent);
  fixture.componentRef.setInput('eventId', 5);
  await fixture.whenStable();
  // Queried anew at each call, so no reference to a replaced button is kept.
  const stars = () =>
    [...fixture.nativeElement.querySelectorAll('li button')] as HTMLButtonElement[];
  const states = () => stars().map((star) => star.getAttribute('aria-pressed'));
  // Each round taps twice without waiting in between, so the second tap meets a login that is
  // still open. Round one ends in a refusal and leaves the star off, round two turns it on.
  for (const expected of ['false', 'true']) {
    stars()[1].click();
    stars()[1].click();
    await fixture.whenStable();
    expect(states()).toEqual(['false', expected]);
  }
  // Four taps make two logins and one added artist. If the second tap of a round got through, it
  // would show in these numbers.
  expect(login.loginWithModal).toHaveBeenCalledTimes(2);
  expect(actions.filter(({ type }) => type === '[Profile] Add artist')).toHaveLength(1);
});

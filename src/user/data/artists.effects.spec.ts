/*
 * Drives the effects for favourite artists through a real store and a fake HTTP backend. Actions
 * go in by dispatch, fake timers pass the pause between taps, and the tests then look at the
 * requests, at the answers they flush and at the list the store holds afterwards. Time moves only
 * when a test advances it, so each test decides whether a tap falls before or after the pause.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Action, ScannedActionsSubject, Store } from '@ngrx/store';
import { AlertActions } from '../../store/actions/alert.actions';
import { ProfileActions } from '../../store/actions/profile.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { UserSelectors } from '../../store/selectors/user.selectors';
import { RootState } from '../../store/state/root.state';
import { startStore } from '../../testing/start-store';
import { ArtistsEffects } from './artists.effects';

const FAVOURITES = '/api/customer/artists';

describe('favourite artists', () => {
  let store: Store<RootState>;
  let server: HttpTestingController;

  beforeEach(() => {
    // Must come before the first dispatch, because debounceTime has to start its timer on the fake
    // clock.
    vi.useFakeTimers();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        startStore(ArtistsEffects),
        { provide: SALESCHANNEL_CONFIG, useValue: signal({ BASE_API_URL: '/api' }) },
      ],
    });
    store = TestBed.inject<Store<RootState>>(Store);
    server = TestBed.inject(HttpTestingController);
  });
  afterEach(() => void vi.useRealTimers());

  const favourites = () => store.selectSignal(UserSelectors.selectFavouriteArtists)();
  const like = (name: string) => store.dispatch(ProfileActions.addArtist({ name }));

  it('are sent once the finger rests, each batch after the one before', () => {
    like('Ada');
    vi.advanceTimersByTime(900);
    like('Bo');
    vi.advanceTimersByTime(900);
    // 1800 ms have passed since Ada but only 900 since Bo, and each tap starts the pause anew. The
    // next 100 ms complete it, and both names leave in one body.
    server.expectNone(FAVOURITES);
    vi.advanceTimersByTime(100);
    const first = server.expectOne(FAVOURITES);
    expect(first.request.body).toEqual({ names: ['Ada', 'Bo'] });

    like('Cleo');
    vi.advanceTimersByTime(1000);
    // Cleo's pause is over, yet the first request is still open, so her batch waits in concatMap.
    // Flushing the first answer releases it at once, with no further time needed.
    server.expectNone(FAVOURITES);
    first.flush(['Ada', 'Bo']);
    server.expectOne({ method: 'PUT', url: FAVOURITES }).flush(['Ada', 'Bo', 'Cleo']);
    expect(favourites()).toEqual(['Ada', 'Bo', 'Cleo']);
  });

  it('are left alone by a star that is taken back at once, and changed in the order of the taps', () => {
    const dislike = (name: string) => store.dispatch(ProfileActions.removeArtist({ name }));
    like('Ada');
    dislike('Ada');
    vi.advanceTimersByTime(1000);
    // The second tap removed the first from the map, so the batch that follows the pause finds no
    // names to send.
    server.expectNone(FAVOURITES);

    like('Ada');
    vi.advanceTimersByTime(1000);
    const first = server.expectOne(FAVOURITES);
    dislike('Ada');
    vi.advanceTimersByTime(1000);
    server.expectNone(({ method }) => method === 'DELETE');
    first.flush(['Ada']);
    // The server still answers with Ada, but her removal is waiting, so she is filtered out of the
    // answer before it reaches the store. The DELETE goes out as soon as the PUT is complete.
    expect(favourites()).toEqual([]);
    server.expectOne({ method: 'DELETE', url: `${FAVOURITES}?names=Ada` }).flush([]);
  });

  it('are not offered by an answer that comes after the field was cleared', () => {
    store.dispatch(ProfileActions.searchArtist({ name: 'Ada' }));
    store.dispatch(ProfileActions.clearArtistSearch());
    expect(server.expectOne('/api/artists?name=Ada').cancelled).toBe(true);
  });

  it('are taken back together, with a word, when the server refuses', () => {
    const actions: Action[] = [];
    TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
    like('Ada');
    like('Bo');
    vi.advanceTimersByTime(1000);
    server.expectOne(FAVOURITES).error(new ProgressEvent('error'));
    expect(favourites()).toEqual([]);
    // The failure action comes first and is turned into the alert, which is therefore the last
    // action seen.
    expect(actions.at(-1)?.type).toBe(AlertActions.create.type);
  });
});

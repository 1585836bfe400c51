/*
 * Runs sequences of actions through userReducer, starting from initialUserState, and checks the
 * state that comes out at the end. No store, effect or server takes part, so what a server would
 * answer is given as success and error actions. One test covers what a new session replaces; the
 * table covers how the favourites and the marks on the search hits move together.
 */
import { Action } from '@ngrx/store';
import { AuthActions } from '../../store/actions/auth.actions';
import { ProfileActions } from '../../store/actions/profile.actions';
import { PushSetting } from '../../store/model/account.enums';
import { PrivacySettings } from '../../store/model/user';
import { initialUserState } from '../../store/state/user.state';
import { userReducer } from './user.reducer';

/**
 * Array.reduce hands each action to userReducer together with the state the previous one returned,
 * so the order of the arguments is the order of events.
 */
const after = (...actions: Action[]) => actions.reduce(userReducer, initialUserState);

describe('user', () => {
  const privacySettings = { allowTracking: true } as PrivacySettings;

  it('takes device and consents from the session, and forgets those of the one before', () => {
    const device = { pushSetting: PushSetting.Allowed };
    const first = [
      AuthActions.requestCookiesSuccess({ device, config: { verifiedEmailRequired: true } }),
      AuthActions.persistLogin({ user: { id: 1, privacySettings } }),
    ];
    expect(after(...first)).toMatchObject({ device, privacySettings, verifiedEmailRequired: true });
    // The second session brings neither device, config nor user. The old values must give way to
    // undefined and false instead of staying, which is why the result equals the initial state.
    const next = [AuthActions.requestCookiesSuccess({}), AuthActions.persistLogin({})];
    expect(after(...first, ...next)).toEqual(initialUserState);
  });

  describe('favourite artists', () => {
    const { addArtist, addArtistError, addArtistSuccess } = ProfileActions;
    const { removeArtist, removeArtistError } = ProfileActions;
    // The favourites have to come before the search: searchArtistSuccess marks its hits against
    // the favourites already in the state. Here Bo is marked and Cleo is not.
    const found = [
      ProfileActions.fetchFavouriteArtistsSuccess({ artists: ['Ada', 'Bo'] }),
      ProfileActions.searchArtistSuccess({ artists: ['Cleo', 'Bo'] }),
    ];

    // The columns are the title, the actions after the common start, the expected favourites and
    // the names of the marked hits. Marked names keep the order of the search, so adding Cleo
    // gives Ada, Bo, Cleo on the one side and Cleo, Bo on the other.
    it.each<[string, Action[], string[], string[]]>([
      ['mark the hits of a search', [], ['Ada', 'Bo'], ['Bo']],
      [
        'show a new one at once',
        [addArtist({ name: 'Cleo' })],
        ['Ada', 'Bo', 'Cleo'],
        ['Cleo', 'Bo'],
      ],
      ['hold nobody twice', [addArtist({ name: 'Bo' })], ['Ada', 'Bo'], ['Bo']],
      [
        'lose those that the server did not take',
        [addArtist({ name: 'Cleo' }), addArtistError({ names: ['Cleo'] })],
        ['Ada', 'Bo'],
        ['Bo'],
      ],
      ['let one go at once', [removeArtist({ name: 'Bo' })], ['Ada'], []],
      [
        'come back when the server kept them',
        [removeArtist({ name: 'Bo' }), removeArtistError({ names: ['Bo'] })],
        ['Ada', 'Bo'],
        ['Bo'],
      ],
      [
        'are in the end what the server says',
        [addArtist({ name: 'Cleo' }), addArtistSuccess({ artists: ['Cleo'] })],
        ['Cleo'],
        ['Cleo'],
      ],
    ])('%s', (_, actions, favourites, marked) => {
      const { favouriteArtists, artistSearchResult } = after(...found, ...actions);
      expect(favouriteArtists).toEqual(favourites);
      expect(
        artistSearchResult.filter(({ favourite }) => favourite).map(({ name }) => name),
      ).toEqual(marked);
    });
  });
});

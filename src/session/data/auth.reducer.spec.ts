/*
 * Feeds stored values and profile actions into a real store and reads the result through
 * selectors. One test covers damaged storage at the start, the other how profile answers are
 * merged into a restored user.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { initAction } from '../../store/actions/init.actions';
import { ProfileActions } from '../../store/actions/profile.actions';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { CookiesSelectors } from '../../store/selectors/cookies.selectors';
import { RootState } from '../../store/state/root.state';
import { startStore } from '../../testing/start-store';

describe('restored session', () => {
  const start = (stored: Record<string, unknown>) => {
    TestBed.configureTestingModule({ providers: [startStore()] });
    const store = TestBed.inject<Store<RootState>>(Store);
    store.dispatch(initAction(stored));
    return {
      store,
      user: store.selectSignal(AuthSelectors.selectUser),
      cookies: store.selectSignal(CookiesSelectors.selectCookies),
    };
  };

  // The cases are JSON that breaks off, valid JSON that isn't a record (null and a list) and a
  // value that isn't text at all.
  it.each(['{"id":', 'null', '[]', 7])('begins empty when the device holds %s', (damaged) => {
    const { user, cookies } = start({ user: damaged, cookies: damaged });
    expect([user(), cookies()]).toEqual([undefined, {}]);
  });

  it('keeps the id of the user whatever the profile brings', () => {
    const { store, user } = start({ user: '{"id":7,"firstname":"Ana","email":"a@demo.test"}' });
    const picture = { src: 'anna.jpg' };
    // The 99 must not replace the stored 7, and the address, which this answer lacks, must survive
    // the merge.
    store.dispatch(ProfileActions.updateProfileSuccess({ user: { id: 99, firstname: 'Anna' } }));
    store.dispatch(ProfileActions.updateProfilePictureSuccess(picture));
    const anna = { id: 7, firstname: 'Anna', email: 'a@demo.test' };
    expect(user()).toEqual({ ...anna, profilePicture: picture });
    store.dispatch(ProfileActions.deleteProfilePictureSuccess());
    // toEqual ignores properties that are undefined, so a profilePicture key without a value
    // passes here.
    expect(user()).toEqual(anna);
  });
});

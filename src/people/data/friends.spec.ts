import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Action, ScannedActionsSubject, Store } from '@ngrx/store';
import { FriendsActions } from '../../store/actions/friends.actions';
import { PermissionsActions } from '../../store/actions/permissions.actions';
import { ToastActions } from '../../store/actions/toast.actions';
import { FriendStatus } from '../../store/model/account.enums';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { FriendsSelectors } from '../../store/selectors/friends.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { startStore } from '../../testing/start-store';
import { FriendsEffects } from './friends.effects';
import { PermissionsEffects } from './permissions.effects';

const { Approved, InvitedByFriend } = FriendStatus;
const THEO = { id: 4, firstname: 'Theo', permissionId: 12 };
const JONAS = { id: 8, firstname: 'Jonas', status: Approved, permissionId: 9 };

describe('friends', () => {
  let store: Store<RootState>;
  let server: HttpTestingController;
  let actions: Action[];

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        startStore(FriendsEffects, PermissionsEffects),
        {
          provide: SALESCHANNEL_CONFIG,
          useValue: signal({ BASE_API_URL: '/api', SALESCHANNEL: 'lmapp' }),
        },
      ],
    });
    store = TestBed.inject<Store<RootState>>(Store);
    server = TestBed.inject(HttpTestingController);
    actions = [];
    TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
  });

  const answer = (path: string, body: object | null, status = 200) =>
    server
      .expectOne(({ urlWithParams }) => urlWithParams.startsWith(`/api${path}`))
      .flush(body, { status, statusText: '-' });
  const answerList = (status: FriendStatus, friends: object[] | null) =>
    answer(`/friends?salesChannelKey=lmapp&status=${status}`, friends);
  const names = (status: FriendStatus) =>
    readNow(store, FriendsSelectors.selectFriends(status))
      .toList()
      .map(({ firstname }) => firstname)
      .toArray();
  const wish = (id: number) => ({ id, basicEventInfo: { id } });
  const wishes = (id: number) =>
    readNow(store, FriendsSelectors.selectWishlist(id)).map((event) => event.id);
  const fetch = (...stati: FriendStatus[]) =>
    store.dispatch(FriendsActions.fetch({ stati, fetchWishlist: false }));

  it('asks again after an accepted request, though older lists are still on their way', () => {
    fetch(Approved, InvitedByFriend);
    fetch(Approved);
    store.dispatch(PermissionsActions.approve({ id: THEO.permissionId }));
    // Some servers say nothing when all is well.
    answer('/permission/12/approve', null, 204);
    answerList(Approved, [JONAS]);
    expect(names(Approved)).toEqual(['Jonas']);
    answerList(InvitedByFriend, [{ ...THEO, status: InvitedByFriend }]);
    expect(names(InvitedByFriend)).toEqual(['Theo']);

    answerList(InvitedByFriend, null);
    answerList(Approved, [JONAS, { ...THEO, status: Approved }]);
    expect([names(Approved), names(InvitedByFriend)]).toEqual([['Jonas', 'Theo'], []]);
    answer('/friends/8/wishlist', { items: [wish(30)] });
    answer('/friends/4/wishlist', {}, 500);
    expect([wishes(8), wishes(4)]).toEqual([[30], []]);
    answer('/permission?', []);
    server.verify();
  });

  it('brings the requests of a screen that opens while another asks for friends', () => {
    fetch(Approved);
    fetch(Approved, InvitedByFriend);
    answerList(Approved, [JONAS]);
    answerList(Approved, [JONAS]);
    answerList(InvitedByFriend, [{ ...THEO, status: InvitedByFriend }]);
    expect(names(InvitedByFriend)).toEqual(['Theo']);
    server.verify();
  });

  it.each([
    ['accept', PermissionsActions.approve({ id: 12 }), '/permission/12/approve'],
    ['refuse', PermissionsActions.reject({ id: 12 }), '/permission/12/reject'],
  ])('says when the server does not %s', (_, decision, path) => {
    store.dispatch(decision);
    answer(path, {}, 503);
    expect(actions.map(({ type }) => type).slice(1)).toEqual([
      PermissionsActions.fetchError.type,
      ToastActions.create.type,
    ]);
  });

  it.each([
    [404, true],
    [503, false],
  ])('tells a stranger from a lost answer (%s)', (status, isStranger) => {
    store.dispatch(FriendsActions.fetchSingle({ id: 9 }));
    answer('/friends/9?', {}, status);
    expect(actions.at(-1)).toEqual(FriendsActions.fetchError(9, isStranger));
  });

  it('knows what a friend would like to see, also when that is nothing any more', () => {
    const load = (items?: object[]) => {
      store.dispatch(FriendsActions.fetchSingle({ id: 8 }));
      answer('/friends/8?', { ...JONAS, id: undefined });
      answer('/friends/8/wishlist', items ? { items } : {}, items ? 200 : 503);
    };
    expect(readNow(store, FriendsSelectors.hasWishlist(8))).toBe(false);
    load([wish(30), { id: 32 }, wish(31)]);
    load();
    expect(wishes(8)).toEqual([30, 31]);
    load([]);
    expect(wishes(8)).toEqual([]);
    expect(readNow(store, FriendsSelectors.hasWishlist(8))).toBe(true);
  });
});

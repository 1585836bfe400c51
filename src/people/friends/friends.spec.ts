import { signal, Type } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { NavigationStart, provideRouter, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Action, ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import { Overlays } from '../../core/overlay/overlays';
import { LoginService } from '../../session/login/login.service';
import { AuthActions } from '../../store/actions/auth.actions';
import { CookiesActions } from '../../store/actions/cookies.actions';
import { FriendsActions } from '../../store/actions/friends.actions';
import { PermissionsActions } from '../../store/actions/permissions.actions';
import { FriendStatus } from '../../store/model/account.enums';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { startStore } from '../../testing/start-store';
import { FriendsListComponent } from './list/friends-list.component';
import FriendProfilePage from './profile/friend-profile.page';

const { Approved, InvitedFriend, InvitedByFriend } = FriendStatus;
const GRETA = { id: 5, firstname: 'Greta', lastname: 'Thoms', status: Approved, permissionId: 50 };
const THEO = { id: 6, firstname: 'Theo', permissionId: 60 };

describe('friends', () => {
  let store: Store;
  let actions: Action[];
  let element: HTMLElement;
  let fixture: ComponentFixture<unknown>;
  const overlays = { ask: vi.fn(), openSheet: vi.fn() };
  const login = { loginWithModal: vi.fn() };

  beforeEach(() => {
    vi.resetAllMocks();
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        provideRouter([]),
        startStore(),
        provideTranslateService(),
        { provide: Overlays, useValue: overlays },
        { provide: LoginService, useValue: login },
        { provide: SALESCHANNEL_CONFIG, useValue: signal({ APP_CONFIG: {} }) },
      ],
    });
    store = TestBed.inject(Store);
    store.dispatch(CookiesActions.setCookies({ cookies: {} }));
    const receive = (status: FriendStatus, ...friends: (typeof THEO)[]) =>
      store.dispatch(FriendsActions.fetchSuccess({ status, friends }));
    receive(Approved, GRETA);
    receive(InvitedByFriend, THEO);
    actions = [];
    TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
  });

  const open = async (type: Type<unknown>, inputs: object = {}) => {
    fixture = TestBed.createComponent(type);
    Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    element = fixture.nativeElement;
    await fixture.whenStable();
  };
  const tap = async (text: string) => {
    const buttons = [...element.querySelectorAll('button')];
    buttons.find(({ textContent }) => textContent?.includes(text))?.click();
    await fixture.whenStable();
    await vi.waitFor(() => expect(overlays.ask.mock.settledResults).not.toContain('incomplete'));
  };
  const sent = (...types: { type: string }[]) =>
    actions.filter(({ type }) => types.some((other) => other.type === type));

  it('are asked for again by whoever logs in, and found in the same step', async () => {
    await open(FriendsListComponent);
    expect(sent(FriendsActions.fetch)).toEqual([]);
    login.loginWithModal.mockResolvedValueOnce(false);
    await tap('button.add');
    expect(overlays.openSheet).not.toHaveBeenCalled();

    login.loginWithModal.mockImplementationOnce(() => {
      store.dispatch(AuthActions.persistLogin({ user: { id: 1, authenticated: true } }));
      return Promise.resolve(true);
    });
    overlays.openSheet.mockImplementationOnce(async () => {
      await fixture.whenStable();
      return { data: { email: 'a@b.test', hasPermission: false } };
    });
    await tap('button.add');
    await vi.waitFor(() => expect(overlays.ask).toHaveBeenCalledOnce());
    expect(sent(FriendsActions.fetch)).toMatchObject([
      { stati: [Approved, InvitedFriend, InvitedByFriend] },
      { stati: [Approved, InvitedFriend], afterChange: true },
    ]);

    // Who has agreed before needs no invitation.
    overlays.openSheet.mockResolvedValue({ data: { email: 'a@b.test', hasPermission: true } });
    await tap('button.add');
    await vi.waitFor(() => expect(sent(FriendsActions.fetch)).toHaveLength(3));
    expect(overlays.ask).toHaveBeenCalledOnce();
  });

  it('say when a list of them was lost, until they are asked for again', async () => {
    await open(FriendsListComponent);
    const hasNote = async (action: Action) => {
      store.dispatch(action);
      await fixture.whenStable();
      return !!element.querySelector('nv-failed-note');
    };
    expect(await hasNote(FriendsActions.fetchError(5))).toBe(false);
    expect(await hasNote(FriendsActions.fetchError())).toBe(true);
    expect(await hasNote(FriendsActions.fetch({ stati: [], fetchWishlist: false }))).toBe(false);
  });

  it.each([
    ['approve', [PermissionsActions.approve({ id: 60 })]],
    ['reject', [PermissionsActions.reject({ id: 60 })]],
    ['backdrop', []],
  ])('get one answer for two taps (%s)', async (role, expected) => {
    await open(FriendsListComponent);
    overlays.ask.mockResolvedValue({ role });
    await Promise.all([tap('Theo'), tap('Theo')]);
    expect(overlays.ask).toHaveBeenCalledOnce();
    expect(sent(PermissionsActions.approve, PermissionsActions.reject)).toEqual(expected);

    // Until the server has answered, there is nothing more to say.
    const isResting = () => !!element.querySelector('nv-friend-tile button:disabled');
    expect(isResting()).toBe(expected.length > 0);
    store.dispatch(PermissionsActions.fetchError(60));
    await fixture.whenStable();
    expect(isResting()).toBe(false);
  });

  it.each([
    ['leave with the page once the server agrees', 'confirm', 1, () => undefined],
    ['stay with a "No"', 'cancel', 0, () => undefined],
    [
      'stay when the server does not agree',
      'confirm',
      0,
      () => store.dispatch(PermissionsActions.fetchError(50)),
    ],
    [
      'leave, but a visitor who has moved on is not moved again',
      'confirm',
      0,
      () => (TestBed.inject(Router).events as Subject<unknown>).next(new NavigationStart(1, '/')),
    ],
  ])('%s', async (_, role, times, meanwhile) => {
    const back = vi.spyOn(TestBed.inject(NavController), 'navigateBack').mockResolvedValue(true);
    await open(FriendProfilePage, { id: '5' });
    overlays.ask.mockResolvedValueOnce({ role: 'cancel' }).mockResolvedValueOnce({ role });
    await tap('friends.remove-friend.title');
    await tap('friends.remove-friend.title');
    expect(sent(PermissionsActions.reject)).toHaveLength(role === 'confirm' ? 1 : 0);
    // Somebody else's answer says nothing about this one.
    store.dispatch(FriendsActions.rejectSuccess(60));
    meanwhile();
    store.dispatch(FriendsActions.rejectSuccess(50));
    expect(back).toHaveBeenCalledTimes(times);
    // What stands in a message is read as HTML, and the friend chooses the name.
    expect(overlays.ask).not.toHaveBeenCalledWith(
      expect.objectContaining({ message: expect.anything() }),
    );
  });

  it.each([
    ['could not be loaded', FriendsActions.fetchError(7), 'nv-failed-note'],
    ['are none', FriendsActions.fetchError(7, true), 'nv-empty-list-note'],
    [
      'have not agreed yet',
      FriendsActions.fetchSingleSuccess({ friend: { ...THEO, id: 7 }, status: InvitedFriend }),
      'nv-empty-list-note',
    ],
  ])('who %s are not missing in silence', async (_, answer, note) => {
    await open(FriendProfilePage, { id: '7' });
    expect(sent(FriendsActions.fetchSingle)).toEqual([]);
    expect(element.querySelector('nv-login-button')).not.toBeNull();
    store.dispatch(AuthActions.persistLogin({ user: { id: 1, authenticated: true } }));
    await fixture.whenStable();
    expect(sent(FriendsActions.fetchSingle)).toEqual([FriendsActions.fetchSingle({ id: 7 })]);
    expect(element.querySelector('.nv-loading')).not.toBeNull();
    store.dispatch(answer);
    await fixture.whenStable();
    expect(
      [...element.querySelector('ion-content')!.children].map(({ localName }) => localName),
    ).toEqual([note]);
  });
});

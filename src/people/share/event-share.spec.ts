/*
 * Clicks through the components that share an event, with the sharing and link services replaced
 * by mocks. One helper builds the chosen component, sets its inputs, waits until it is stable and
 * collects its buttons. The tests then check which targets are passed on and in which order, that
 * a link comes along, and when a new one is requested.
 */
import { signal, Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { BranchProvider } from '../../device/links/branch.provider';
import { SocialSharingService } from '../../device/sharing/social-sharing.service';
import { AuthActions } from '../../store/actions/auth.actions';
import { FriendsActions } from '../../store/actions/friends.actions';
import { FriendStatus } from '../../store/model/account.enums';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { startStore } from '../../testing/start-store';
import EventShareComponent from './event-share.component';
import { ShareButtonComponent } from './share-button.component';
import { ShareFABComponent } from './share-fab.component';

const EVENT = { id: 42, basicEventInfo: { id: 42, name: 'Faust' } };
/**
 * The same event with a performance chosen, which brings up more buttons than the event alone.
 */
const EVENING = { ...EVENT, selectedPerformance: { id: '7', date: '2031-06-14T20:00:00' } };
const JONAS = { id: 8, firstname: 'Jonas', email: 'jonas@demo.test', permissionId: 9 };

describe('an event', () => {
  const sharing = { share: vi.fn(), shareWithFriend: vi.fn() };
  const links = { createBranchUniversalObjectFromEvent: vi.fn() };

  const show = async (type: Type<unknown>, eventItem: object, inputs = {}) => {
    // The mocks are shared by all tests, so old calls have to go first. The reset also takes away
    // implementations, which is why the link is set up again after it.
    vi.resetAllMocks();
    links.createBranchUniversalObjectFromEvent.mockImplementation(() => Promise.resolve('link'));
    // Listed in another order than SHARE_TARGETS, so the expected order can't come from the
    // configuration.
    const shareTargets = ['share-sheet', 'whatsapp', 'instagram-stories'];
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        provideRouter([]),
        provideTranslateService(),
        startStore(),
        { provide: SocialSharingService, useValue: sharing },
        { provide: BranchProvider, useValue: links },
        { provide: SALESCHANNEL_CONFIG, useValue: signal({ APP_CONFIG: { shareTargets } }) },
      ],
    });
    const store = TestBed.inject(Store);
    // The friend is put into the store directly, so the list needs no answer from a server.
    store.dispatch(
      FriendsActions.fetchSuccess({ status: FriendStatus.Approved, friends: [JONAS] }),
    );
    const fixture = TestBed.createComponent(type);
    for (const [name, value] of Object.entries({ eventItem, ...inputs }))
      fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
    const element: HTMLElement = fixture.nativeElement;
    // Fits both layouts: the buttons inside nv-share-button and the direct children of the
    // floating list. They come in document order, which the comparison of targets relies on.
    const buttons = [
      ...element.querySelectorAll<HTMLElement>('nv-share-button button, ion-fab-list > *'),
    ];
    return { store, fixture, element, buttons };
  };

  // Here undefined stands for a button without a target, which comes first. The floating list
  // shows all five targets although only three are configured.
  it.each<[string, Type<unknown>, object, (string | undefined)[]]>([
    [
      'offers what its edition has',
      EventShareComponent,
      EVENING,
      [undefined, 'instagram-stories', 'whatsapp', 'share-sheet'],
    ],
    ['offers only the share sheet without an evening', EventShareComponent, EVENT, [undefined]],
    [
      'offers everything in the floating list',
      ShareFABComponent,
      EVENING,
      ['instagram-stories', 'facebook-stories', 'twitter', 'whatsapp', 'share-sheet'],
    ],
  ])('%s', async (_, type, event, targets) => {
    const { buttons } = await show(type, event);
    buttons.forEach((button) => button.click());
    expect(sharing.share.mock.calls.map(([{ target }]) => target)).toEqual(targets);
    expect(sharing.share.mock.lastCall).toMatchObject([
      { eventItem: event, branchUniversalObject: 'link' },
    ]);
  });

  it('has a link also where a single button hands it on', async () => {
    const { element } = await show(ShareButtonComponent, EVENING, { iconName: 'share-outline' });
    element.querySelector('button')!.click();
    // The button was given no link, so it requested one on the click and passed on the promise;
    // awaiting it yields 'link'.
    expect(await sharing.share.mock.lastCall?.[0].branchUniversalObject).toBe('link');
  });

  it('goes to a friend, with a link of whoever has logged in meanwhile', async () => {
    const { store, fixture, element } = await show(EventShareComponent, EVENING);
    // The object is new but its ids are the same, so this must not lead to a second request.
    fixture.componentRef.setInput('eventItem', { ...EVENING });
    await fixture.whenStable();
    expect(links.createBranchUniversalObjectFromEvent).toHaveBeenCalledOnce();
    // The user id goes from none to 1, which asks for a link again although the event stays the
    // same.
    store.dispatch(AuthActions.persistLogin({ user: { id: 1, authenticated: true } }));
    await fixture.whenStable();
    expect(links.createBranchUniversalObjectFromEvent).toHaveBeenCalledTimes(2);
    element.querySelector<HTMLElement>('nv-friend-tile button')!.click();
    expect(sharing.shareWithFriend.mock.calls).toEqual([[EVENING, 'link', JONAS.email]]);
  });
});

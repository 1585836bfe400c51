/*
 * Tests the notification and privacy pages with one setup: a logged-in user with given settings, a
 * mocked dialog and a record of dispatched actions. The open function builds either page and
 * returns its element. A test then works the toggles or buttons, plays the visitor's part through
 * the mocked dialog, or looks at which toggles are disabled.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Action, ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { Overlays } from '../core/overlay/overlays';
import { NotificationsProvider } from '../device/notifications/notifications.provider';
import { AuthActions } from '../store/actions/auth.actions';
import { ProfileActions } from '../store/actions/profile.actions';
import { SALESCHANNEL_CONFIG } from '../store/model/config';
import { PrivacySettings } from '../store/model/user';
import { startStore } from '../testing/start-store';
import UserNotificationSettingsPage from './notifications/notification-settings.page';
import UserPrivacySettingsPage from './privacy/privacy-settings.page';

describe('settings of messages and privacy', () => {
  let actions: Action[];
  // Made once for the group and not cleared between tests, so the last test resets it before it
  // reads the calls.
  const ask = vi.fn();

  async function open(
    page: typeof UserNotificationSettingsPage | typeof UserPrivacySettingsPage,
    privacySettings: Partial<PrivacySettings> = {},
  ) {
    const settings = { notifications: { marketingNeedsTrackingApproval: true } };
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        provideRouter([]),
        startStore(),
        provideTranslateService(),
        { provide: Overlays, useValue: { ask } },
        { provide: NotificationsProvider, useValue: {} },
        { provide: SALESCHANNEL_CONFIG, useValue: signal({ APP_CONFIG: { pages: { settings } } }) },
      ],
    });
    const user = { authenticated: true, email: 'Mira@demo.test', privacySettings };
    TestBed.inject(Store).dispatch(AuthActions.persistLogin({ user } as never));
    // Starts empty in each call of open and is filled only from here on, so persistLogin is not in
    // the list.
    actions = [];
    TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
    const fixture = TestBed.createComponent<unknown>(page);
    await fixture.whenStable();
    return fixture.nativeElement as HTMLElement;
  }
  const toggles = (page: HTMLElement, group: string) => [
    ...page.querySelectorAll<HTMLIonToggleElement>(`[aria-labelledby=${group}] ion-toggle`),
  ];

  it('ends the newsletter only after a question', async () => {
    const page = await open(UserNotificationSettingsPage, { sendNewsletter: true });
    const [newsletter] = toggles(page, 'newsletter');
    // The same toggle gets two answers: the first must change nothing, the second ends the
    // newsletter. The single action expected below proves both.
    for (const role of ['cancel', 'confirm']) {
      ask.mockResolvedValueOnce({ role });
      newsletter.dispatchEvent(new CustomEvent('ionChange'));
      // A timer runs after the pending promise callbacks, so the page can deal with the answer
      // before the next round.
      await new Promise((resolve) => setTimeout(resolve));
    }
    const privacySettings = { sendNewsletter: false };
    expect(actions).toEqual([ProfileActions.updateEmailSettings({ privacySettings })]);
  });

  it('lets recommendations end without the consent to tracking, but not begin', async () => {
    const page = await open(UserNotificationSettingsPage, {
      marketingMessagesSettingMail: true,
      allowTracking: false,
    });
    // The mail setting is on and may still be switched off; the other toggle is off and, without
    // tracking, cannot be switched on.
    expect(toggles(page, 'marketingMessages').map(({ disabled }) => disabled)).toEqual([
      false,
      true,
    ]);
  });

  it('deletes an account only for whoever types its address', async () => {
    const page = await open(UserPrivacySettingsPage);
    ask.mockReset().mockResolvedValue({});
    page.querySelector<HTMLElement>('section button')!.click();
    // The second button is the one that confirms. Its handler is called directly, as the mocked
    // dialog draws no buttons.
    const { handler } = ask.mock.lastCall![0].buttons[1];
    const typed = ['', 'mira@demo.test ', 'mira@DEMO.test'];
    expect(typed.map((email) => handler({ email }))).toEqual([false, false, true]);
    expect(actions).toEqual([AuthActions.deleteUserAccount()]);
  });
});

/*
 * Checks what follows a tap on the logout row, from the question about the account's state to the
 * action that ends the session. The helper logout() taps and hands the waiting request to the
 * test, which picks the answer; overlay() then waits for the alert or the sheet that comes of it.
 * The list of actions, started anew for each test, tells what was dispatched after the login.
 */
import { provideHttpClient } from '@angular/common/http';
import {
  HttpTestingController,
  provideHttpClientTesting,
  TestRequest,
} from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import type { AlertButton } from '@ionic/angular';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Action, ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { OverlayEffects } from '../../../core/overlay/overlay.effects';
import { AuthActions } from '../../../store/actions/auth.actions';
import { TokenStates } from '../../../store/model/account.enums';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { startStore } from '../../../testing/start-store';
import { UserAccountOverviewComponent } from './user-account-overview.component';

const ANNA = { id: 7, email: 'anna@demo.test', authenticated: true };

describe('logout', () => {
  let actions: Action[];

  /** Taps on the row, and answers what the server is asked. */
  async function logout(answer: (request: TestRequest) => void): Promise<void> {
    const fixture = TestBed.createComponent(UserAccountOverviewComponent);
    await fixture.whenStable();
    const row: HTMLElement = fixture.nativeElement.querySelector('ion-item[button]');
    row.click();
    // The second tap has to be ignored while the first is under way: expectOne throws when two
    // requests match the address.
    row.click();
    answer(
      TestBed.inject(HttpTestingController).expectOne(
        '/api/user/currentuserstate?email=anna@demo.test&salesChannel=lmapp',
      ),
    );
  }
  // Waits for the spinner to go as well, since the component closes it before it asks anything.
  // waitFor tries again as long as an expect throws, so an element comes back when both conditions
  // hold.
  const overlay = <Name extends 'ion-alert' | 'ion-modal'>(name: Name) =>
    vi.waitFor(() => {
      expect(document.querySelector('ion-loading')).toBeNull();
      expect(document.querySelector(name)).toBeTruthy();
      return document.querySelector(name)!;
    });

  // A busy machine takes its time to load the sheet.
  beforeAll(() => import('../../../session/login/logout-prompt/logout-password-prompt.component'));

  beforeEach(() => {
    const config = { BASE_API_URL: '/api', SALESCHANNEL: 'lmapp', APP_CONFIG: { pages: {} } };
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        provideHttpClient(),
        provideHttpClientTesting(),
        startStore(OverlayEffects),
        provideTranslateService(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
      ],
    });
    // Dispatched before anybody listens, so the login itself isn't among the recorded actions. Its
    // email is the one expected in the request.
    TestBed.inject(Store).dispatch(AuthActions.persistLogin({ user: ANNA }));
    actions = [];
    TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
  });

  // Overlays sit in the document, outside the fixture. One left behind would be found by overlay()
  // in the next test.
  afterEach(() =>
    document.querySelectorAll('ion-alert, ion-modal, ion-loading').forEach((top) => top.remove()),
  );

  // Both answers end in the same alert: USEREXIST isn't one of the states that lead to the
  // password sheet, and a failed request becomes null in the component.
  it.each<[string, (request: TestRequest) => void]>([
    ['with a password', (request) => request.flush({ tokenState: TokenStates.USEREXIST })],
    ['that is out of reach', (request) => request.error(new ProgressEvent('error'))],
  ])('asks the user of an account %s, then goes', async (_, answer) => {
    await logout(answer);
    const { buttons } = await overlay('ion-alert');
    const [no, yes] = buttons as AlertButton[];
    expect(no.role).toBe('cancel');
    expect(actions).not.toContainEqual(AuthActions.logout());
    // The handler is called directly instead of tapping the button. The check before it shows that
    // the alert alone logs nobody out.
    yes.handler?.(undefined);
    expect(actions).toContainEqual(AuthActions.logout());
  });

  it('asks nobody who has moved on meanwhile', () =>
    logout((request) => {
      // The navigation isn't awaited, so the request has to be cancelled as soon as it starts, not
      // when it ends.
      void TestBed.inject(Router).navigateByUrl('/');
      expect(request.cancelled).toBe(true);
    }));

  it.each([TokenStates.TOKENUSER, TokenStates.SOCIALNETWORKUSER])(
    'asks a %s for a password first',
    async (tokenState) => {
      await logout((request) => request.flush({ tokenState }));
      const modal = await overlay('ion-modal');
      // The modal is in the document before its content is drawn, hence the second wait.
      await vi.waitFor(() => expect(modal.querySelectorAll('ion-input')).toHaveLength(2));
      const form = modal.querySelector('form')!;
      form.dispatchEvent(new Event('submit'));
      // An empty form may be submitted, but must not register anybody.
      expect(actions.map(({ type }) => type)).not.toContain(AuthActions.registerTokenUser.type);

      // Both fields get the same password, which the action then carries once. ANNA has no names,
      // and empty ones are expected.
      modal.querySelectorAll('ion-input').forEach((input) => {
        input.dispatchEvent(new CustomEvent('ionInput', { detail: { value: 'Vorhang1' } }));
      });
      form.dispatchEvent(new Event('submit'));
      const user = { firstname: '', lastname: '', email: ANNA.email, password: 'Vorhang1' };
      expect(actions).toContainEqual(AuthActions.registerTokenUser({ user }));
    },
  );
});

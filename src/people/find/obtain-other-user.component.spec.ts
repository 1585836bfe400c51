import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import { ErrorProvider } from '../../core/errors/error.provider';
import { Overlays } from '../../core/overlay/overlays';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { startStore } from '../../testing/start-store';
import { findPerson } from './find-person';
import { ObtainOtherUserComponent } from './obtain-other-user.component';

const LEYLA = { id: 12, email: 'leyla.frey@demo.test', firstname: 'Leyla' };

describe('finding a person', () => {
  let fixture: ComponentFixture<ObtainOtherUserComponent>;
  let server: HttpTestingController;
  const dismiss = vi.fn();
  const presentErrorAlert = vi.fn();

  beforeEach(async () => {
    const APP_CONFIG = { pages: { loginPage: { populateNameFromEmail: true } } };
    const config = { BASE_API_URL: '/api', SALESCHANNEL: 'lmapp', AppName: 'Lumetra', APP_CONFIG };
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false, useSetInputAPI: true }),
        provideRouter([]),
        provideHttpClient(),
        provideHttpClientTesting(),
        startStore(),
        provideTranslateService(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
        { provide: ErrorProvider, useValue: { presentErrorAlert } },
      ],
    });
    for (const mock of [dismiss, presentErrorAlert]) mock.mockClear();
    server = TestBed.inject(HttpTestingController);
    fixture = TestBed.createComponent(ObtainOtherUserComponent);
    Object.assign(document.createElement('ion-modal'), { dismiss }).append(fixture.nativeElement);
    await fixture.whenStable();
  });

  const find = (selector: string) => fixture.nativeElement.querySelector(selector);
  const submit = async (form: string) => {
    find(form).dispatchEvent(new Event('submit', { cancelable: true }));
    await fixture.whenStable();
  };
  const check = async (answer: object | null) => {
    const field = find('nv-form-input ion-input');
    field.dispatchEvent(new CustomEvent('ionInput', { detail: { value: LEYLA.email } }));
    await submit('form');
    server
      .expectOne(`/api/user/checkotherusertype?email=${LEYLA.email}&salesChannel=lmapp`)
      .flush(answer);
    await fixture.whenStable();
  };

  it('ends at once with somebody who has given leave', async () => {
    await check({ status: 'USEREXIST', hasPermission: true, user: LEYLA });
    const result = { email: LEYLA.email, hasPermission: true, permitter: LEYLA };
    expect(dismiss).toHaveBeenCalledExactlyOnceWith(result);
    expect(find('nv-obtain-user-exist')).toBeNull();
  });

  it('sends one invitation, however often the button is pressed', async () => {
    await check({ status: 'TOKENUSER', hasPermission: false, user: LEYLA });
    await submit('nv-obtain-user-exist form');
    await submit('nv-obtain-user-exist form');
    const address = `/api/permission/request?salesChannelKey=lmapp&userEmail=${LEYLA.email}`;
    server.expectOne(address).flush(null);
    expect(dismiss).toHaveBeenCalledExactlyOnceWith({ email: LEYLA.email, hasPermission: false });
  });

  it('creates an account under the name in the address', async () => {
    await check({ status: 'NEWUSER', hasPermission: true });
    await submit('nv-obtain-new-user form');
    const request = server.expectOne('/api/register/otheruser');
    expect(request.request.body).toEqual({
      email: LEYLA.email,
      firstname: 'Leyla',
      lastname: 'Frey',
      currentSalesChannelKey: 'lmapp',
    });
    request.flush({ user: LEYLA });
    expect(dismiss).toHaveBeenCalledExactlyOnceWith({ user: LEYLA, email: LEYLA.email });
  });

  it('waits for nothing any more once the visitor has gone back', async () => {
    await check({ status: 'USEREXIST' });
    await submit('nv-obtain-user-exist form');
    find('nv-back-button ion-button').click();
    expect(server.match(({ url }) => url.includes('/request'))[0].cancelled).toBe(true);
  });

  it("leaves the device's back button to its slides", async () => {
    // Other tests share the document, and may have left a sheet in it.
    document.querySelectorAll('ion-modal').forEach((modal) => modal.remove());
    const ending = findPerson(TestBed.inject(Overlays));
    const whatLoads = { timeout: 10_000 };
    const sheet = await vi.waitFor(() => {
      const found = document.querySelector('ion-modal');
      expect(found?.querySelector('nv-back-button')).toBeTruthy();
      return found!;
    }, whatLoads);
    const priorities: number[] = [];
    const register = (priority: number) => priorities.push(priority);
    document.dispatchEvent(new CustomEvent('ionBackButton', { detail: { register } }));
    expect(Math.max(...priorities)).toBe(10);
    await sheet.dismiss();
    expect(await ending).toBeUndefined();
  });

  it.each([
    ['an answer that says nothing', null],
    ['a failure', undefined],
  ])('says so and lets the visitor try again after %s', async (_, answer) => {
    if (answer === null) await check(answer);
    else {
      const field = find('nv-form-input ion-input');
      field.dispatchEvent(new CustomEvent('ionInput', { detail: { value: LEYLA.email } }));
      await submit('form');
      server
        .expectOne(({ url }) => url.includes('checkother'))
        .flush({}, { status: 500, statusText: '' });
    }
    expect(presentErrorAlert).toHaveBeenCalledTimes(1);
    expect(dismiss).not.toHaveBeenCalled();
    await vi.waitFor(() => expect(find('nv-submit-button ion-button').disabled).toBe(false));
    await check({ status: 'USEREXIST' });
    expect(find('nv-obtain-user-exist')).not.toBeNull();
  });
});

/*
 * Runs the profile page against a real store, its effects and a fake HTTP backend, so that a test
 * can go from typing to the request body and back through the server's answer. The open function
 * logs a user in, draws the page and returns helpers that write into fields and submit the form.
 * The sent function takes the requests made since it was last called, and a test answers them with
 * flush before it looks at the page again.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { Overlays } from '../../core/overlay/overlays';
import { CleverTapProvider } from '../../device/tracking/clever-tap.provider';
import { AuthActions } from '../../store/actions/auth.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { User } from '../../store/model/user';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { RootState } from '../../store/state/root.state';
import { startStore } from '../../testing/start-store';
import { ProfileEffects } from '../data/profile.effects';
import ProfilePage from './profile.page';

const ANNA: User = {
  id: 7,
  authenticated: true,
  firstname: 'Anna',
  lastname: 'Berg',
  email: 'anna@demo.test',
};
/**
 * Asks for the city alone, while the address also has a state code without a field. That
 * difference shows what becomes of values that the form does not draw.
 */
const WITH_FORM = {
  ...ANNA,
  address: { city: 'Wien', stateCode: 'XX' },
  requiredCustomerValues: {
    title: 'Address',
    form: '[{"key":"address","fieldGroup":[{"key":"city","type":"input","props":{"required":true}}]}]',
  },
};

describe('the profile', () => {
  const overlays = { ask: vi.fn(), tell: vi.fn() };

  beforeEach(() => {
    // The overlays are made once for the whole group, so without this the calls of one test would
    // count in the next and break checks such as toHaveBeenCalledTimes(1).
    vi.clearAllMocks();
    const APP_CONFIG = { pages: {} };
    const config = { BASE_API_URL: '/api', SALESCHANNEL: 'lmapp', APP_CONFIG };
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular(),
        provideHttpClient(),
        provideHttpClientTesting(),
        provideRouter([]),
        startStore(ProfileEffects),
        provideTranslateService(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
        { provide: CleverTapProvider, useValue: { updateProfile: vi.fn() } },
        { provide: Overlays, useValue: overlays },
      ],
    });
  });

  async function open(user: User) {
    TestBed.inject(Store).dispatch(AuthActions.persistLogin({ user }));
    const fixture = TestBed.createComponent(ProfilePage);
    await fixture.whenStable();
    const page: HTMLElement = fixture.nativeElement;
    const find = (name: string) => page.querySelector(`nv-form-input[name="${name}"]`);
    // Ionic's inputs report typing by ionInput, so that event is sent by hand with the new value
    // in its detail.
    const write = async (name: string, value: string) => {
      const field = page.querySelector(`nv-form-input[name="${name}"] ion-input`)!;
      field.dispatchEvent(new CustomEvent('ionInput', { detail: { value } }));
      await fixture.whenStable();
    };
    const save = async () => {
      page.querySelector('form')!.dispatchEvent(new Event('submit'));
      await fixture.whenStable();
    };
    return { page, find, write, save, draw: () => fixture.whenStable() };
  }
  // Besides finding requests, match takes them out of the controller's list. An empty result
  // therefore means that nothing was sent since the last look, not since the test began.
  const sent = () => TestBed.inject(HttpTestingController).match('/api/customer/profile');

  it('sends the password only when there is a new one, and says each time that it is saved', async () => {
    const { write, save, draw } = await open(ANNA);
    await write('lastname', 'Tal');
    await save();
    // The first request is still open here, so the page is updating and ignores the second submit.
    await save();
    const [first, ...others] = sent();
    expect(others).toEqual([]);
    expect(first.request.body).toMatchObject({
      firstname: 'Anna',
      lastname: 'Tal',
      password: null,
    });
    // A failure leaves the form as changed as it was, so the next save sends the last name again,
    // now with the password.
    first.flush({}, { status: 500, statusText: '-' });
    await draw();
    expect(overlays.tell).not.toHaveBeenCalled();

    await write('password', 'Vorhang2');
    await save();
    const [second] = sent();
    expect(second.request.body.password).toBe('Vorhang2');
    second.flush({ ...ANNA, lastname: 'Tal' });
    await draw();
    expect(overlays.tell).toHaveBeenCalledTimes(1);

    // Nothing differs from what was saved, so the page asks instead of sending. The password is
    // still in its field, but it is part of the saved state too.
    await save();
    expect(sent()).toEqual([]);
    expect(overlays.ask).toHaveBeenCalledWith(
      expect.objectContaining({ message: 'user.profile.alert.no-changes' }),
    );
  });

  it('keeps what was typed while it was being saved as a change', async () => {
    const { write, save, draw } = await open(ANNA);
    await write('lastname', 'Tal');
    await write('password', 'Vorhang2');
    await save();
    // Typed while the request with Tal is open. The answer makes Tal the saved state, and Talheim
    // differs from it, so it must neither be overwritten nor be taken for saved.
    await write('lastname', 'Talheim');
    sent()[0].flush(null);
    await draw();
    const user = TestBed.inject<Store<RootState>>(Store).selectSignal(AuthSelectors.selectUser)();
    expect(user).toMatchObject({ lastname: 'Tal', password: null });
    await save();
    expect(sent()[0].request.body.lastname).toBe('Talheim');
  });

  it('begins anew with what was saved, and with what the server made of it', async () => {
    const { page, write, save, draw } = await open(WITH_FORM);
    await write('lastname', 'Tal');
    await write('password', 'Vorhang2');
    const city = page.querySelector('formly-form ion-input')!;
    await save();
    // The answer changes the city from Wien to Potsdam, and the page takes it over because nothing
    // was typed since the save.
    sent()[0].flush({ ...WITH_FORM, lastname: 'Tal', address: { city: 'Potsdam' } });
    await draw();
    // As a browser tells it when somebody leaves a field that they had written into.
    city.dispatchEvent(new Event('change'));
    await save();
    expect(sent()).toEqual([]);
    // Drawn anew, it would have lost the cursor.
    expect(page.querySelector('formly-form ion-input')).toBe(city);
    // Filling the form does not touch the password field, so the next request carries Vorhang2 as
    // well.
    await write('email', 'berg@demo.test');
    await save();
    expect(sent()[0].request.body).toMatchObject({
      password: 'Vorhang2',
      address: { city: 'Potsdam' },
    });
  });

  it('follows the answer of the session until somebody writes into it', async () => {
    const { write, save, draw } = await open(WITH_FORM);
    const answer = async (city: string) => {
      const user = { ...WITH_FORM, lastname: `Berg-${city}`, address: { city, stateCode: '' } };
      TestBed.inject(Store).dispatch(AuthActions.persistLogin({ user }));
      await draw();
    };
    await answer('Potsdam');
    await write('email', 'berg@demo.test');
    // Comes after the visitor has written, so this answer stays out of the form: the request joins
    // the new e-mail with the name and city of the answer before.
    await answer('Bonn');
    await save();
    expect(sent()[0].request.body).toMatchObject({
      lastname: 'Berg-Potsdam',
      email: 'berg@demo.test',
      address: { city: 'Potsdam' },
    });
  });

  it('asks for a login when the session has ended, and keeps nothing for the next user', async () => {
    const { page, write, save, draw } = await open(WITH_FORM);
    await write('lastname', 'Tal');
    await write('password', 'Vorhang2');
    const store = TestBed.inject(Store);
    // A user who is not authenticated resets the whole form, the password included. The exact body
    // at the end proves it with a password of null.
    store.dispatch(AuthActions.persistLogin({ user: { id: 1, authenticated: false } }));
    await draw();
    expect(page.querySelector('form')).toBeNull();
    expect(page.querySelector('nv-login-button')).not.toBeNull();

    store.dispatch(AuthActions.persistLogin({ user: { ...ANNA, id: 8, lastname: 'Moor' } }));
    await draw();
    await write('email', 'moor@demo.test');
    await save();
    expect(sent()[0].request.body).toEqual({
      firstname: 'Anna',
      lastname: 'Moor',
      email: 'moor@demo.test',
      password: null,
      salesChannelKey: 'lmapp',
    });
  });

  it('waits for a password that is strong enough', async () => {
    const { page, write, save } = await open(ANNA);
    // Lacks the digit of Vorhang2, which other tests send with success.
    await write('password', 'Vorhang');
    expect(page.textContent).toContain('auth.not-fulfilling-password-criteria');
    await save();
    expect(sent()).toEqual([]);
  });

  it('sends a name that only the help desk changes as it is', async () => {
    // Read-only names are disabled controls, and getRawValue still includes those, so they go out
    // unchanged.
    const { find, write, save } = await open({ ...ANNA, firstname: '', nameReadOnly: true });
    expect(find('firstname')).toBeNull();
    await write('email', 'berg@demo.test');
    await save();
    expect(sent()[0].request.body).toMatchObject({ firstname: '', lastname: 'Berg' });
  });

  it('asks what else the edition wants to know, and leaves the stored record alone', async () => {
    const { page, write, save } = await open(WITH_FORM);
    expect(page.querySelector('h2')?.textContent).toBe('Address');
    await write('lastname', 'Tal');
    await save();
    // The state code without a field goes out as an empty string, yet the record keeps XX: the
    // form must work on a copy, not on the object that was loaded.
    expect(sent()[0].request.body.address).toEqual({ city: 'Wien', stateCode: '' });
    expect(WITH_FORM.address.stateCode).toBe('XX');
  });

  it('works without a form that nobody can read', async () => {
    const requiredCustomerValues = { title: 'Address', form: '[{' };
    const { write, save } = await open({ ...ANNA, requiredCustomerValues });
    await write('lastname', 'Tal');
    await save();
    expect(sent()).toHaveLength(1);
  });
});

/*
 * Drives the real form against a fake HTTP server, a store and a mocked sheet, and checks what
 * reaches them. Before a test a customer is logged in, and from then on the store's actions are
 * recorded. The helper open builds the form inside an ion-modal element and returns functions that
 * read the fields as short texts and submit the form. Contact requests wait until they are
 * answered, either by open with its second argument or by the test itself.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Action, ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { ErrorProvider } from '../../core/errors/error.provider';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { AuthActions } from '../../store/actions/auth.actions';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { ProfileActions } from '../../store/actions/profile.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { Contact } from '../../store/model/reservation';
import { User } from '../../store/model/user';
import { startStore } from '../../testing/start-store';
import { PersonalInformationFormPage } from './personal-information-form.page';

/**
 * No last name and no phone, so those fields start empty. The state code is one that the form has
 * to clear.
 */
const MIRA = { id: 1, email: 'mira@demo.test', firstname: 'Mira', address: { stateCode: 'XX' } };
/**
 * The empty last name counts as unknown: that field stays open, and a contact may fill it.
 */
const JONAS: User = { id: 8, email: 'jonas@demo.test', firstname: 'Jonas', lastname: '' };
const IDA = { id: 31, firstname: 'Ida', phone: '110' };
const KARL = { id: 32, firstname: 'Karl' };
const CONTACTS = '/api/v1/shop/contacts';

/**
 * Six fields, of which the hidden id and address are not drawn. They still belong to the model, so
 * their values are sent along with the four visible ones.
 */
const form = JSON.stringify(
  ['id', 'firstname', 'lastname', 'email', 'phone', 'address'].map((key) => ({
    key,
    type: 'input',
    hide: key === 'id' || key === 'address',
    templateOptions: { label: key },
  })),
);

describe('the data that a house asks for', () => {
  let server: HttpTestingController;
  let actions: Action[];
  const dismiss = vi.fn();
  const loading = { present: vi.fn(), dismiss: vi.fn() };
  const presentErrorAlert = vi.fn();

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        provideHttpClient(),
        provideHttpClientTesting(),
        startStore(),
        provideTranslateService(),
        {
          provide: SALESCHANNEL_CONFIG,
          useValue: signal({ BASE_API_URL: '/api', SALESCHANNEL: 'lmapp', APP_CONFIG: {} }),
        },
        { provide: LoadingProvider, useValue: loading },
        { provide: ErrorProvider, useValue: { presentErrorAlert } },
      ],
    });
    const translate = TestBed.inject(TranslateService);
    const popup = { delete: 'Remove', new: 'New', choose: 'Choose' };
    translate.setTranslation('en', { 'cart-configuration': { user: { popup } } });
    translate.use('en');
    // These mocks are shared by the whole suite. Without clearing, calls from one test would count
    // in the next.
    for (const mock of [dismiss, loading.dismiss, presentErrorAlert]) mock.mockClear();
    server = TestBed.inject(HttpTestingController);
    TestBed.inject(Store).dispatch(AuthActions.persistLogin({ user: MIRA as User }));
    actions = [];
    // Subscribed after the login, so that the list holds only what the test itself sets off.
    TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
  });

  // Ionic puts alerts and toasts into the document, outside the fixture. One left over would be
  // found by the next test that looks for an alert.
  afterEach(() => document.querySelectorAll('ion-alert, ion-toast').forEach((top) => top.remove()));

  const open = async (inputs: Record<string, unknown>, contacts?: Contact[]) => {
    const fixture = TestBed.createComponent(PersonalInformationFormPage);
    // The form closes through the nearest ion-modal around it, so it gets a parent whose dismiss
    // is the mock.
    Object.assign(document.createElement('ion-modal'), { dismiss }).append(fixture.nativeElement);
    // The inputs have to be set before the first change detection, as ngOnInit reads them and
    // contactForm is required.
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    fixture.detectChanges();
    // Leave out the contacts to keep the request open, or when none is expected: expectOne throws
    // if there is no request.
    if (contacts) server.expectOne(CONTACTS).flush({ items: contacts });
    await fixture.whenStable();
    // One text for each drawn input, such as "phone: 110", with "(fixed)" behind it when it is
    // disabled.
    const fields = () =>
      Array.from<HTMLIonInputElement>(fixture.nativeElement.querySelectorAll('ion-input')).map(
        ({ label, value, disabled }) => `${label}: ${value ?? ''}${disabled ? ' (fixed)' : ''}`,
      );
    const send = async () => {
      fixture.nativeElement.querySelector('form').dispatchEvent(new Event('submit'));
      await fixture.whenStable();
    };
    return { fixture, fields, send };
  };

  it('goes into the profile, once for an order', async () => {
    const { fields, send } = await open({ contactForm: { form, perTicket: false } });
    expect(fields()).toEqual(['firstname: Mira', 'lastname: ', 'email: mira@demo.test', 'phone: ']);
    await send();
    // The update is still under way, so this second submit must not dispatch anything.
    await send();
    const user = { ...MIRA, address: { stateCode: '' } } as User;
    // A single action for two submits. The state code "XX" has become empty, and the hidden id is
    // still there.
    expect(actions).toEqual([ProfileActions.updateProfile({ user })]);

    TestBed.inject(Store).dispatch(ProfileActions.updateProfileError());
    // A failed update ends the saving without a result: the sheet stays open, and the next submit
    // goes through.
    expect(dismiss).not.toHaveBeenCalled();
    await send();
    TestBed.inject(Store).dispatch(ProfileActions.updateProfileSuccess({ user }));
    expect(dismiss).toHaveBeenCalledExactlyOnceWith({ canContinue: true, refuse: false });
  });

  it('leaves the profile as it is until the data are sent', async () => {
    // The test keeps this object in hand. The city lies one level down, so a shallow copy of the
    // user would still share it with the form.
    const address = { city: 'Kiel' };
    TestBed.inject(Store).dispatch(
      AuthActions.persistLogin({ user: { ...MIRA, address } as User }),
    );
    const fields = [{ key: 'address', fieldGroup: [{ key: 'city', type: 'input' }] }];
    const { fixture } = await open({ contactForm: { form: JSON.stringify(fields) } });
    const city = fixture.nativeElement.querySelector('ion-input');
    expect(city.value).toBe('Kiel');
    city.value = 'Ulm';
    // Setting the value fires no event by itself, so the form learns of the new city only from
    // this one.
    city.dispatchEvent(new CustomEvent('ionInput', { detail: { value: 'Ulm' }, bubbles: true }));
    await fixture.whenStable();
    expect(address).toEqual({ city: 'Kiel' });
  });

  it.each([
    [
      [{ id: 30, userId: 8, firstname: 'J.', lastname: 'W.', phone: '112' }],
      'PUT',
      `${CONTACTS}/30`,
    ],
    [[KARL], 'POST', CONTACTS],
  ])('keeps what a person with an account has said (%#)', async (contacts, method, url) => {
    const inputs = { contactForm: { form, perTicket: true }, user: JONAS };
    const { fields, send } = await open(inputs, contacts);
    // With PUT a contact belongs to the account and supplies "W." and "112". Its first name "J."
    // loses to "Jonas", which the account knows. With POST the only contact is somebody else, so
    // both fields stay empty.
    const [{ lastname = '', phone = '' }] = method === 'PUT' ? (contacts as Contact[]) : [{}];
    expect(fields()).toEqual([
      'firstname ¹: Jonas (fixed)',
      `lastname: ${lastname}`,
      'email ¹: jonas@demo.test (fixed)',
      `phone: ${phone}`,
    ]);
    await send();
    const request = server.expectOne({ method, url });
    expect(request.request.body).toMatchObject({ userId: 8, firstname: 'Jonas' });
    // After a refusal the visitor sees one alert and the form can be sent again, which the next
    // submit proves.
    request.flush({}, { status: 400, statusText: 'Bad' });
    expect(presentErrorAlert).toHaveBeenCalledOnce();

    await send();
    server.expectOne({ method, url }).flush(KARL);
    // On its way out the sheet can still be tapped.
    await send();
    // Fails if the last submit has sent another request.
    server.verify();
    // The model is what the server answered, not what was typed: hence Karl, although the form was
    // about Jonas.
    const result = { canContinue: false, refuse: false, model: KARL };
    expect(dismiss).toHaveBeenCalledExactlyOnceWith(result);
  });

  it('offers the people who have no ticket yet, and lets go of them one by one', async () => {
    // The form is for seat a, so its own Ida may be chosen again. Karl is taken by seat b, and
    // contact 33 belongs to the account with id 8, which has seat c. Only Lene is left besides
    // Ida.
    const seats = [
      { externalId: 'a', contact: IDA },
      { externalId: 'b', contact: KARL },
      { externalId: 'c', assignedUser: { userEmail: JONAS.email, user: JONAS } },
    ];
    const { fields } = await open(
      {
        contactForm: { form, perTicket: true },
        seatReservations: seats,
        seatReservation: seats[0],
        performanceId: 9,
      },
      [
        IDA,
        KARL,
        { id: 33, userId: 8, firstname: 'Jonas' },
        { id: 34, firstname: 'lene', lastname: 'brix-otto' },
      ],
    );
    const alert = await vi.waitFor(() => {
      const found = document.querySelector('ion-alert');
      // It is in the document before it is open.
      expect(found?.inputs && !found.classList.contains('overlay-hidden')).toBeTruthy();
      return found!;
    });
    const names = () =>
      alert.inputs.map((input) => (typeof input === 'string' ? input : input.label));
    // Calls the button's handler directly and returns its answer. The alert isn't closed by this,
    // as a real tap might do.
    const press = (name: string, value: string) => {
      const button = alert.buttons.find(
        (other) => typeof other !== 'string' && other.text === name,
      );
      return typeof button !== 'string' && button?.handler?.(value);
    };
    expect(names()).toEqual(['Ida', 'Lene Brix-Otto']);

    // False is what keeps the alert open after a removal.
    expect(press('Remove', '34')).toBe(false);
    server.expectOne({ method: 'DELETE', url: `${CONTACTS}/34` }).flush(null);
    expect(names()).toEqual(['Ida']);
    // The contact is removed from the reservation too, with its id as the text that the alert
    // handed over.
    expect(actions).toEqual([
      PerformanceReservationActions.removeContact({ performanceId: 9, contactId: '34' }),
    ]);

    // Closes with the role and the data that the button for choosing would give, here the key of
    // Ida.
    await alert.dismiss({ values: '31' }, 'chosen');
    await vi.waitFor(() => expect(fields()).toContain('firstname: Ida'));
    expect(fields()).toContain('phone: 110');
  });

  // Before the contacts are there, a person with an account gets no fields at all, while a new
  // person already has an empty form.
  it.each([
    ['a person with an account', { user: JONAS }, [], 'firstname ¹: Jonas (fixed)'],
    ['a new person', {}, ['firstname: '], 'firstname: '],
  ])('says that it could not load, and tries again, for %s', async (_, who, before, after) => {
    const { fixture, fields } = await open({ contactForm: { form, perTicket: true }, ...who });
    // The failure is also handed to Angular's error handler, which would print it.
    vi.spyOn(console, 'error').mockReturnValue();
    server.expectOne(CONTACTS).flush({}, { status: 500, statusText: '-' });
    await fixture.whenStable();
    expect(fields().slice(0, 1)).toEqual(before);
    // The note's button loads again. The empty list that follows is a success, so the note has to
    // go.
    fixture.nativeElement.querySelector('nv-failed-note ion-button').click();
    server.expectOne(CONTACTS).flush({ items: [] });
    await fixture.whenStable();
    expect(fields()[0]).toBe(after);
    expect(fixture.nativeElement.querySelector('nv-failed-note')).toBeNull();
  });

  it('leaves nothing behind when it is closed while it loads', async () => {
    const { fixture } = await open({ contactForm: { form, perTicket: true } });
    fixture.destroy();
    // Destroying the page must cancel the open request, and the loading sign must go with it.
    expect(server.expectOne(CONTACTS).cancelled).toBe(true);
    expect(loading.dismiss).toHaveBeenCalledOnce();
  });
});

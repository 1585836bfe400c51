/*
 * Runs the support form together with ZendeskEffects and the store against a fake server. Each
 * test calls open first, which builds the module, logs a user in, fills the form and puts files
 * into its input; the returned send submits it. open also renews server and actions, on which the
 * helpers request and said depend. The outcome is judged by the requests made and by the actions
 * that passed through the store.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Action, ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { AlertActions } from '../../store/actions/alert.actions';
import { AuthActions } from '../../store/actions/auth.actions';
import { ToastActions } from '../../store/actions/toast.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { startStore } from '../../testing/start-store';
import { ZendeskSupportFormComponent } from './zendesk-support-form.component';
import { ZendeskEffects } from './zendesk.effects';

describe('support form', () => {
  let server: HttpTestingController;
  let actions: Action[];
  const loading = { present: vi.fn(), dismiss: vi.fn() };

  async function open(files: File[], email = 'm@demo.test', hiddenFields = ['name', 'email']) {
    // Only the metadata field has an id. Of the two custom fields that the form can build, just
    // that one passes its filter, hence the expected ['7'].
    const config = {
      VERSION: '1.2.3.4',
      SALESCHANNEL: 'lmapp',
      ZENDESK: { SUBDOMAIN: 'house', METADATA_TICKET_FIELD_ID: '7' },
      APP_CONFIG: {},
    };
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        provideHttpClient(),
        provideHttpClientTesting(),
        startStore(ZendeskEffects),
        provideTranslateService(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
        { provide: LoadingProvider, useValue: loading },
      ],
    });
    server = TestBed.inject(HttpTestingController);
    actions = [];
    // Subscribed before the login is dispatched, so persistLogin is recorded as well and stands in
    // the list that the test of a bad address expects.
    TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
    const user = { authenticated: true, firstname: 'Mira', lastname: 'Tal', email };
    TestBed.inject(Store).dispatch(AuthActions.persistLogin({ user } as never));
    const fixture = TestBed.createComponent(ZendeskSupportFormComponent);
    // Both inputs are set before the first drawing, because ngOnInit reads them once and a later
    // prefill would not reach the controls.
    fixture.componentRef.setInput('hiddenFields', hiddenFields);
    fixture.componentRef.setInput('prefill', { subject: 'Seat', description: 'It squeaks' });
    await fixture.whenStable();
    const element: HTMLElement = fixture.nativeElement;
    const input = element.querySelector<HTMLInputElement>('input[type=file]')!;
    // A plain array can't be assigned to files, which takes only a FileList, so the property is
    // redefined on the element. This also lets an object pass that merely looks like a file.
    Object.defineProperty(input, 'files', { value: files });
    input.dispatchEvent(new Event('change'));
    const send = () => element.querySelector('form')!.dispatchEvent(new Event('submit'));
    return { send };
  }
  // Requests go out only after several promises have settled. expectOne throws until then, and
  // waitFor keeps trying. Once matched, a request no longer counts as open for verify.
  const request = (path: string) =>
    vi.waitFor(() => server.expectOne(`https://house.zendesk.com/api/v2/${path}`));
  const said = (type: string) => actions.filter((action) => action.type === type);

  it('sends what can be sent, once, and names what is missing', async () => {
    const file = (name: string) => new File(['x'], name);
    // Has just the two members that the upload uses, and fails on reading, before a request could
    // be made for it.
    const broken = { name: 'b.png', arrayBuffer: () => Promise.reject(new Error('gone')) } as File;
    const { send } = await open([file('a.png'), broken, file('c.png'), file('d.png')]);
    send();
    // The second submit comes while the first is still being worked on and is dropped by
    // exhaustMap. Otherwise its requests would break expectOne or be left over for verify.
    send();
    (await request('uploads.json?filename=a.png')).flush({ upload: { token: 'A' } });
    // A refused upload must not end the row: d.png is still asked for, and the ticket carries the
    // tokens A and D. As b.png and c.png are missing, the success is told by an alert, not a
    // toast.
    (await request('uploads.json?filename=c.png')).flush(null, { status: 413, statusText: '' });
    (await request('uploads.json?filename=d.png')).flush({ upload: { token: 'D' } });
    const ticket = await request('requests.json');
    const { requester, comment, custom_fields } = ticket.request.body.request;
    expect(requester).toEqual({ name: 'Mira Tal', email: 'm@demo.test' });
    expect(comment).toEqual({ body: 'It squeaks', uploads: ['A', 'D'] });
    expect(custom_fields.map(({ id }: { id: string }) => id)).toEqual(['7']);
    ticket.flush({});
    await vi.waitFor(() => expect(said(AlertActions.create.type)).toHaveLength(1));
    server.verify();
  });

  it('promises no answer to an address that is none', async () => {
    // With no hidden fields the address is shown, and only then is its format checked.
    const { send } = await open([], 'keine-adresse', []);
    send();
    // One turn of the event loop lets pending promises finish, so a ticket dispatched by mistake
    // would be in the list below.
    await new Promise((resolve) => setTimeout(resolve));
    expect(actions.map(({ type }) => type)).toEqual([AuthActions.persistLogin.type]);
  });

  it.each([
    [201, ToastActions.create.type],
    [503, AlertActions.create.type],
  ])('ends its wait when the help desk answers %i', async (status, type) => {
    // Without files the form sends the ticket directly, so requests.json is the first and only
    // request. A success then gives a toast, a failure an alert, and the overlay must go in both
    // cases.
    const { send } = await open([]);
    send();
    (await request('requests.json')).flush({}, { status, statusText: '' });
    await vi.waitFor(() => expect(said(type)).toHaveLength(1));
    expect(loading.dismiss).toHaveBeenCalled();
  });
});

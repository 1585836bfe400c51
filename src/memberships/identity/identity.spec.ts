import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { Overlays } from '../../core/overlay/overlays';
import { SubscriptionActions } from '../../store/actions/subscription.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { SubscriptionMembershipState, VerificationMode } from '../../store/model/membership.enums';
import { startStore } from '../../testing/start-store';
import { SubscriptionEffects } from '../data/subscription.effects';
import { IDENTITY_SERVICE } from './identity-service';
import { SheeridSignupComponent } from './sheerid-signup.component';
import { SubscriptionSignUpFormComponent } from './subscription-sign-up-form.component';

const ask = vi.fn();
const identityService = { load: vi.fn(), open: vi.fn() };

beforeEach(() => {
  ask.mockReset().mockResolvedValue({});
  identityService.load.mockReset().mockResolvedValue(true);
  identityService.open.mockReset();
  const config = { BASE_API_URL: '/api', SALESCHANNEL: 'lmapp', APP_CONFIG: {} };
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular({ animated: false }),
      provideHttpClient(),
      provideHttpClientTesting(),
      startStore(SubscriptionEffects),
      provideTranslateService(),
      { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
      { provide: Overlays, useValue: { ask } },
      { provide: IDENTITY_SERVICE, useValue: identityService },
    ],
  });
});

describe('the outside identity check', () => {
  const PROGRAM = {
    id: 16,
    name: 'Hochschule',
    verificationMode: VerificationMode.SHEER_ID,
    externalProgramId: 'campus',
    documentParts: [],
  };
  const OFFER = { id: 3, label: 'Campuskarte', validIDDocuments: [PROGRAM] };
  const membership = (subscriptionState: SubscriptionMembershipState) => ({
    ...OFFER,
    subscriptionMembership: { subscriptionState, failReason: 'DOCNOTVALID' },
  });
  afterEach(() => vi.useRealTimers());

  async function open(locale = 'de-DE') {
    const fixture = TestBed.createComponent(SheeridSignupComponent);
    const user = { id: 4, firstname: 'Mira', lastname: 'Sonntag', locale };
    fixture.componentRef.setInput('subscription', OFFER);
    fixture.componentRef.setInput('user', user);
    const dismissed = vi.fn();
    fixture.componentInstance.dismiss.subscribe(dismissed);
    await fixture.whenStable();
    return { fixture, dismissed };
  }

  it.each([
    ['de-DE', 'de'],
    ['en', 'en-US'],
    ['fr', 'fr'],
  ])('speaks the language of the account (%s)', async (locale, theirs) => {
    const { fixture } = await open(locale);
    const query = `locale=${theirs}&userId=4&subscriptionId=3&salesChannelKey=lmapp`;
    const person = { firstName: 'Mira', lastName: 'Sonntag' };
    expect(identityService.open).toHaveBeenCalledExactlyOnceWith(
      expect.any(HTMLElement),
      `/verify/campus/?${query}`,
      person,
    );
    fixture.destroy();
  });

  it('says when the service is out of reach, except to those who have left', async () => {
    identityService.load.mockResolvedValue(false);
    const { fixture } = await open();
    await vi.waitFor(() => expect(ask).toHaveBeenCalledTimes(1));
    fixture.destroy();
    let answer!: (isThere: boolean) => void;
    identityService.load.mockReturnValue(new Promise((resolve) => (answer = resolve)));
    (await open()).fixture.destroy();
    answer(false);
    await Promise.resolve();
    expect(ask).toHaveBeenCalledTimes(1);
    expect(identityService.open).not.toHaveBeenCalled();
  });

  it('closes once with a membership, though an earlier try was refused', async () => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'setInterval', 'clearInterval', 'Date'] });
    const types: string[] = [];
    TestBed.inject(ScannedActionsSubject).subscribe(({ type }) => types.push(type));
    const server = TestBed.inject(HttpTestingController);
    const { fixture, dismissed } = await open();
    const answer = async (state: SubscriptionMembershipState) => {
      server.match(() => true).forEach((request) => request.flush(membership(state)));
      await fixture.whenStable();
    };
    await vi.advanceTimersByTimeAsync(0);
    await answer(SubscriptionMembershipState.FAILED);
    expect(types.at(-1)).toBe(SubscriptionActions.subscribeError.type);
    await vi.advanceTimersByTimeAsync(3000);
    await answer(SubscriptionMembershipState.ACTIVE);
    await vi.advanceTimersByTimeAsync(0);
    await answer(SubscriptionMembershipState.ACTIVE);
    expect(dismissed).toHaveBeenCalledTimes(1);
    TestBed.inject(Store).dispatch(
      SubscriptionActions.checkMembershipStateSuccess({
        userId: 4,
        subscription: { ...membership(SubscriptionMembershipState.ACTIVE), label: 'Neu' },
        isAuthUser: true,
      }),
    );
    await fixture.whenStable();
    expect(dismissed).toHaveBeenCalledExactlyOnceWith({ subscriptionMembershipState: 'ACTIVE' });
    fixture.destroy();
    expect(types.at(-1)).toBe(SubscriptionActions.stopPolling.type);
  });
});

describe('the form for a document', () => {
  const part = (key: string) => ({
    key,
    formFieldConfig: JSON.stringify({ key, type: 'input', templateOptions: { required: true } }),
  });
  const dismiss = vi.fn();

  async function open(documentParts: object[], embedded = false) {
    dismiss.mockReset();
    const fixture = TestBed.createComponent(SubscriptionSignUpFormComponent);
    const type = { id: 1, name: '', verificationMode: VerificationMode.FORM, documentParts };
    fixture.componentRef.setInput('documentType', type);
    fixture.componentRef.setInput('embedded', embedded);
    Object.assign(document.createElement('ion-modal'), { dismiss }).append(fixture.nativeElement);
    await fixture.whenStable();
    return fixture;
  }

  it('sends what was typed, and nothing before all of it is there', async () => {
    const fixture = await open([part('number'), part('town')]);
    const send = () => fixture.nativeElement.querySelector('form').requestSubmit();
    send();
    expect(dismiss).not.toHaveBeenCalled();
    const fields = [...fixture.nativeElement.querySelectorAll('ion-input')];
    ['C01X', 'Hamburg'].forEach((value, index) => {
      fields[index].value = value;
      fields[index].dispatchEvent(new CustomEvent('ionInput', { detail: { value } }));
    });
    await fixture.whenStable();
    send();
    expect(dismiss).toHaveBeenCalledExactlyOnceWith({
      model: { number: 'C01X', town: 'Hamburg' },
    });
  });

  it.each([
    [false, 1],
    [true, 0],
  ])('says when nobody can read it (as a part of the page: %s)', async (embedded, closings) => {
    await open([part('number'), { key: 'town', formFieldConfig: '{"key":' }], embedded);
    const subHeader = 'subscription.signup.form.jsonerror';
    expect(ask).toHaveBeenCalledExactlyOnceWith({ subHeader, buttons: ['Ok'] });
    await vi.waitFor(() => expect(dismiss).toHaveBeenCalledTimes(closings));
  });
});

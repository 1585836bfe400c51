/*
 * Runs the legal text component against a mocked HTTP backend, with a store and
 * SaleschannelEffects between them. The helper open creates a component, claims the one request it
 * sends and hands back functions that answer it, fail it or look for the spinner. Every test gets
 * a fresh TestBed, whereas two components opened within one test share the store, which the last
 * test relies on.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { LegalTextType } from '../../store/model/legal';
import { startStore } from '../../testing/start-store';
import { SaleschannelEffects } from '../../user/data/saleschannel.effects';
import LegalTextComponent from './legal-text.component';

describe('legal text', () => {
  let server: HttpTestingController;

  beforeEach(() => {
    const config = { BASE_API_URL: '/api', SALESCHANNEL: 'lmapp', APP_CONFIG: {} };
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        provideHttpClient(),
        provideHttpClientTesting(),
        provideRouter([]),
        startStore(SaleschannelEffects),
        provideTranslateService(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
      ],
    });
    server = TestBed.inject(HttpTestingController);
  });

  // Without a type the input keeps its default, so the address must name termsandconditions.
  // expectOne throws unless exactly one request matches, which also catches a doubled load.
  async function open(type?: LegalTextType) {
    const fixture = TestBed.createComponent(LegalTextComponent);
    if (type) fixture.componentRef.setInput('legalTextType', type);
    await fixture.whenStable();
    const element: HTMLElement = fixture.nativeElement;
    const name = type === 'PRIVACY_POLICY' ? 'privacypolicy' : 'termsandconditions';
    const request = server.expectOne(`/api/saleschannels/${name}?salesChannelKey=lmapp`);
    return {
      /** What the reader sees after the answer. */
      answer: async (legalText: string | null) => {
        request.flush({ legalText });
        await fixture.whenStable();
        return element.querySelector('ion-content')!;
      },
      fail: async () => {
        request.flush(null, { status: 503, statusText: 'No' });
        await fixture.whenStable();
        return element.querySelector('ion-content')!;
      },
      isLoading: () => !!element.querySelector('ion-spinner'),
    };
  }

  it('comes without whatever could run', async () => {
    const terms = await open();
    expect(terms.isLoading()).toBe(true);
    // The markup carries both a plain heading and an error handler: the heading has to survive
    // while the attribute goes.
    const content = await terms.answer('<h2>AGB</h2><img src="x" onerror="alert(1)">');
    expect(content.querySelector('h2')?.textContent).toBe('AGB');
    expect(content.querySelector('img')?.hasAttribute('onerror')).toBe(false);
    expect(terms.isLoading()).toBe(false);
  });

  it.each(['fails', 'is empty'])('says so when the answer %s', async (how) => {
    const privacy = await open('PRIVACY_POLICY');
    // A null text in a successful answer has to show the same alert as a 503.
    const content = how === 'fails' ? await privacy.fail() : await privacy.answer(null);
    expect(content.querySelector('[role=alert]')?.textContent).toContain('legal-text.error.title');
    expect(privacy.isLoading()).toBe(false);
    content.querySelector<HTMLElement>('nv-failed-note ion-button')!.click();
    // The first request is already answered, so the match here can only be the one sent by the
    // retry button.
    server.expectOne(() => true).flush({ legalText: 'Privacy' });
    await vi.waitFor(() => expect(content.textContent).toContain('Privacy'));
  });

  it('stays readable while a newer one cannot be loaded', async () => {
    await (await open()).answer('AGB');
    const again = await open();
    // The text of the first component is still in the store, so the second shows no spinner
    // although its request is open.
    expect(again.isLoading()).toBe(false);
    expect((await again.fail()).textContent).toContain('AGB');
  });
});

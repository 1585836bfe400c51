/*
 * Renders the real FaqComponent and plays the server through Angular's HTTP testing tools. A
 * common helper opens the screen and returns two functions, one to answer the pending request and
 * one to press the button for another try. Both sources of entries are run: the edition's
 * questions, which travel through the store and SaleschannelEffects, and an info file, which is
 * fetched by its name.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import { LEGAL_TEXT } from '../../core/ports/legal-text';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { startStore } from '../../testing/start-store';
import { SaleschannelEffects } from '../data/saleschannel.effects';
import FaqComponent from './faq.component';

describe('questions and answers', () => {
  // Without a file the component dispatches fetchFAQs, and the effects given to startStore have to
  // turn that into a request.
  async function open(file?: string) {
    const config = {
      BASE_API_URL: '/api',
      BASE_WWW_URL: '',
      SALESCHANNEL: 'lmapp',
      APP_CONFIG: {},
    };
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        provideHttpClient(),
        provideHttpClientTesting(),
        provideRouter([]),
        startStore(SaleschannelEffects),
        provideTranslateService({ lang: 'de' }),
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
        { provide: LEGAL_TEXT, useValue: vi.fn() },
      ],
    });
    const fixture = TestBed.createComponent(FaqComponent);
    // The input must be set before the first change detection, because the component reads it in
    // ngOnInit to choose its source.
    fixture.componentRef.setInput('file', file);
    await fixture.whenStable();
    const element: HTMLElement = fixture.nativeElement;
    // Answers one request and reports what is on the screen afterwards. For package.json the
    // address is /resources/infos/de/package.json, without a file it is /api/saleschannels/faq.
    // expectOne throws unless exactly one open request matches, so a second call also proves that
    // a new request went out.
    const answer = async (body: object | null, status = 200) => {
      const address = file ? `/resources/infos/de/${file}` : '/api/saleschannels/faq';
      const request = TestBed.inject(HttpTestingController).expectOne(({ url }) => url === address);
      request.flush(body, { status, statusText: '' });
      await fixture.whenStable();
      const titles = [...element.querySelectorAll('summary')].map((row) => row.textContent?.trim());
      return { titles, isLoading: !!element.querySelector('ion-spinner') };
    };
    // If the failure note is missing, this clicks nothing, and the next answer then fails for want
    // of a request.
    const retry = () => element.querySelector<HTMLElement>('nv-failed-note ion-button')?.click();
    return { answer, retry };
  }

  // An empty list is a result too: it must not be taken for one that is still on its way.
  it('ends its wait for an empty list', async () => {
    const { answer } = await open();
    expect(await answer([])).toEqual({ titles: [], isLoading: false });
  });

  it.each([undefined, 'package.json'])('offers another try after a failure (%s)', async (file) => {
    const { answer, retry } = await open(file);
    expect((await answer(null, 503)).isLoading).toBe(false);
    retry();
    // Topic 8 gets extra content under the key of the sales channel, lmapp, and still must not
    // show up. Only topic 1 is left, so both sources end in the single title Who?
    const blocks = [
      { topic: '8', header: 'Terms', content: '' },
      { topic: '1', header: 'Who?', content: '' },
    ];
    const body = file
      ? { contentblocks: blocks, lmapp: [{ topic: '8', content: 'more' }] }
      : [{ question: 'Who?', answer: 'You' }];
    expect((await answer(body)).titles).toEqual(['Who?']);
  });
});

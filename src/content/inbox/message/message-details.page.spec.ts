/*
 * Tests the details page together with the real inbox effects and store, replacing the HTTP
 * backend, the link service and the overlays. Each test answers the requests of the two inboxes
 * one at a time and then looks at the rendered page. No navigation state with an inbox key is set
 * up, so the page has to search both inboxes and mark the message itself. The last group of cases
 * clicks a button of the message and checks where it leads.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { LinkService } from '../../../core/navigation/link.service';
import { Overlays } from '../../../core/overlay/overlays';
import { MessagesActions, RecommendationsActions } from '../../../store/actions/inbox.actions';
import { EMessageActionType } from '../../../store/model/account.enums';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { Message } from '../../../store/model/message';
import { startStore } from '../../../testing/start-store';
import { InboxEffects } from '../data/inbox.effects';
import MessageDetailsPage from './message-details.page';

const { Close, Deeplink, Extlink, Promocode } = EMessageActionType;
/**
 * Its id matches the messageId input set below, and it is unread, so opening it has something to
 * change.
 */
const PLAY: Partial<Message> = { id: 7, subject: 'Encore', clicked: false };

describe('a message opened by its address', () => {
  let fixture: ComponentFixture<MessageDetailsPage>;
  let page: HTMLElement;
  let server: HttpTestingController;
  // These stubs outlive a single test, so their recorded calls are reset before each one.
  const links = { open: vi.fn() };
  const overlays = { tell: vi.fn() };

  beforeEach(async () => {
    vi.resetAllMocks();
    // Wrapped in a signal below, because the code calls the configuration as a function.
    const config = { BASE_API_URL: '/api', SALESCHANNEL: 'lmapp', APP_CONFIG: { pages: {} } };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideIonicAngular({ animated: false }),
        provideRouter([]),
        provideTranslateService(),
        startStore(InboxEffects),
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
        { provide: LinkService, useValue: links },
        { provide: Overlays, useValue: overlays },
      ],
    });
    server = TestBed.inject(HttpTestingController);
    fixture = TestBed.createComponent(MessageDetailsPage);
    // A string, as the router would hand it over. The input turns it into the number 7.
    fixture.componentRef.setInput('messageId', '7');
    page = fixture.nativeElement;
    const store = TestBed.inject(Store);
    // Both inboxes are started, because the page searches both. Each test then has a list request
    // to answer for each of them.
    store.dispatch(MessagesActions.startPolling());
    store.dispatch(RecommendationsActions.startPolling());
    await fixture.whenStable();
  });

  /** Answers the inbox that asks for this type. */
  const answer = async (
    type: string,
    items: Partial<Message>[],
    totalCount: number,
    status = 200,
  ) => {
    // Fails when no request or more than one matches, so each answer also proves that exactly one
    // was open for that type. The path is compared in full, which keeps count requests out.
    server
      .expectOne(
        ({ url, params }) => url === '/api/messages' && !!params.getAll('types')?.includes(type),
      )
      .flush({ items, resultsCount: items.length, totalCount }, { status, statusText: '-' });
    await fixture.whenStable();
  };
  const text = () => page.querySelector('ion-content')!.textContent!.trim();

  it('is looked for in both inboxes, page by page, and has been read then', async () => {
    await answer('SERVICE', [], 0);
    // One message of two: the inbox is not complete, so the page asks for another one, which the
    // second MARKETING answer serves.
    await answer('MARKETING', [{ id: 9 }], 2);
    // Still searching: neither the message nor a note that it is unknown may show.
    expect(text()).toBe('');
    await answer('MARKETING', [PLAY], 2);
    expect(text()).toBe('Encore');
    // toEqual ignores undefined fields, so an archived field without a value does not matter here.
    expect(server.expectOne('/api/messages/7').request.body).toEqual({ clicked: true });
  });

  it('is missed only once everything is there', async () => {
    await answer('SERVICE', [{ id: 1 }], 1);
    // One inbox is complete without the message, the other has failed. The message might lie in
    // the failed one, so the page offers a retry and does not yet call it unknown.
    await answer('MARKETING', [], 0, 503);
    expect(page.querySelector('nv-failed-note')).not.toBeNull();
    // The retry refreshes both inboxes, so both have to be answered again.
    page.querySelector<HTMLElement>('nv-failed-note ion-button')!.click();
    await answer('MARKETING', [], 0);
    await answer('SERVICE', [{ id: 1 }], 1);
    expect(text()).toContain('messages.unknown.title');
  });

  it.each([
    ['a screen of the app', Deeplink, 'performances/12', 'app /performances/12'],
    ['a whole address of the app', Extlink, `${location.origin}/faq?a=b`, 'app /faq?a=b'],
    ['a page elsewhere', Extlink, 'https://elsewhere.test/a', 'browser https://elsewhere.test/a'],
    ['a page that others could read along', Extlink, 'http://elsewhere.test/', 'told'],
    ['a script', Deeplink, 'javascript:alert(1)', 'told'],
    ['nothing', Close, 'performances/12', undefined],
    ['a code', Promocode, 'GO', undefined],
  ])('has a button for %s', async (_, messageActionType, stringParameter, expected) => {
    // Records the address and keeps the router from really navigating, as no routes are set up.
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigateByUrl').mockResolvedValue(true);
    const messageAction = { messageActionType, stringParameter };
    const buttons = [{ id: 1, label: 'Go', color: 'PRIMARY', buttonStyle: 'SOLID', messageAction }];
    await answer('SERVICE', [{ ...PLAY, buttons }], 1);
    // The button may be absent: Close and Promocode get none, and then nothing may have happened.
    page.querySelector<HTMLElement>('article ion-button')?.click();
    await fixture.whenStable();
    // All three possible outcomes land in one list, so the comparison also catches a second,
    // unwanted one.
    const done = [
      ...navigate.mock.calls.map(([address]) => `app ${address.toString()}`),
      ...links.open.mock.calls.map(([address]) => `browser ${address}`),
      ...overlays.tell.mock.calls.map(() => 'told'),
    ];
    expect(done).toEqual(expected ? [expected] : []);
  });
});

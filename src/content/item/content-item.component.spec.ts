/*
 * Puts a content item into a small page and checks which card it draws, how it is sized, where a
 * tap leads and what the cards say. The variable shown carries the wishes of a test: show fills it
 * and opens an address through the router, which creates AnyPage, and AnyPage passes the values on
 * as inputs. Taps are seen in the router's address, in the recorded calls of the browser plugin or
 * in the tapped mock.
 */
import { provideHttpClient } from '@angular/common/http';
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import edition from '../../assets/config/config.lmapp.json';
import { BROWSER_PLUGIN, WebBrowser } from '../../device/plugins/browser.plugin';
import { AuthActions } from '../../store/actions/auth.actions';
import { ContentItemConfig, SALESCHANNEL_CONFIG } from '../../store/model/config';
import { ContentEntry } from '../../store/model/content-entry';
import { ActionType } from '../../store/model/content.enums';
import { User } from '../../store/model/user';
import { startStore } from '../../testing/start-store';
import { ContentItemComponent } from './content-item.component';

interface Shown {
  item?: object;
  actionType?: string;
  inSlider?: boolean;
  inList?: boolean;
  customRoute?: boolean;
  overrideConfig?: { name: string };
}

/**
 * Has to be set before the page is created: AnyPage reads it in its field initialisers and does
 * not notice a later assignment.
 */
let shown: Shown;
const tapped = vi.fn();

@Component({
  selector: 'nv-any-page',
  template: `
    <nv-content-item
      [item]="item"
      [items]="[item]"
      [actionType]="actionType"
      [inSlider]="shown.inSlider"
      [inList]="shown.inList"
      [customRoute]="shown.customRoute"
      [overrideConfig]="overrideConfig"
      (nvClick)="tapped($event)"
    />
  `,
  imports: [ContentItemComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class AnyPage {
  protected readonly shown = shown;
  protected readonly item = shown.item as ContentEntry;
  protected readonly actionType = shown.actionType as ActionType;
  protected readonly overrideConfig = shown.overrideConfig as ContentItemConfig;
  protected readonly tapped = tapped;
}

/**
 * Without look the record has no appearanceInApp at all, and that absence is what makes the
 * component parse appearanceInAppJson. An empty object would already count as display data. The
 * fields of more are spread last and win.
 */
const item = (look?: object, more: object = {}) => ({
  id: 42,
  uri: '/queryitem/client',
  title: 'Opera',
  ...(look && { appearanceInApp: look }),
  ...more,
});
const info = { id: 12, name: 'The Glass Orchard', timeZoneId: 'Europe/Berlin' };
const evening = { id: '345', date: '2030-05-14T19:30:00+02:00' };
/**
 * Pass null for an event without an evening; undefined would bring the default evening back.
 */
const event = (basicEventInfo: object = {}, selectedPerformance: object | null = evening) => ({
  id: 12,
  basicEventInfo: { ...info, ...basicEventInfo },
  selectedPerformance,
});

describe('a card', () => {
  const browser = new WebBrowser();

  beforeEach(() => {
    tapped.mockReset();
    // One browser object serves all tests, so calls from an earlier test would otherwise still be
    // in the list.
    browser.calls.length = 0;
    vi.spyOn(window, 'open').mockReturnValue(null);
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideIonicAngular({ animated: false }),
        provideRouter([{ path: '**', component: AnyPage }]),
        startStore(),
        provideTranslateService(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal(edition) },
        { provide: BROWSER_PLUGIN, useValue: browser },
      ],
    });
  });

  afterEach(() => vi.restoreAllMocks());

  // Returns the host element of the content item, whose first child element is the card and whose
  // style holds the sizes. The address matters, because taps are expected to lead below the tab in
  // it.
  const show = async (what: Shown, address = '/app/home') => {
    shown = what;
    const harness = await RouterTestingHarness.create(address);
    return harness.routeNativeElement!.querySelector<HTMLElement>('nv-content-item')!;
  };
  const textOf = (element: HTMLElement) => element.textContent!.replace(/\s+/g, ' ').trim();

  // The last two columns are the tag of the card and the size properties on the host. A ratio of 1
  // comes out as 100%, and configured widths and heights gain px. In a grid the width becomes
  // 100%; the configured height stays for a coloured item without pictures and goes once images
  // has an entry.
  it.each<[string, Shown, string, string]>([
    [
      'half a screen high, in a row',
      { item: item({ interstitialType: 'HALF' }), inSlider: true },
      'nv-query-item-half',
      '--height: 184px;',
    ],
    [
      'without display data',
      { item: item(), inSlider: true },
      'nv-query-item-text-outside',
      '--width: 130px; --height: 130px; --ratio: 100%;',
    ],
    [
      'with display data that nobody has read yet',
      { item: item(undefined, { appearanceInAppJson: '{"interstitialType":"TEXT"}' }) },
      'nv-query-item-text',
      '',
    ],
    [
      'in a grid, on a colour',
      { item: item({ interstitialType: 'TEXTOVER', backgroundColor: '#7a1f3d' }), inList: true },
      'nv-query-item-text-over',
      '--width: 100%; --height: 130px;',
    ],
    [
      'in a grid, with a picture',
      {
        item: item({ interstitialType: 'TEXTOVER', backgroundColor: '#7a1f3d' }, { images: ['a'] }),
        inList: true,
      },
      'nv-query-item-text-over',
      '--width: 100%;',
    ],
    [
      'of an event that is loading',
      { actionType: 'EVENTACTION', inSlider: true },
      'nv-event-item-text-outside',
      '--width: 130px; --height: 130px;',
    ],
    [
      'that its place has chosen',
      {
        item: event(),
        actionType: 'EVENTACTION',
        overrideConfig: { name: 'EventItemFullSize' },
      },
      'event-item-full-size',
      '--width: 100%;',
    ],
    ['of a query item among events', { item: item(), actionType: 'EVENTACTION' }, '', ''],
    [
      'that does not exist',
      { item: event(), overrideConfig: { name: 'EventItemTextOver' } },
      '',
      '',
    ],
  ])('%s', async (_, what, card, size) => {
    const element = await show(what);
    // Without a card there is no child element, which the empty string in the table stands for.
    expect(element.firstElementChild?.localName ?? '').toBe(card);
    expect(element.style.cssText).toBe(size);
  });

  // Targets are joined to the tab: the last row starts at /app/home/categories/7 and still arrives
  // at /app/home/events/42, not below the category. The route events gets the item's id added,
  // while performances/5/6 is taken as it is.
  it.each<[string, Shown, string, string?]>([
    [
      'an event',
      { item: event(), actionType: 'EVENTACTION' },
      'performances/12/345?preloaded=true',
    ],
    [
      'an event without an evening',
      { item: event({}, null), actionType: 'EVENTACTION' },
      'performances/12?preloaded=true',
    ],
    ['a category', { item: item(undefined, { appRoute: 'events' }) }, 'events/42'],
    ['an address', { item: item(undefined, { appRoute: 'performances/5/6' }) }, 'performances/5/6'],
    [
      'a category from further inside',
      { item: item(undefined, { appRoute: 'events' }) },
      'events/42',
      '/app/home/categories/7',
    ],
  ])('opens %s under its tab', async (_, what, path, address) => {
    const element = await show(what, address);
    element.querySelector('button')!.click();
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe(`/app/home/${path}`));
  });

  it('hands a tap to a place that wants it', async () => {
    const opera = item(undefined, { appRoute: 'events' });
    (await show({ item: opera, customRoute: true })).querySelector('button')!.click();
    expect(tapped).toHaveBeenCalledExactlyOnceWith(opera);
  });

  // customRoute is set here too, but an outside address goes to the browser plugin and is not
  // handed to the place.
  it('opens an outside address also there', async () => {
    const news = { actionType: 'EXTERNALROUTE', externalRoute: 'https://news.test/' };
    const card = await show({ item: item(undefined, news), customRoute: true });
    card.querySelector('button')!.click();
    expect(browser.calls).toEqual(['https://news.test/']);
    expect(tapped).not.toHaveBeenCalled();
  });

  // The evening starts at 19:30 at +02:00, which is 17:30 UTC and 13:30 in New York, so the
  // display reads 1:30 there. In the other row no date element exists and the time is undefined.
  it.each([
    ['on the clock of its place', { timeZoneId: 'America/New_York' }, '1:30'],
    ['not at all, when the house hides it', { hiddenComponents: ['DATES_CONTAINER'] }, undefined],
  ])('shows the date %s', async (_, hidden, time) => {
    const card = await show({ item: event(hidden), actionType: 'EVENTACTION' });
    const date = card.querySelector('nv-date-display');
    expect(date?.textContent.match(/\d+:\d\d/)?.[0]).toBe(time);
  });

  // Days are counted in the event's own zone, Europe/Berlin. An end at 00:30 at +02:00 on May 15
  // is 22:30 UTC on May 14, yet in Berlin it is the 15th, so the range needs both days.
  it.each([
    ['its only day', '2030-05-14T23:30:00+02:00', 'May 14'],
    // In the time zone of the tests it is still the 14th.
    ['its first and last day', '2030-05-15T00:30:00+02:00', 'May 14 - May 15'],
    ['its first day, while nobody knows the last', undefined, 'May 14'],
  ])('shows of an event %s', async (_, performancesEnd, days) => {
    const card = await show({
      item: event({ performancesStart: '2030-05-14T19:30:00+02:00', performancesEnd }),
      actionType: 'EVENTACTION',
      overrideConfig: { name: 'EventItemHollin' },
    });
    // This card comes through a dynamic import, so it may not be there yet when show returns.
    await vi.waitFor(() => expect(textOf(card.querySelector<HTMLElement>('.dates')!)).toBe(days));
  });

  // A comment tag wins over the seat state: LOW with Premiere shows Premiere alone. The other
  // words are translation keys, since no translations are set for this test.
  it.each([
    ['the comment of the house', 'LOW', 'Premiere', ['Premiere']],
    ['how popular it is', 'LOW', '', ['performance.popular']],
    ['that it is sold out', 'FULL', '', ['performance.sold-out']],
    ['nothing, with seats to spare', 'ENOUGH', '', []],
  ])('says on a picture %s', async (_, seatState, performanceCommentTag, words) => {
    const card = await show({
      item: event({ seatState }, { ...evening, performanceCommentTag }),
      actionType: 'EVENTACTION',
      overrideConfig: { name: 'EventItemFullSize' },
    });
    const notes = [...card.querySelectorAll('.sold-out, .corner ion-chip')];
    expect(notes.map((note) => note.textContent)).toEqual(words);
  });

  // A placeholder without a value leaves nothing behind, neither its own name nor a space before
  // the comma. MX has no translation below, so the greeting goes without a form of address.
  it.each<[string, Partial<User> | undefined, string]>([
    ['nobody', undefined, 'Hello, welcome'],
    [
      'somebody',
      { firstname: 'Ann', lastname: 'Lee', salutation: 'MR' as never },
      'Hello Sir Ann Lee, welcome',
    ],
    [
      'somebody without a form of address',
      { firstname: 'Ann', salutation: 'MX' as never },
      'Hello Ann, welcome',
    ],
    [
      'a name that looks like code',
      { firstname: '<img src=x>', lastname: 'Ke$ha' },
      'Hello <img src=x> Ke$ha, welcome',
    ],
  ])('greets %s', async (_, user, greeting) => {
    TestBed.inject(TranslateService).setTranslation('en', { salutation: { MR: 'Sir' } });
    TestBed.inject(TranslateService).use('en');
    TestBed.inject(Store).dispatch(
      AuthActions.persistLogin({ user: { id: 1, authenticated: !!user, ...user } }),
    );
    const title = 'Hello $salutation $firstName $lastName, welcome $nickname';
    const card = await show({ item: item({ interstitialType: 'SALUTATION' }, { title }) });
    expect(textOf(card)).toBe(greeting);
    // The name has to arrive as text; an img element would mean that it was read as markup.
    expect(card.querySelector('img')).toBeNull();
  });
});

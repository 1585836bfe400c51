/*
 * Checks what the loader draws for a curated group once its real building blocks are replaced by
 * tiny components that print one line of text. A case fills the store with a user and three
 * subscriptions, hands the members over as an ordered map and compares the text in the DOM. The
 * registry of in-app components is one object shared by the whole module, so the test changes it
 * in place and puts it back afterwards.
 */
import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { OrderedMap } from 'immutable';
import { AuthActions } from '../../store/actions/auth.actions';
import { SubscriptionActions } from '../../store/actions/subscription.actions';
import { SALESCHANNEL_CONFIG, SalesChannelConfig } from '../../store/model/config';
import { ActionType, InAppComponentType } from '../../store/model/content.enums';
import { QueryItem } from '../../store/model/query-item';
import { Subscription } from '../../store/model/subscription';
import { User } from '../../store/model/user';
import { editions } from '../../testing/editions';
import { startStore } from '../../testing/start-store';
import { CategoryGroupComponent } from '../group/category-group.component';
import { InAppComponentLoaderComponent } from './in-app-component-loader.component';
import { inAppComponents } from './in-app-components';

/**
 * Takes the place of CategoryGroupComponent in the loader's imports. The semicolon ends each
 * title, so the order of the groups can be read from the text.
 */
@Component({
  selector: 'nv-category-group',
  template: '{{ categoryGroup().title }};',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class Group {
  readonly categoryGroup = input.required<QueryItem>();
}

/**
 * Prints for example "Gold of Anna;", which shows at once which subscription and which user
 * arrived, and how many cards were drawn.
 */
@Component({
  selector: 'nv-card',
  template: '{{ subscription().label }} of {{ user().firstname }};',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class Card {
  readonly subscription = input.required<Subscription>();
  readonly user = input.required<User>();
}

const { SubscriptionVisualisation, FriendList } = InAppComponentType;
const inApp = (id: number, inAppComponentName: InAppComponentType): QueryItem => ({
  id,
  actionType: ActionType.InAppComponent,
  inAppComponentName,
});
/**
 * Its ids decide which cards the other member draws: Student (10) is left out. Gold still comes
 * before Silver, though 30 is named first.
 */
const ordinary: QueryItem = { id: 4, title: 'Premieres', validSubscriptionIds: [30, 20] };

const evenings: QueryItem = {
  id: 5,
  title: 'Evenings',
  queryUri: '/events',
  actionType: ActionType.CalendarListEventAction,
};

/**
 * A shallow copy is enough, as the test replaces or deletes whole entries and doesn't change
 * anything inside them.
 */
const known = { ...inAppComponents };
afterEach(() => Object.assign(inAppComponents, known));

// A row without an edition gets lmapp from the default parameter.
it.each<[string, QueryItem[], SalesChannelConfig?]>([
  ['Tonight;', [inApp(1, SubscriptionVisualisation), { id: 2, title: 'Tonight' }]],
  [
    'Gold of Anna;Silver of Anna;Tonight;Premieres;',
    [inApp(1, SubscriptionVisualisation), { id: 2, title: 'Tonight' }, ordinary],
  ],
  ['Tonight;Premieres;', [inApp(1, FriendList), { id: 2, title: 'Tonight' }, ordinary]],
  // An edition without a card for them has nothing to show.
  ['Premieres;', [evenings, ordinary]],
  ['Evenings;Premieres;', [evenings, ordinary], editions.tarsk],
])('draws "%s"', async (drawn, members, edition = editions.lmapp) => {
  // A name without an entry has to be skipped without disturbing the members after it.
  delete inAppComponents[FriendList];
  inAppComponents[SubscriptionVisualisation] = {
    load: () => Promise.resolve(Card),
    toInputs: ({ user, subscriptions }) =>
      subscriptions.map((subscription) => ({ user, subscription })),
  };
  TestBed.configureTestingModule({
    providers: [startStore(), { provide: SALESCHANNEL_CONFIG, useValue: signal(edition) }],
  }).overrideComponent(InAppComponentLoaderComponent, {
    remove: { imports: [CategoryGroupComponent] },
    add: { imports: [Group] },
  });
  const store = TestBed.inject(Store);
  const user = { id: 7, authenticated: true, firstname: 'Anna' };
  store.dispatch(AuthActions.persistLogin({ user }));
  const subscriptions = [
    { id: 10, label: 'Student' },
    { id: 20, label: 'Gold' },
    { id: 30, label: 'Silver' },
  ];
  store.dispatch(SubscriptionActions.fetchMySuccess({ userId: 7, subscriptions }));
  const fixture = TestBed.createComponent(InAppComponentLoaderComponent);
  // The map keeps the order of insertion, on which the expected text depends.
  const categories = OrderedMap(members.map((item) => [String(item.id), item]));
  fixture.componentRef.setInput('categories', categories);
  // The card's class comes from a promise, so its text can appear a round later than the rest:
  // hence two waits.
  await fixture.whenStable();
  await fixture.whenStable();
  expect((fixture.nativeElement as HTMLElement).textContent?.trim()).toBe(drawn);
});

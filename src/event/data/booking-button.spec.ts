import { Settings } from 'luxon';
import { AdditionalEventInfo, BasicEventInfo } from '../../store/model/event';
import { SeatState } from '../../store/model/event.enums';
import { SubscriptionMembershipState } from '../../store/model/membership.enums';
import { Performance } from '../../store/model/performance';
import { Subscription } from '../../store/model/subscription';
import { BookingButtonSituation, getBookingButtonLabels } from './booking-button';

const { FULL } = SeatState;
/** On the clock of the device, as the labels tell it. */
const inMay = (day: number) => new Date(2031, 4, day, 10).toISOString();
const [YESTERDAY, TODAY, TOMORROW, NEXT_WEEK] = [2, 3, 4, 10].map(inMay);

const friends: Subscription = { id: 1, label: 'Freunde' };
const patrons: Subscription = { id: 2, label: 'Förderer', ctaLabel: 'Förderer werden' };
const held = (
  subscription: Subscription,
  subscriptionState = SubscriptionMembershipState.ACTIVE,
) => ({
  authenticated: true,
  userSubscriptions: [{ ...subscription, subscriptionMembership: { subscriptionState } }],
});
const needs = (...subscriptions: Subscription[]) => ({
  requiredSubscriptionOptionRests: subscriptions.map((subscription) => ({ subscription })),
});
const earlier = {
  presalesStart: NEXT_WEEK,
  specialPresaleStarts: { 1: TOMORROW, 2: YESTERDAY },
  specialPresaleStartSubscriptions: [friends, patrons],
};

function labelsOf(
  performances: Partial<Performance>[],
  info: Partial<BasicEventInfo> = {},
  additionalEventInfo?: AdditionalEventInfo,
  visitor: Partial<BookingButtonSituation> = {},
) {
  return getBookingButtonLabels({
    eventItem: {
      id: 7,
      basicEventInfo: { id: 7, name: 'Faust', eventState: 'ACTIVE', ...info },
      additionalEventInfo,
    },
    performancesOnSelectedDate: performances.map((performance, index) => ({
      id: String(index),
      date: NEXT_WEEK,
      performanceState: 'OK',
      ...performance,
    })),
    ...visitor,
  });
}

describe('booking button', () => {
  const { defaultLocale } = Settings;
  beforeEach(() => {
    vi.useFakeTimers({ now: Date.parse(TODAY) });
    Settings.defaultLocale = 'en-GB';
  });
  afterEach(() => {
    vi.useRealTimers();
    Settings.defaultLocale = defaultLocale;
  });

  const externalLink = 'https://tickets.test';
  it.each<[label: string, disabled: boolean, ...situation: Parameters<typeof labelsOf>]>([
    ['performance.notbookable.external', false, [], {}, { externalLink }],
    ['Zum Festival', false, [{}], {}, { externalLink, externalLinkLabel: 'Zum Festival' }],
    ['button.book', false, [], { eventState: 'PAST' }, {}],
    ['performance.notbookable.eventpast', true, [], { eventState: 'PAST' }],
    ['performance.notbookable.long', true, [{}], { eventState: 'PAST', seatState: FULL }],
    ['performance.notbookable.eventsoldout', false, [{ seatState: FULL }], { seatState: FULL }],
    ['performance.notbookable.performancesoldout', true, [{ seatState: FULL }]],
    ['button.book', false, [{ seatState: FULL }, {}]],
    ['performance.notbookable.long', true, [{ presalesEnd: YESTERDAY }]],
    ['performance.notbookable.long', true, [{ performanceState: 'CANCELLED' }]],
    ['button.book', false, [{ performanceState: 'CANCELLED' }, {}]],
    ['performance.notbookable.presaleInFuture', false, [{ presalesStart: TOMORROW }, {}]],
    ['button.book', false, [{}, { presalesStart: TOMORROW }]],
    ['button.login', false, [needs(friends)]],
    ['button.get-access', false, [needs(friends)], {}, undefined, { authenticated: true }],
    ['Förderer werden', false, [needs(patrons)], {}, undefined, held(friends)],
    ['button.get-access', false, [needs(patrons, friends)], {}, undefined, { authenticated: true }],
    ['button.book', false, [needs(patrons, friends)], {}, undefined, held(friends)],
    [
      'button.get-access',
      false,
      [needs(friends)],
      {},
      undefined,
      held(friends, SubscriptionMembershipState.PENDING),
    ],
  ])('says "%s" (disabled: %s)', (primaryLabel, disabled, ...situation) => {
    expect(labelsOf(...situation)).toMatchObject({ primaryLabel, disabled });
  });

  it.each([
    ['a guest the earliest date', {}, '02/05, 10:00'],
    ['a member the date of their own membership', held(friends), '04/05, 10:00'],
  ])('tells %s of an early presale', (_, visitor, date) => {
    const labels = labelsOf([earlier], {}, undefined, visitor);
    expect(labels).toMatchObject({
      primaryLabel: 'performance.bookable.specialpresale-started',
      primaryLabelTranslateParams: { date },
      secondaryLabelTranslateParams: { date: '10 May, 10:00' },
    });
    const { primaryLabel } = labelsOf([{ ...earlier, specialPresaleStarts: { 1: TOMORROW } }]);
    expect(primaryLabel).toBe('performance.bookable.specialpresale');
  });
});

import { AdditionalEventInfo, BasicEventInfo, EventItem } from '../../src/store/model/event';
import { Performance } from '../../src/store/model/performance';
import { Subscription } from '../../src/store/model/subscription';
import { pictureOf } from '../pictures/pictures';
import { minutesFromNow, toDate } from './calendar';
import { memberships } from './memberships';
import { offersWith, toPackage } from './packages';
import { Language } from './programme';
import { toHtml } from './wording';

interface BookingState {
  /** Opens at /performances/<event>, or with one of its dates at /performances/<event>/<performance>. */
  event: number;
  performance?: string;
  /** What makes it different from every other evening. */
  info?: Partial<BasicEventInfo>;
  more?: Partial<AdditionalEventInfo>;
  /** Of all its performances. */
  dates?: Partial<Performance>;
}

/**
 * An event for each state of the booking button and each question that follows. Log in as
 * exist@demo.test to be no member of anything, as member@demo.test to be a friend of the house.
 */
export function bookingStates(language: Language) {
  const [friends, firstNights, young] = memberships[language];
  const needs = (...subscriptions: Subscription[]) => ({
    requiredSubscriptionOptionRests: subscriptions.map((subscription) => ({ subscription })),
  });
  const earlier = (friendsStart: string, firstNightsStart: string) => ({
    presalesStart: toDate(12, '10:00'),
    specialPresaleStarts: { [friends.id]: friendsStart, [firstNights.id]: firstNightsStart },
    specialPresaleStartSubscriptions: [firstNights, friends],
  });

  return {
    bookable: { event: 301 },
    withoutSeatplan: { event: 401 },

    soldOut: { event: 103 },
    soldOutThatDay: { event: 301, performance: '30103' },
    saleEnded: { event: 1003, dates: { presalesEnd: toDate(-1, '12:00') } },
    cancelled: { event: 605, dates: { performanceState: 'CANCELLED' } },
    closed: { event: 603, info: { eventState: 'PAST' } },
    over: { event: 1002, dates: { date: toDate(-1, '19:30') } },

    onSaleLater: { event: 105 },
    onSaleSoon: { event: 306, dates: { presalesStart: minutesFromNow(20) } },
    onSaleForMembers: { event: 204, dates: earlier(toDate(-1, '10:00'), toDate(-3, '10:00')) },
    onSaleForMembersLater: { event: 104, dates: earlier(toDate(5, '10:00'), toDate(3, '10:00')) },

    forFriends: { event: 504, dates: needs({ ...friends, ctaLabel: LABELS[language].join }) },
    forFirstNights: { event: 304, dates: needs(firstNights) },
    forMembers: { event: 606, dates: needs(young, friends) },

    soldElsewhere: {
      event: 1105,
      more: { purchasable: false, externalLink: 'https://www.lumetra.example/faxgeraet' },
    },
    soldElsewhereWithLabel: {
      event: 706,
      more: {
        purchasable: false,
        externalLink: 'https://www.lumetra.example/festival',
        externalLinkLabel: LABELS[language].festival,
      },
    },
    onlyInPackage: { event: 1004, dates: { packageOnlySale: true } },
    alsoInPackage: { event: 903 },
    alsoInCombination: { event: 804, more: { purchasableEvents: [COMBINATION[language]] } },
    onlyInCombination: {
      event: 803,
      more: { purchasable: false, purchasableEvents: [COMBINATION[language]] },
    },

    withPromotionAlert: {
      event: 702,
      dates: {
        promotionAlerts: [
          { tagLabel: 'U30', promotionLabel: 'U30', requiredSubscriptionIds: [friends.id] },
        ],
      },
    },
    withTechnicalTrouble: { event: 1104, info: { partnerId: 99 } },
  } satisfies Record<string, BookingState>;
}

/** The event as its state in the table wants it. */
export function withBookingState(event: EventItem, language: Language): EventItem {
  const states: BookingState[] = Object.values(bookingStates(language));
  const state = states.find((other) => other.event === event.id && !other.performance);
  return {
    ...event,
    basicEventInfo: { ...event.basicEventInfo, ...state?.info },
    additionalEventInfo: { ...event.additionalEventInfo, ...state?.more },
    relevantPerformances: event.relevantPerformances!.map((performance) => ({
      ...performance,
      ...state?.dates,
    })),
    packages: offersWith(event.id).map((offer) => toPackage(offer, language)),
  };
}

const LABELS = {
  de: { join: 'Werde Freund des Hauses', festival: 'Zum Festival' },
  en: { join: 'Become a friend of the house', festival: 'To the festival' },
};

const COMBINATION = {
  de: {
    id: 801,
    name: 'Papierschiffe mit Kakao',
    image: pictureOf('family', 801),
    shortDescription: toHtml('Zwei Stücke an einem Nachmittag, dazwischen Kakao für alle.'),
  },
  en: {
    id: 801,
    name: 'Paper Ships with Cocoa',
    image: pictureOf('family', 801),
    shortDescription: toHtml('Two plays in one afternoon, with cocoa for everyone in between.'),
  },
};

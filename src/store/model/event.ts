import {
  EEventProgramType,
  EPerformanceComponents,
  PerformanceAlertType,
  PlaylistType,
  SeatState,
} from './event.enums';
import { BrightcoveParameters, Image, Video } from './image';
import { Id, toKey } from './key';
import { Performance } from './performance';
import { PerformancePromotion } from './promotion';
import { Subscription } from './subscription';
import { CategoryTag, PromotionTag } from './tag';

/** A production with its performances. Lists send the first parts, the event page asks for all. */
export interface EventItem {
  id: number;
  basicEventInfo: BasicEventInfo;
  additionalEventInfo?: AdditionalEventInfo;
  eventDetails?: EventDetails;
  selectedPerformance?: Performance;
  relevantPerformances?: Performance[];
  packages?: EventPackage[];
  performancePromotion?: PerformancePromotion;
  favorised?: boolean;
  morePerformancesAvailable?: boolean;
  /** Set by the screens of a package. */
  morePerformancesAvailableRemapped?: boolean;
  /** It is part of the package already. */
  alreadyChosen?: boolean;
}

export interface BasicEventInfo {
  id: number;
  name: string;
  subtitle?: string;
  /** Its name in the addresses of a website. */
  slug?: string;
  /** How its house calls it. */
  externalId?: string;
  hostId?: number;
  hostName?: string;
  cityName?: string;
  regionName?: string;
  timeZoneId?: string;
  /** "ACTIVE" or "PAST". */
  eventState?: string;
  seatState?: SeatState;
  type?: string;
  largeFull?: Image;
  full?: Image;
  thumbnail?: Image;
  /** Running time, as HTML. */
  duration?: string;
  age?: string;
  performancesStart?: string;
  performancesEnd?: string;
  promotionTags?: PromotionTag[];
  hiddenComponents?: EPerformanceComponents[];
  partnerId?: number;
  partnerName?: string;
  partnerEmail?: string;
  partnerPhone?: string;
  maxTicketsPerOrder?: number;
}

export interface AdditionalEventInfo {
  purchasable?: boolean;
  purchasableEvents?: PurchasableEvent[];
  linkedEvents?: LinkedEvent[];
  externalLink?: string;
  externalLinkLabel?: string;
  tags?: CategoryTag[];
  avgRating?: number;
  playlistType?: PlaylistType;
  playlistUrl?: string;
  playlistExternalId?: string;
  playlistTitle?: string;
  playlistDescription?: string;
  program?: { type: EEventProgramType; src: string };
  soldTicketsCount?: number;
  soldFriendsTicketsCount?: number;
  userFavouritesCount?: number;
  friendsFavouritesCount?: number;
  partnerInformation?: PartnerInformation;
  /** Who buys it becomes a member. */
  addSubscriptionAction?: { subscription?: Subscription };
}

/** Who sells the tickets, and on which terms. */
export interface PartnerInformation {
  id: number;
  name?: string;
  /** German articles before the name, after "an" and after "von". */
  article?: string;
  articleForConfirmation?: string;
  salesAddress?: string;
  salesEmailAddress?: string;
  salesPhoneNumber?: string;
  maxTicketsPerOrder?: number;
  /** Visitors must accept the terms of entry first. */
  consentRequired?: boolean;
  /** As HTML. */
  entryRegulationsText?: string;
  entryRegulationsLink?: string;
  brightcoveParameters?: BrightcoveParameters;
}

/** Another event that the house thinks of beside this one. */
export interface LinkedEvent {
  id: number;
  name: string;
  image?: Image;
}

/** An event that is sold in combination with another. */
export interface PurchasableEvent {
  id: number;
  name: string;
  image?: Image;
  shortDescription?: string;
}

export interface EventDetails {
  images?: Image[];
  videos?: Video[];
  persons?: CastMember[];
  address?: string;
  mapScreenshot?: Image;
  description?: string;
  shortDescription?: string;
  concertProgram?: string;
  pressReview?: string;
  pressQuote?: string;
  pressSource?: string;
  timelineData?: TimelineEntry[];
}

export interface CastMember {
  id: number;
  name: string;
  position?: string;
  highlighted?: boolean;
  liked?: boolean;
}

export interface TimelineEntry {
  id: number;
  name: string;
  duration?: string;
  orderNumber: number;
}

/** A package as an event lists it. */
export interface EventPackage {
  id: number;
  title?: string;
  subtitle?: string;
  images?: Image[];
  presalesStart?: string;
  showPopup?: boolean;
  priceRuleGroups?: PackagePriceRuleGroup[];
}

export interface PackagePriceRuleGroup {
  id: number;
  groupName?: string;
  isPriceRuleGroupAvailable?: boolean;
  minSalesPriceBrutto?: number;
  currency?: string;
}

const priceOf = ({ minSalesPriceBrutto = Infinity }: PackagePriceRuleGroup) => minSalesPriceBrutto;

/** Of equal prices the last one counts. */
export const findCheapestGroup = ({
  priceRuleGroups = [],
}: Pick<EventPackage, 'priceRuleGroups'>): PackagePriceRuleGroup | undefined =>
  priceRuleGroups.reduce<PackagePriceRuleGroup | undefined>(
    (cheapest, group) => (cheapest && priceOf(cheapest) < priceOf(group) ? cheapest : group),
    undefined,
  );

export interface PerformanceAlert {
  alertType: PerformanceAlertType;
  /** Covers every future performance of the event. */
  anyPerformance: boolean;
  performanceIds?: number[];
  promotionTagLabel: string;
  salesChannelKey?: string;
  eventId?: Id;
}

export interface PerformanceAlertCustomerEntry {
  event: EventItem;
  favourite: boolean;
  performanceAlerts: PerformanceAlert[];
}

export interface Rating {
  id: number;
  userId?: number;
  /** How other visitors know the author. */
  user?: string;
  firstName?: string;
  rating: number;
  title?: string;
  comment?: string;
  ratingDate: string;
  eventId?: number;
}

/** What a visitor sends. With an id it changes what they have said before. */
export interface RatingBody {
  id?: number;
  rating: number;
  comment: string;
  eventId: number;
  locale: string;
}

export interface RatingResponse {
  ratings?: Rating[];
  addingAllowed: boolean;
}

/** An evening without a date can be neither shown nor chosen. */
export const withDatedEvenings = (event: EventItem): EventItem => ({
  ...event,
  ...(event.relevantPerformances && {
    relevantPerformances: event.relevantPerformances.filter(({ date }) => date),
  }),
});

/**
 * All that is known of an event's evenings, in the order of their dates, which days are grouped by.
 * News of an evening lie over what we had: a list sends less of it than the event's own page.
 */
export function mergeRelevantPerformances(
  stored: readonly Performance[],
  received: readonly Performance[],
): Performance[] {
  const known = new Map(stored.map((performance) => [toKey(performance.id), performance]));
  for (const performance of received) {
    const key = toKey(performance.id);
    known.set(key, { ...known.get(key), ...performance });
  }
  return [...known.values()].sort((a, b) => Date.parse(a.date) - Date.parse(b.date));
}

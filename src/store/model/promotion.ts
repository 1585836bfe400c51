import { Record as ValueRecord } from 'immutable';
import { Id } from './key';
import { QueryItem } from './query-item';
import { PromotionPosition } from './seat.enums';

export interface Promotion extends PromotionLink {
  id: number;
  promotionLabel: string;
  promotionDescription?: string;
  promotionPosition?: PromotionPosition;
  tagLabel?: string;
  /** Each ticket needs a person it is assigned to. */
  checksAssignedUser?: boolean;
  subscriptionIds?: Id[];
  quotaIds?: Id[];
  highlightSeats?: boolean;
  highlightOnCalendar?: boolean;
  highlightColor?: string;
  priority?: number;
  /** Where an edition says more about it, by the edition's key. */
  allQueryItemLinks?: Record<string, PromotionLink>;
}

/** What says more about a promotion. */
export interface PromotionLink {
  queryItem?: QueryItem;
  /** The words of the button that leads there. */
  queryItemRedirection?: string;
}

/** An alert for a promotion that a visitor can subscribe to. */
export interface PromotionAlert {
  tagLabel?: string;
  promotionLabel?: string;
  requiredSubscriptionIds?: Id[];
}

export interface PromotionRelationFields {
  /** The performance, as text. */
  a: string | null;
  /** The promotion. */
  b: Id | null;
  /** An event, a ticket category or a quota: each kind has its own set. */
  c: Id | null;
}

const relation = (name: string) =>
  ValueRecord<PromotionRelationFields>({ a: null, b: null, c: null }, name);

/** Compared by value, so that a set holds each relation once. */
export const PerformancePromotionEvent = relation('PerformancePromotionEvent');
export const PerformancePromotionTicketCategory = relation('PerformancePromotionTicketCategory');
export const PerformancePromotionQuota = relation('PerformancePromotionQuota');
export type PromotionRelation = ReturnType<typeof PerformancePromotionEvent>;

/** The promotions of performances, as the server sends them. */
export interface PerformancePromotion {
  promotions?: Record<string, Promotion>;
  performancePromotionEvent?: Partial<PromotionRelationFields>[];
  performancePromotionTicketCategory?: Partial<PromotionRelationFields>[];
  performancePromotionQuota?: Partial<PromotionRelationFields>[];
}

import { ActionCreator } from '@ngrx/store';
import { EventItem } from '../../store/model/event';
import { Id } from '../../store/model/key';
import { Package } from '../../store/model/package';
import { SearchResult } from '../../store/model/query-item';
import { Region } from '../../store/model/region';
import { Properties } from './records';

type Sent = [name: string, properties?: Properties];

/** What each of the services hears: the marketing service, the link service, the social network. */
export interface Tracked {
  marketing?: Sent;
  links?: Sent;
  appEvents?: [...Sent, valueToSum?: number];
}

/** What the store knows at the moment of the action. */
export interface Known {
  event(eventId?: Id): EventItem | undefined;
  fetchEvent(eventId: Id): Promise<EventItem>;
  package(packageId: Id): Package | undefined;
  region(): Region | undefined;
  search(): { searchTerm?: string; results: SearchResult[] };
  describe(error: unknown): string;
}

type Answer = Tracked | undefined;

export interface TrackedEvent {
  actions: ActionCreator[];
  track(action: never, known: Known): Answer | Promise<Answer>;
}

/** A row of the table: which action, and what is told of it. Undefined tells nothing. */
export const on = <Creator extends ActionCreator>(
  action: Creator | Creator[],
  track: (action: ReturnType<Creator>, known: Known) => Answer | Promise<Answer>,
): TrackedEvent => ({ actions: [action].flat() as ActionCreator[], track });

/** Marketing and link service hear the same. */
export const both = (...sent: Sent): Tracked => ({ marketing: sent, links: sent });

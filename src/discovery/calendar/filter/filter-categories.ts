import { EventFilter } from '../../../store/model/event-query';
import { FilterCategory } from '../../../store/model/event.enums';
import { HostItem } from '../../../store/model/host';
import { Id } from '../../../store/model/key';

export interface FilterResetOptions {
  reset?: boolean;
  /** The one category that goes back to its beginning; without it all do. */
  backendFilterAttribute?: FilterAttribute;
}

/** What a filter sheet closes with: a choice, or nothing when it was only closed. */
export interface SetFiltersEvent {
  filter?: Partial<EventFilter>;
  filterResetOptions?: FilterResetOptions;
}

/** The events of one name. */
export interface EventNameEntry {
  eventIds: Id[];
  localizedEventName?: string;
}

export type FilterAttribute = 'hostIds' | 'promotionTagLabels' | 'eventIds';
export type FilterId = Id | Id[];

export interface FilterOption {
  id: FilterId;
  value: string;
}

/** One thing to filter by, with what there is to choose from. */
export interface FilterCategoryEntity {
  category: FilterCategory;
  backendFilterAttribute: FilterAttribute;
  /** Without a choice nothing is ticked. Elsewhere everything is: no choice stands for all. */
  inverted: boolean;
  loaded: boolean;
  fetching: boolean;
  options: FilterOption[];
}

const entity = (
  category: FilterCategory,
  backendFilterAttribute: FilterAttribute,
  inverted = false,
): FilterCategoryEntity => ({
  category,
  backendFilterAttribute,
  inverted,
  loaded: false,
  fetching: false,
  options: [],
});

/** In the order in which a sheet shows them. */
export const filterCategoryDefaults: readonly FilterCategoryEntity[] = [
  entity(FilterCategory.EventName, 'eventIds'),
  entity(FilterCategory.Host, 'hostIds'),
  entity(FilterCategory.Promotion, 'promotionTagLabels', true),
];

/** By their names, as a reader of the visitor's language looks for them. */
const sort = (options: FilterOption[]): FilterOption[] =>
  options
    .map(({ id, value }) => ({ id, value: value.trim() }))
    .filter(({ value }) => value)
    .sort((a, b) => a.value.localeCompare(b.value));

export const toHostOptions = (hosts: readonly HostItem[]): FilterOption[] =>
  sort(hosts.map(({ id, hostBasicInfo }) => ({ id, value: hostBasicInfo?.name ?? '' })));

export const toPromotionOptions = (tags: readonly { tagLabel?: string }[]): FilterOption[] =>
  sort(
    [...new Set(tags.flatMap(({ tagLabel }) => tagLabel ?? []))].map((id) => ({ id, value: id })),
  );

export const toNameOptions = (names: readonly EventNameEntry[]): FilterOption[] =>
  sort(
    names.map(({ eventIds, localizedEventName }) => ({
      id: eventIds,
      value: localizedEventName ?? '',
    })),
  );

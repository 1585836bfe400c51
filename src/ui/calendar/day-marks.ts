import { isFaint } from '../../store/format/colour';
import { AppConfig } from '../../store/model/config';
import { EventItem } from '../../store/model/event';
import { Promotion } from '../../store/model/promotion';

/** One thing that takes place on a day. */
export interface DayEntry {
  eventItem?: EventItem;
  preOrderAvailableForCustomer?: boolean;
  activePreOrder?: unknown;
}

export interface DayMarks {
  /** One dot each; "undefined" is the edition's own colour. */
  dots: (string | undefined)[];
  hasLottery: boolean;
  promotions: Promotion[];
}

type Highlights = NonNullable<NonNullable<AppConfig['components']>['calendar']>;

const MAX_LABELS = 3;

const promotionsOf = (entries: readonly DayEntry[]): Promotion[] =>
  entries.flatMap(({ eventItem }) =>
    (eventItem?.selectedPerformance?.promotions ?? []).filter(
      ({ highlightOnCalendar }) => highlightOnCalendar,
    ),
  );

const unique = (colours: (string | undefined)[]): string[] => [
  ...new Set(colours.flatMap((colour) => (colour && !isFaint(colour) ? colour : []))),
];

function findDots(entries: readonly DayEntry[], promotions: Promotion[]): DayMarks['dots'] {
  const promoted = unique(promotions.map(({ highlightColor }) => highlightColor));
  if (promoted.length) return promoted;
  const tagged = unique(
    entries.map(({ eventItem }) => eventItem?.additionalEventInfo?.tags?.[0]?.color),
  );
  return tagged.length ? tagged : [undefined];
}

/** What a day of the calendar tells about its evenings, as far as the edition wants it told. */
export function marksOf(
  entries: readonly DayEntry[] = [],
  { highlightLottery, highlightPromotions }: Highlights = {},
): DayMarks | undefined {
  if (!entries.length) return undefined;
  const promotions = highlightPromotions ? promotionsOf(entries) : [];
  const labels = new Map<string, Promotion>();
  if (highlightPromotions !== 'dot') {
    for (const promotion of [...promotions].sort((a, b) => (a.priority ?? 0) - (b.priority ?? 0))) {
      const { tagLabel } = promotion;
      if (tagLabel && !labels.has(tagLabel)) labels.set(tagLabel, promotion);
    }
  }
  return {
    dots: findDots(entries, highlightPromotions === 'tagLabel' ? [] : promotions),
    hasLottery:
      !!highlightLottery &&
      entries.some((entry) => entry.preOrderAvailableForCustomer || entry.activePreOrder),
    promotions: [...labels.values()].slice(0, MAX_LABELS),
  };
}

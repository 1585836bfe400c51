import { EventItem } from '../../store/model/event';
import { EPerformanceComponents } from '../../store/model/event.enums';
import { Performance } from '../../store/model/performance';

const { IMAGES, OVERVIEW, PACKAGES, DATES_CONTAINER, PRICELIST, CAST } = EPerformanceComponents;
const { SHARE, PRESSREVIEW, PLAYLIST, RATING, LINKED_EVENTS, MAP } = EPerformanceComponents;

/** From top to bottom. */
const ORDER = [
  IMAGES,
  OVERVIEW,
  PACKAGES,
  DATES_CONTAINER,
  PRICELIST,
  CAST,
  SHARE,
  PRESSREVIEW,
  PLAYLIST,
  RATING,
  LINKED_EVENTS,
  MAP,
];

/** What an event has to show in this order, without what its house keeps to itself. */
export function getShownRows(
  event: EventItem,
  performance?: Performance,
): Set<EPerformanceComponents> {
  const { basicEventInfo, additionalEventInfo, eventDetails, packages } = event;
  const hasDates = !!event.relevantPerformances?.length;
  const rows = new Set([OVERVIEW, RATING, MAP]);
  // Without a list there is the event's own picture; an empty one means that it has none.
  const { images, videos } = eventDetails ?? {};
  if (!images || images.length || videos?.length) rows.add(IMAGES);
  if (packages?.length) rows.add(PACKAGES);
  if (hasDates) rows.add(DATES_CONTAINER).add(SHARE);
  if (hasDates && performance && !performance.packageOnlySale) rows.add(PRICELIST);
  if (eventDetails?.persons?.length) rows.add(CAST);
  if (eventDetails?.description) rows.add(PRESSREVIEW);
  if (additionalEventInfo?.playlistExternalId) rows.add(PLAYLIST);
  if (additionalEventInfo?.linkedEvents?.length) rows.add(LINKED_EVENTS);
  basicEventInfo.hiddenComponents?.forEach((row) => rows.delete(row));
  return new Set(ORDER.filter((row) => rows.has(row)));
}

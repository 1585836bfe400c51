import { toKey } from '../../../store/model/key';
import { Package, PackageItemReservation } from '../../../store/model/package';
import { PackageItemReservationStatus } from '../../../store/model/package.enums';
import { SeatReservation } from '../../../store/model/reservation';
import { SlotStatus } from '../../slot/slot';

const {
  CONNECTIONPROBLEM,
  DEFAULT,
  NOTENOUGHSEATS,
  NO_SEATS_SELECTED,
  PERFORMANCENOTBOOKABLE,
  RESERVED_EXTERNAL,
  RESERVED_LM,
  SEATS_NOT_AVAILABLE,
} = PackageItemReservationStatus;

/** How often in a row the server is asked for the same seats. */
const MAX_TRIES = 4;

export interface SeatVerdict {
  /** By slot. */
  statuses: Record<string, SlotStatus>;
  /** The server has to look for seats, or for those that it holds once more. */
  needsSeats: boolean;
}

/** How far the seats of each slot are. One that failed holds up the search for all. */
export function judgeSeats(
  selectedItems: readonly PackageItemReservation[],
  { useBestSeatReservation }: Pick<Package, 'useBestSeatReservation'>,
  tries: number,
): SeatVerdict {
  const isOver = tries >= MAX_TRIES;
  const judged = selectedItems.map((item) => {
    const { status, seatsWithPrices } = item;
    const hasFailed =
      isOver || [CONNECTIONPROBLEM, NOTENOUGHSEATS, PERFORMANCENOTBOOKABLE].includes(status);
    const isReserving = !isOver && status === RESERVED_LM && !!seatsWithPrices;
    const isGenerating =
      !hasFailed &&
      !isReserving &&
      ![NO_SEATS_SELECTED, SEATS_NOT_AVAILABLE].includes(status) &&
      !seatsWithPrices?.length &&
      !!useBestSeatReservation;
    // Nobody but the server can choose seats here, and it found none.
    const foundNone =
      isOver && status === DEFAULT && !seatsWithPrices?.length && useBestSeatReservation;
    return {
      key: toKey(item.packageItem.id),
      hasFailed,
      status: { isGenerating, isReserving, status: foundNone ? NOTENOUGHSEATS : status },
    };
  });
  const isHeldUp = judged.some(({ hasFailed }) => hasFailed);
  return {
    statuses: Object.fromEntries(
      judged.map(({ key, status }) => [key, isHeldUp ? holdUp(status) : status]),
    ),
    needsSeats: !isHeldUp && judged.some(({ status }) => isPending(status)),
  };
}

const isPending = ({ isGenerating, isReserving }: SlotStatus): boolean =>
  isGenerating || isReserving;

const holdUp = (status: SlotStatus): SlotStatus => ({
  ...status,
  isGenerating: false,
  isReserving: false,
  isWaiting: isPending(status),
});

/** Whether the picked seats are those that the slot holds already. */
export function isUnchanged(
  selectedItem: PackageItemReservation | undefined,
  picked: readonly SeatReservation[],
): boolean {
  // What went wrong is sent again.
  if (selectedItem?.status !== RESERVED_EXTERNAL) return false;
  const { performance, freeSeating, seatsWithPrices } = selectedItem;
  const isByCategory = freeSeating && !performance?.selectedPerformance?.seatPlanActive;
  const held = (seatsWithPrices ?? []).map(({ seat }) =>
    isByCategory ? seat.ticketCategoryId : seat.id,
  );
  const wanted = picked.map(({ ticketCategoryId, externalId }) =>
    isByCategory ? ticketCategoryId : externalId,
  );
  return held.map(String).sort().join() === wanted.map(String).sort().join();
}

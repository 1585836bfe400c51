import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { Id } from '../../store/model/key';
import { PerformanceReservation, ReservationAlternative } from '../../store/model/reservation';
import { PromotionErrorCode, ReservationError } from '../../store/model/seat.enums';
import { PromotionSelectors } from '../../store/selectors/promotion.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { updatePromotions } from '../promotions/promotion-updates';
import { SelectionMessages } from './selection-messages';

/** An answer, and what was asked for: nothing but the reservation, its price, or to hold its seats. */
export interface ReservationAnswer {
  performanceId: Id;
  performanceReservation: PerformanceReservation;
  checkForAlternatives: boolean;
  request?: 'simulate' | 'reserve';
  /** The selection was already one to fall back to. */
  isFallback?: boolean;
}

const REFUSALS = [
  ReservationError.NOTENOUGHSEATS,
  ReservationError.PERFORMANCENOTBOOKABLE,
  ReservationError.CONNECTIONPROBLEM,
];

/** Why no seat is held at all. */
export const findRefusal = ({ errors }: ReservationAlternative): ReservationError | undefined =>
  REFUSALS.find((refusal) => refusal === errors?.[0]);

export const hasFailReasons = (alternative: ReservationAlternative): boolean =>
  [alternative, ...alternative.seatReservations].some(
    ({ applicabilityFailReasons }) => !!applicabilityFailReasons?.length,
  );

/** Decides what follows from an answer: another request, or that the selection stands. */
@Injectable({ providedIn: 'root' })
export class FollowUpRequests {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly notices = inject(SelectionMessages);

  checkForAlternatives(answer: ReservationAnswer): Action[] {
    const { performanceId, performanceReservation } = answer;
    this.checkForPromotionDeactivated(performanceReservation);
    const select = PromotionSelectors.selectPromotionsForPerformance(performanceId);
    const promotions = readNow(this.store, select);
    return [...updatePromotions(performanceReservation, promotions), ...this.goOn(answer)];
  }

  private goOn(answer: ReservationAnswer): Action[] {
    const { performanceId, performanceReservation, request, isFallback } = answer;
    const { selected, previous, alternatives } = performanceReservation;
    if (!selected || findRefusal(selected)) return [];

    const { applicabilityFailReasons = [] } = selected;
    const hasFailed = hasFailReasons(selected);
    const lacksCode = applicabilityFailReasons.includes(PromotionErrorCode.EMPTY_PROMOTION_CODE);
    // What was good before may have ended since: asking for it again and again would never end.
    if (hasFailed && isFallback)
      return [PerformanceReservationActions.clearPreviousReservation({ performanceId })];
    if (lacksCode) return askAgain(answer, selected, true);
    if (hasFailed && previous) return askAgain(answer, previous, true);

    const [offer] = alternatives;
    if (answer.checkForAlternatives && offer && isPlain(selected)) {
      if (request) this.notices.showPromotionActivated();
      return askAgain(answer, offer, false);
    }
    return hasFailed
      ? []
      : [
          PerformanceReservationActions.setPreviousReservation({
            performanceId,
            performanceReservation: selected,
          }),
        ];
  }

  private checkForPromotionDeactivated({ selected, previous }: PerformanceReservation): void {
    if (!selected) return;
    // A discount that the visitor chose is theirs to change.
    const seat = selected.seatReservations.find(
      ({ applicabilityFailReasons, priceRuleGroupId, defaultPriceRuleGroupId }) =>
        !!applicabilityFailReasons?.length && priceRuleGroupId === defaultPriceRuleGroupId,
    );
    if (seat) {
      const { applicabilityFailReasons, promotionLabel } = seat;
      this.notices.showPromotionDeactivated(applicabilityFailReasons?.[0], promotionLabel);
    }
    if (!selected.promotionId && previous?.promotionId) {
      const [reason] = selected.applicabilityFailReasons ?? [];
      this.notices.showPromotionDeactivated(reason, previous.promotionLabel);
    }
  }
}

/** Nobody has chosen a discount or a promotion yet. */
const isPlain = ({ promotionId, seatReservations }: ReservationAlternative): boolean =>
  !promotionId &&
  seatReservations.every(
    ({ priceRuleGroupId, defaultPriceRuleGroupId }) => priceRuleGroupId === defaultPriceRuleGroupId,
  );

function askAgain(
  { performanceId, request }: ReservationAnswer,
  performanceReservation: ReservationAlternative,
  isFallback: boolean,
): Action[] {
  const selection = {
    performanceId,
    performanceReservation,
    // An offer has been looked at already.
    checkForAlternatives: isFallback,
    uuid: crypto.randomUUID(),
    isFallback,
  };
  switch (request) {
    case 'simulate':
      return [PerformanceReservationActions.simulatePrice(selection)];
    case 'reserve':
      return [
        PerformanceReservationActions.reserve({
          ...selection,
          isBookable: false,
          redirectUrl: null,
        }),
      ];
    default:
      return [];
  }
}

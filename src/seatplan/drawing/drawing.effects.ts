/*
 * Turns seat plan actions into changes of the SVG picture, reading what it needs from the store at
 * that moment. Setting up comes first: it prepares the zoom, draws seats or sectors, and emits a
 * further action that leads to the dimming effect in the same class. Taps on seats travel the
 * other way, as actions dispatched to the store. The class keeps no state of its own; whether a
 * sector has been drawn is told by its group in the picture.
 */
import { inject, Injectable } from '@angular/core';
import { createEffect, ofType } from '@ngrx/effects';
import { Action } from '@ngrx/store';
import { map, mergeMap, tap } from 'rxjs';
import { findHighlighted, isForQuota } from '../../reservation/promotions/highlighted-promotion';
import { PackageReservationActions } from '../../store/actions/package-reservation.actions';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { QuotaActions } from '../../store/actions/quota.actions';
import { SeatplanActions } from '../../store/actions/seatplan.actions';
import { ToastActions } from '../../store/actions/toast.actions';
import { SeatplanType } from '../../store/model/event.enums';
import { Id, isSameId } from '../../store/model/key';
import { SeatplanLevelOptions } from '../../store/model/seatplan';
import { CartSelectors } from '../../store/selectors/cart.selectors';
import { PerformanceReservationSelectors } from '../../store/selectors/performance-reservation.selectors';
import { PerformanceSelectors } from '../../store/selectors/performance.selectors';
import { PromotionSelectors } from '../../store/selectors/promotion.selectors';
import { SeatplanSelectors } from '../../store/selectors/seatplan.selectors';
import { readNow } from '../../store/state/access';
import { WhileSeatplanIsOpen } from '../data/while-open';
import { createFigure, findFigure, findZoomLayer } from './picture';
import { toSeatTap } from './seat-tap';
import { PlanQuery, SectorService } from './sector.service';
import { SeatTap, SvgHelperService } from './svg-helper.service';
import { ZoomService } from './zoom.service';

/** Keeps the picture the same as the store: its seats, the visitor's marks, what is dimmed. */
@Injectable()
export class DrawingEffects extends WhileSeatplanIsOpen {
  private readonly svgHelper = inject(SvgHelperService);
  private readonly sectorService = inject(SectorService);
  private readonly zoomService = inject(ZoomService);

  /**
   * Runs synchronously for each setupSVG and emits two actions in a fixed order. The filter comes
   * after the drawing, so it meets the seats that have just been put into the picture.
   */
  readonly setupSVG$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SeatplanActions.setupSVG),
      mergeMap(({ eventId, performanceId, packageId, packageItemId, levelId }): Action[] => {
        // The same query goes into sector loading and into each seat tap, so both name the
        // performance or package this picture was set up for.
        const query = { performanceId, packageId, packageItemId };
        const seatplanLevelOptions = this.prepareZoom(query, levelId);
        this.zoomService.attachZoomRef(seatplanLevelOptions);
        // A complex plan starts from its sectors, whose seats are loaded on a tap. In the other
        // kinds, the seats of the level are drawn straight into the zoom layer.
        if (readNow(this.store, SeatplanSelectors.selectSeatPlanType) === SeatplanType.COMPLEX) {
          this.sectorService.addSectorClickListener((sectorId, event) => {
            // Loading begins before the zoom, and neither waits for the other. The loader takes a
            // numeric id, while zoomToSector gets the id just as the listener passed it.
            this.sectorService.loadSector({ ...query, sectorId: Number(sectorId) });
            this.zoomService.zoomToSector(sectorId, event, seatplanLevelOptions);
          });
          // Sectors that the store already holds as visible get their seats on this picture right
          // away, without another tap.
          this.drawSectors(query);
        } else {
          const seats = readNow(
            this.store,
            SeatplanSelectors.selectSeatsForLevel(levelId),
          ).values();
          const options = readNow(this.store, SeatplanSelectors.selectDrawOptions);
          this.svgHelper.drawSeats(findZoomLayer(), seats, options, this.onTap(query));
        }
        this.svgHelper.translateStage();
        const select = CartSelectors.selectHighlightSeatsWithPromotionId(performanceId);
        // In a package no promotion is looked up, so the filter action below goes out with enable
        // set to false.
        const promotionId = packageId ? undefined : readNow(this.store, select);
        const { selectSeatReservations } = PerformanceReservationSelectors;
        return [
          SeatplanActions.setupSVGSuccess({ ...query, eventId, levelId, seatplanLevelOptions }),
          SeatplanActions.filterQuotaSeats({
            enable: !!promotionId,
            promotionId,
            performanceId,
            seatReservations: readNow(this.store, selectSeatReservations(performanceId)) ?? [],
          }),
        ];
      }),
    ),
  );

  readonly filterQuotaSeats$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(SeatplanActions.filterQuotaSeats),
        tap(({ enable, promotionId, performanceId, seatReservations }) => {
          // The category ids are looked up only if the filter is enabled and a promotion is given.
          // In the other cases the service gets undefined, just as it does for an empty set.
          const select = PromotionSelectors.selectTicketCategoryIdsForPromotionId;
          const categoryIds =
            enable && promotionId
              ? readNow(this.store, select(promotionId, performanceId))
              : undefined;
          this.svgHelper.filterQuotaSeats(
            // A promotion without seats of its own would dim the whole hall.
            categoryIds?.size ? categoryIds : undefined,
            readNow(this.store, SeatplanSelectors.selectSeats).values(),
            seatReservations,
          );
        }),
      ),
    { dispatch: false },
  );

  /** Each quota has promotions of its own, and the most important one stands out. */
  readonly highlightQuota$ = createEffect(() =>
    this.actions$.pipe(
      ofType(QuotaActions.select),
      map(({ eventId, performanceId, quotaId }) => {
        const performance = readNow(
          this.store,
          PerformanceSelectors.selectPerformance(eventId, performanceId),
        );
        // A performance that isn't in the store, or has no promotions, gives undefined here. The
        // action is emitted all the same, then without a promotion id if none is found.
        const promotions = performance?.promotions?.filter((one) => isForQuota(one, quotaId));
        const promotionId = findHighlighted(promotions)?.id;
        return SeatplanActions.setHighlightSeatsWithPromotionId({ promotionId, performanceId });
      }),
    ),
  );

  /** The view asks for marks when it has drawn all else. A finger gets its answer before that. */
  readonly markOnSeatplan$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(
          SeatplanActions.markOnSeatplan,
          PerformanceReservationActions.addItem,
          PackageReservationActions.addItem,
        ),
        tap((action) =>
          this.svgHelper.selectSeats(
            'seatReservation' in action ? [action.seatReservation] : action.seatReservations,
            readNow(this.store, SeatplanSelectors.selectDrawOptions),
          ),
        ),
      ),
    { dispatch: false },
  );

  readonly unmarkOnSeatplan$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(SeatplanActions.unmarkOnSeatplan),
        tap(({ seat, gapSeat }) => this.svgHelper.deselectSeat(seat, gapSeat)),
      ),
    { dispatch: false },
  );

  /**
   * The action itself serves as the query for later taps. It doesn't single out a sector:
   * drawSectors goes through all of them and follows their visible flags.
   */
  readonly showSector$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(SeatplanActions.showSector),
        tap((query) => this.drawSectors(query)),
      ),
    { dispatch: false },
  );

  /** Without its picture the sector can be tapped again. */
  readonly fetchSectorError$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SeatplanActions.fetchSectorError),
      map(({ sectorId }) => {
        this.sectorService.removeLoadingIndicator(sectorId);
        const message = 'seatplan.toast.sector-not-loaded';
        return ToastActions.create({ options: { message, duration: 3000, position: 'top' } });
      }),
    ),
  );

  readonly zoom$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(SeatplanActions.zoomIn, SeatplanActions.zoomOut, SeatplanActions.resetZoom),
        tap(({ type }) => {
          const levelId = readNow(this.store, SeatplanSelectors.selectLevel)?.id;
          const { selectUniqueSeatplanLevelOptions: select } = SeatplanSelectors;
          // A package shows the plan as a whole, whatever levels come with it.
          const options = readNow(this.store, select(levelId)) ?? readNow(this.store, select());
          // Without zoom options for the level or for the whole plan there is nothing to zoom by,
          // and the action has no effect.
          if (!options) return;
          if (type === SeatplanActions.zoomIn.type) this.zoomService.zoomIn(options);
          else if (type === SeatplanActions.zoomOut.type) this.zoomService.zoomOut(options);
          else this.zoomService.resetZoom(options);
        }),
      ),
    { dispatch: false },
  );

  /**
   * The counterpart to attachZoomRef in setupSVG$.
   */
  readonly removeAllClickListener$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(SeatplanActions.removeAllClickListener),
        tap(() => this.zoomService.detachZoomRef()),
      ),
    { dispatch: false },
  );

  /** A level that was shown before zooms as it did then. */
  private prepareZoom(query: PlanQuery, levelId?: Id): SeatplanLevelOptions {
    // The options are kept under text keys, so level 7 is looked up as '7'.
    const known = readNow(this.store, SeatplanSelectors.selectSeatplanLevelOptions).get(
      String(levelId ?? ''),
    );
    if (known) return known;
    const level = readNow(this.store, SeatplanSelectors.selectLevels).find(({ id }) =>
      isSameId(id, levelId),
    );
    // If no level matches the id, enableZoom is called with an undefined level.
    return this.zoomService.enableZoom(
      readNow(this.store, SeatplanSelectors.selectSVG) ?? '',
      readNow(this.store, SeatplanSelectors.selectSeatPlanType),
      query,
      level,
    );
  }

  /** Seats of a sector are drawn once on each picture; later they are only shown and hidden. */
  private drawSectors(query: PlanQuery): void {
    const seats = readNow(this.store, SeatplanSelectors.selectSeats);
    for (const [sectorId, sector] of readNow(this.store, SeatplanSelectors.selectSectors)) {
      // The flag in the store decides on each run, so a sector that was closed is hidden while its
      // drawn group can be used again.
      if (!sector.visible) {
        this.sectorService.hideSeats(sectorId);
        continue;
      }
      // The picture is the memory here: sector 12 counts as drawn once seatGroup12 exists. A new
      // picture has no such group, so its seats are drawn again.
      if (!findFigure(`seatGroup${sectorId}`)) {
        this.sectorService.removeLoadingIndicator(sectorId);
        const group = createFigure('g', { id: `seatGroup${sectorId}` });
        findZoomLayer()?.append(group);
        const options = readNow(this.store, SeatplanSelectors.selectDrawOptions);
        // Picks the sector's seats by key: of the seats 1, 2 and 3, a sector holding 1 and 2 gets
        // those two. They must be in the store before the sector becomes visible, because the
        // group is created even if none match, and then prevents another drawing.
        const own = seats.filter((_, seatId) => sector.seats.has(seatId));
        this.svgHelper.drawSeats(group, own.values(), options, this.onTap(query));
      }
      // Reached by sectors drawn just now and by those drawn earlier, which may have been hidden
      // since.
      this.sectorService.showSeats(sectorId);
    }
  }

  /**
   * The query is bound when the seats are drawn. Showing the sector again later with another query
   * doesn't change what its taps dispatch.
   */
  private onTap(query: PlanQuery): SeatTap {
    return (seat, event) => this.store.dispatch(toSeatTap(query, seat, event));
  }
}

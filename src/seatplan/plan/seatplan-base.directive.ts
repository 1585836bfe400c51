import { DestroyRef, Directive, inject, OnDestroy, OnInit, Signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { combineLatest, distinctUntilChanged, filter, map, switchMap } from 'rxjs';
import { ReadyRegion } from '../../core/pages/ready-region';
import { QuotaActions } from '../../store/actions/quota.actions';
import { SeatplanActions } from '../../store/actions/seatplan.actions';
import { Id, isSameOrNone } from '../../store/model/key';
import { Performance } from '../../store/model/performance';
import { EventItemsSelectors } from '../../store/selectors/event-items.selectors';
import { QuotaSelectors } from '../../store/selectors/quota.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';

/** What every view of a seat plan does: it switches the plan's effects on, and off again. */
@Directive()
export abstract class SeatplanBaseDirective implements OnInit, OnDestroy {
  /** Plans can lie on top of each other. The effects work for one: who took them over last. */
  private static shown?: SeatplanBaseDirective;
  abstract readonly eventId: Signal<Id>;
  abstract readonly performanceId: Signal<Id>;
  readonly packageId?: Signal<Id | undefined>;
  readonly packageItemId?: Signal<Id | undefined>;
  protected readonly store = inject<Store<RootState>>(Store);
  private readonly readyRegion = inject(ReadyRegion);
  private readonly actions$ = inject(Actions);
  private readonly destroyRef = inject(DestroyRef);

  ngOnInit(): void {
    SeatplanBaseDirective.shown = this;
    this.store.dispatch(SeatplanActions.enableEffects());
    this.actions$
      .pipe(
        ofType(SeatplanActions.cancelSeatplan),
        filter(() => this.isShown()),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => this.cancelInitSeatplan());
    this.initializeSeatplan();
  }

  /** The plan below is open again before this one goes: it keeps what it has taken over. */
  ngOnDestroy(): void {
    if (!this.isShown()) return;
    SeatplanBaseDirective.shown = undefined;
    this.store.dispatch(SeatplanActions.closeSeatplanPage());
  }

  /** The plan can not be shown. */
  protected abstract cancelInitSeatplan(): void;

  protected selectQuota(choice: { quotaId: Id; eventId: Id; performance: Performance }): void {
    const { quotaId, eventId, performance } = choice;
    const performanceId = performance.id;
    this.store.dispatch(QuotaActions.checkEligibility({ quotaId, eventId, performanceId }));
  }

  protected zoomIn(): void {
    this.store.dispatch(SeatplanActions.zoomIn());
  }

  protected zoomOut(): void {
    this.store.dispatch(SeatplanActions.zoomOut());
  }

  protected setupSVGAndDrawSeats(levelId?: Id): void {
    this.store.dispatch(SeatplanActions.setupSVG({ ...this.ids(), levelId }));
  }

  /** Loads the plan unless it is there. Another one may have lain on top. */
  protected open(): void {
    SeatplanBaseDirective.shown = this;
    const select = QuotaSelectors.selectSelectedQuotaId(this.performanceId());
    const quotaId = this.packageId?.() ? undefined : readNow(this.store, select);
    this.store.dispatch(SeatplanActions.enableEffects());
    this.store.dispatch(SeatplanActions.initialize({ ...this.ids(), quotaId }));
  }

  /** Once there are a region and a session, and again whenever the quota or the event changes. */
  private initializeSeatplan(): void {
    const { store } = this;
    const quotaId$ = store.select(QuotaSelectors.selectSelectedQuotaId(this.performanceId()));
    const event$ = store.select(EventItemsSelectors.selectEventItem(this.eventId()));
    this.readyRegion.first$
      .pipe(
        switchMap(() => combineLatest([quotaId$, event$.pipe(map((event) => event?.id))])),
        distinctUntilChanged(
          ([quota, event], [next, other]) => isSameOrNone(quota, next) && event === other,
        ),
        filter(() => this.isShown()),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => this.open());
  }

  private isShown(): boolean {
    return SeatplanBaseDirective.shown === this;
  }

  private ids() {
    return {
      eventId: this.eventId(),
      performanceId: this.performanceId(),
      packageId: this.packageId?.(),
      packageItemId: this.packageItemId?.(),
    };
  }
}

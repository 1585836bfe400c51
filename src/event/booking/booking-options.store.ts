import { computed, ErrorHandler, inject, Injectable } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { patchState, signalStore, withComputed, withMethods, withState } from '@ngrx/signals';
import { rxMethod } from '@ngrx/signals/rxjs-interop';
import { Store } from '@ngrx/store';
import { catchError, EMPTY, exhaustMap, Observable, Subject, takeUntil } from 'rxjs';
import { Id } from '../../store/model/key';
import { Performance } from '../../store/model/performance';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { EventItemsSelectors } from '../../store/selectors/event-items.selectors';
import { PerformanceSelectors } from '../../store/selectors/performance.selectors';
import { SubscriptionsSelectors } from '../../store/selectors/subscriptions.selectors';
import { RootState } from '../../store/state/root.state';
import { BookingButtonLabels, getBookingButtonLabels } from '../data/booking-button';
import { BookingConditions } from './booking-conditions';
import { LotteryEntry } from './lottery-entry';
import { withPresaleTimer } from './with-presale-timer';

const initialState = () => {
  const { paramMap } = inject(ActivatedRoute).snapshot;
  return {
    eventId: Number(paramMap.get('eventId')),
    performanceId: paramMap.get('performanceId') ?? undefined,
    presaleAvailable: undefined as boolean | undefined,
  };
};

/** The booking of one performance, for the screen that offers it. */
@Injectable()
export class BookingOptionsStore extends signalStore(
  { protectedState: false },
  withState(initialState),
  withPresaleTimer(),

  withComputed((store) => {
    const shared = inject<Store<RootState>>(Store);
    const state = shared.selectSignal((all) => all);
    const authenticated = shared.selectSignal(AuthSelectors.authenticated);
    const userSubscriptions = shared.selectSignal(SubscriptionsSelectors.selectMySubscriptions);
    const eventItem = computed(() => EventItemsSelectors.selectEventItem(store.eventId())(state()));
    const days = computed(() =>
      PerformanceSelectors.selectCombinedPerformances(store.eventId())(state()),
    );
    const performance = computed(() =>
      eventItem()?.relevantPerformances?.find(({ id }) => id === store.performanceId()),
    );
    const bookingButton = computed((): BookingButtonLabels => {
      // The clock opens a presale without a change in any record.
      store.presaleTimer();
      if (!performance()) {
        return { primaryLabel: 'performance.notbookable.noperformance', disabled: true };
      }
      const day = days().find(({ performances }) =>
        performances.some(({ id }) => id === store.performanceId()),
      );
      return getBookingButtonLabels({
        authenticated: authenticated(),
        performancesOnSelectedDate: day?.performances,
        eventItem: eventItem(),
        userSubscriptions: userSubscriptions(),
      });
    });
    return { eventItem, performance, userSubscriptions, bookingButton };
  }),

  withMethods((store) => {
    const conditions = inject(BookingConditions);
    const lottery = inject(LotteryEntry);
    const route = inject(ActivatedRoute);
    const errorHandler = inject(ErrorHandler);
    const left$ = new Subject<void>();
    /** One at a time: a second tap must not open the seats twice. */
    const runOne = <Input>(run$: (input: Input) => Observable<unknown>) =>
      rxMethod<Input>(
        exhaustMap((input) =>
          run$(input).pipe(
            takeUntil(left$),
            catchError((error) => {
              errorHandler.handleError(error);
              return EMPTY;
            }),
          ),
        ),
      );

    return {
      /** Whoever goes elsewhere is not called back to the seats by a late answer. */
      leave: (): void => left$.next(),

      checkBookingPreConditions: runOne<{ eventId: Id; performance?: Performance }>(
        ({ eventId, performance }) =>
          performance ? conditions.check$({ eventId, performance, route }) : EMPTY,
      ),

      openLottery: runOne<void>(() =>
        lottery.open$({ eventId: store.eventId(), performanceId: store.performanceId() ?? '' }),
      ),

      setPresaleTrigger: (): void =>
        store.onPresaleStart(store.performance(), () =>
          patchState(store, { presaleAvailable: true }),
        ),
    };
  }),
) {}

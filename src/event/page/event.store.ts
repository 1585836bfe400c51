/*
 * Holds the ids taken from the route and turns them into the event, its dates and the chosen
 * performance, read from the shared store. These follow by themselves when an id changes, while
 * the label of the button changes only when setBookingButton is called. An evening is chosen
 * through updatePerformanceId or chooseDate, which keep performanceId and isDayEmpty in step.
 */
import { inject, Injectable } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import {
  patchState,
  signalStore,
  withComputed,
  withMethods,
  withProps,
  withState,
} from '@ngrx/signals';
import { Store } from '@ngrx/store';
import { injectClock } from '../../core/pages/clock';
import { Id } from '../../store/model/key';
import { Performance } from '../../store/model/performance';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { EventItemsSelectors } from '../../store/selectors/event-items.selectors';
import { PerformanceSelectors } from '../../store/selectors/performance.selectors';
import { SubscriptionsSelectors } from '../../store/selectors/subscriptions.selectors';
import { follow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { withPresaleTimer } from '../booking/with-presale-timer';
import { BookingButtonLabels, getBookingButtonLabels } from '../data/booking-button';
import { dateIsSelected } from '../dates/day-rules';
import { SelectedDate } from '../dates/selected-date';

/** The content has this long to be drawn before it is measured. */
const DRAWING_TIME = 500;

/**
 * Needs an injection context, which it has while the store is created. The route is read once, as
 * a snapshot: a later change of its parameters does not arrive here. Number makes 0 of a missing
 * id and NaN of one like abc.
 */
const initialState = () => {
  const { paramMap } = inject(ActivatedRoute).snapshot;
  const bookingButton: BookingButtonLabels = { primaryLabel: 'button.book', disabled: false };
  return {
    eventId: Number(paramMap.get('eventId')),
    performanceId: paramMap.get('performanceId') ?? undefined,
    packageId: Number(paramMap.get('packageId')),
    showFooter: false,
    /** The day that is marked in the calendar has no performance. */
    isDayEmpty: false,
    bookingButton,
  };
};

/** Which evening of which event a page shows, and what its button says. */
@Injectable()
export class EventStore extends signalStore(
  { protectedState: false },
  withState(initialState),
  withPresaleTimer(),
  withProps(() => ({ now: injectClock() })),

  withComputed(({ eventId, performanceId }) => {
    const shared = inject<Store<RootState>>(Store);
    return {
      eventItem: follow(shared, () => EventItemsSelectors.selectEventItem(eventId())),
      dates: follow(shared, () => PerformanceSelectors.selectCombinedPerformances(eventId())),
      performance: follow(shared, () =>
        PerformanceSelectors.selectPerformance(eventId(), performanceId() ?? ''),
      ),
    };
  }),

  withMethods((store) => {
    const shared = inject<Store<RootState>>(Store);
    /** Not `readNow`: the page follows what the label is made of. */
    const read = <T>(select: (state: RootState) => T): T => shared.selectSignal(select)();
    // Turns the footer on and not off again; a second call changes nothing.
    const toggleFooter = () => patchState(store, { showFooter: true });

    /** The whole day decides: its other performances may have seats. */
    const setBookingButton = (shown: { eventId: Id; performanceId?: string }): void => {
      const { eventId, performanceId } = shown;
      // The dates come in groups. The first one that matches the chosen performance gives its
      // whole list to the label; with no match the list is undefined.
      const dates = read(PerformanceSelectors.selectCombinedPerformances(eventId));
      const bookingButton = getBookingButtonLabels({
        authenticated: read(AuthSelectors.authenticated),
        performancesOnSelectedDate: dates.find((date) => dateIsSelected(date, performanceId))
          ?.performances,
        eventItem: read(EventItemsSelectors.selectEventItem(eventId)),
        userSubscriptions: read(SubscriptionsSelectors.selectMySubscriptions),
      });
      patchState(store, { bookingButton });
    };

    return {
      toggleFooter,
      setBookingButton,

      updateEventId: (eventId: number): void => patchState(store, { eventId }),

      updatePerformanceId(performanceId?: string): void {
        // A missing id is ignored and leaves both the evening and the empty day as they were.
        if (performanceId) patchState(store, { performanceId, isDayEmpty: false });
      },

      /** On a day without a performance, the chosen one stays. */
      chooseDate({ performanceId }: SelectedDate): void {
        // With the id 72 the patch sets isDayEmpty to false and performanceId to 72. Without an id
        // it sets isDayEmpty to true and nothing else, because spreading undefined adds no key.
        patchState(store, { isDayEmpty: !performanceId, ...(performanceId && { performanceId }) });
      },

      /** Who cannot scroll would wait for the footer in vain. */
      detectScrollbarAndToggleFooter(content?: IonContent): void {
        setTimeout(async () => {
          const page = await content?.getScrollElement();
          // Up to ten pixels of overflow still count as not scrollable: in a view 800 high,
          // content of 810 shows the footer and 811 does not. Without a content element nothing
          // happens.
          if (page && page.scrollHeight <= page.clientHeight + 10) toggleFooter();
        }, DRAWING_TIME);
      },

      setPresaleTrigger(performance: Performance): void {
        // The ids are read when the presale starts, not when the trigger is set, so the label is
        // that of the evening chosen by then.
        store.onPresaleStart(performance, () =>
          setBookingButton({ eventId: store.eventId(), performanceId: store.performanceId() }),
        );
      },
    };
  }),
) {}

/*
 * Decides what a tap on the booking button leads to: a login, a sign-up for a membership, an
 * alert, an external page, a package or the seats. A required membership is checked first; then
 * the rules in continue$ are tried in order, and the first that fits ends the way. Both membership
 * checks share one request, which asks for the login, tries twice and ends without a value on
 * failure, so nothing after it runs. The event is read from the store at the time of the decision,
 * not passed in.
 */
import { inject, Injectable } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { Store } from '@ngrx/store';
import { catchError, EMPTY, from, Observable, of, retry, switchMap, timeout } from 'rxjs';
import { ErrorProvider } from '../../core/errors/error.provider';
import { LinkService } from '../../core/navigation/link.service';
import {
  checkExclusivePresaleRights,
  userHasOneOfTheRequiredSubscriptions,
} from '../../memberships/data/membership-rules';
import { SubscriptionProvider } from '../../memberships/data/subscription.provider';
import { LoginService } from '../../session/login/login.service';
import { EventsActions } from '../../store/actions/events.actions';
import { ErrorContext } from '../../store/model/api-error';
import { EventItem } from '../../store/model/event';
import { ESpecialSubscription } from '../../store/model/event.enums';
import { Id, toKey } from '../../store/model/key';
import { Performance, requiredSubscriptions } from '../../store/model/performance';
import { Subscription } from '../../store/model/subscription';
import { EventItemsSelectors } from '../../store/selectors/event-items.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { EventService } from '../data/event.service';
import {
  hasSpecialPresaleStart,
  isEventFull,
  isEventInPast,
  isPerformancePresaleStartInFuture,
} from '../data/performance-rules';
import { AtWork } from './at-work';
import { BookingService } from './booking.service';
import { PackageOffers } from './package-offers';

/**
 * In milliseconds and for each attempt, since the timeout sits before the retry. Two silent
 * attempts end after 15 + 0.5 + 15 = 30.5 seconds.
 */
const PATIENCE = 15_000;

export interface Booking {
  eventId: Id;
  performance: Performance;
  /** Of the screen that books. */
  route: ActivatedRoute;
}

/** What stands between the booking button and the seats. */
@Injectable({ providedIn: 'root' })
export class BookingConditions {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly loginService = inject(LoginService);
  private readonly subscriptionProvider = inject(SubscriptionProvider);
  private readonly errorProvider = inject(ErrorProvider);
  private readonly linkService = inject(LinkService);
  private readonly eventService = inject(EventService);
  private readonly atWork = inject(AtWork);
  private readonly bookingService = inject(BookingService);
  private readonly packageOffers = inject(PackageOffers);

  /** Who leaves the screen on the way unsubscribes, and is not led on. */
  check$(booking: Booking): Observable<unknown> {
    const required = requiredSubscriptions(booking.performance);
    // Nobody has to log in when no membership is required. continue$ is not deferred: calling it
    // already reads the store and starts the step, so check$ should be called only when it is
    // subscribed to at once.
    if (!required.length) return this.continue$(booking);
    return this.fetchMemberships$().pipe(
      switchMap((mine) =>
        userHasOneOfTheRequiredSubscriptions(required, mine)
          ? this.continue$(booking)
          : this.bookingService.routeToSubscriptionSignUp({
              subscriptionOptions: required,
              specialType: ESpecialSubscription.RequiredSubscription,
              route: booking.route,
            }),
      ),
    );
  }

  /** The first rule that holds decides. */
  private continue$(booking: Booking): Observable<unknown> {
    const { eventId, performance } = booking;
    const eventItem = readNow(this.store, EventItemsSelectors.selectEventItem(eventId));
    // Without the event in the store there is nothing to judge, and the stream completes without a
    // value.
    if (!eventItem) return EMPTY;
    const { additionalEventInfo } = eventItem;
    // A missing additionalEventInfo doesn't stop anybody, but one that leaves purchasable
    // undefined counts as not purchasable.
    if (additionalEventInfo && !additionalEventInfo.purchasable) {
      return from(
        additionalEventInfo.externalLink
          ? this.openExternalLink(eventItem)
          : this.packageOffers.show(eventItem),
      );
    }
    // Stands before the package rules, so an event that is sold only in packages still names its
    // presale date first.
    if (isPerformancePresaleStartInFuture(performance)) {
      return hasSpecialPresaleStart(performance)
        ? this.checkSpecialPresale$(booking)
        : from(this.bookingService.showPresalesAlert(performance.presalesStart));
    }
    if (performance.packageOnlySale) return from(this.packageOffers.explainPackageOnly(eventItem));
    // Comes before the sold-out rule: who could still get in with a package is offered that, and
    // not an alert.
    if (this.packageOffers.areWorthAPrompt(eventItem)) {
      return from(this.packageOffers.prompt(eventItem, performance));
    }
    if (isEventFull(eventItem) && !isEventInPast(eventItem)) {
      this.eventService.togglePerformanceAlerts(eventId, performance.id);
      return EMPTY;
    }
    return from(this.bookingService.openSeatPlanOrBestSeat({ eventId, performance }));
  }

  /** Members may book earlier than everybody else. */
  private checkSpecialPresale$({ eventId, performance, route }: Booking): Observable<unknown> {
    // The defaults replace undefined, not null.
    const { specialPresaleStartSubscriptions = [], specialPresaleStarts = {} } = performance;
    return this.fetchMemberships$().pipe(
      switchMap((mine) => {
        // Gives the membership that fits, not just a yes, because its id is needed below to find
        // its own date.
        const held = userHasOneOfTheRequiredSubscriptions(specialPresaleStartSubscriptions, mine);
        if (!held) {
          return this.bookingService.routeToSubscriptionSignUp({
            subscriptionOptions: specialPresaleStartSubscriptions,
            specialType: ESpecialSubscription.PresaleSubscription,
            specialPresales: specialPresaleStarts,
            route,
          });
        }
        // With starts of { 1: tomorrow, 2: yesterday }, a member of 2 goes to the seats, and a
        // member of 1 is told tomorrow's date. The way to the seats here skips the package and
        // sold-out rules of continue$.
        return checkExclusivePresaleRights(
          specialPresaleStarts,
          specialPresaleStartSubscriptions,
          mine,
        )
          ? this.bookingService.openSeatPlanOrBestSeat({ eventId, performance })
          : this.bookingService.showPresalesAlert(specialPresaleStarts[toKey(held.id)], true);
      }),
    );
  }

  /** Of the visitor who is, or now logs in: nothing comes when the sheet is closed. */
  private fetchMemberships$(): Observable<Subscription[]> {
    // The null is only a trigger for the login operator. The login stays outside show$, while both
    // attempts and the pause between them lie inside, so the visitor counts as waiting for the
    // whole request but not while logging in.
    return of(null).pipe(
      this.loginService.checkAuthentication(),
      switchMap(() =>
        this.atWork
          .show$(() =>
            this.subscriptionProvider
              .fetchMySubscriptions$()
              .pipe(timeout(PATIENCE), retry({ count: 1, delay: 500 })),
          )
          .pipe(
            catchError((error: unknown) => {
              // Reached only after the second attempt has failed as well. EMPTY then keeps the
              // callers' switchMap from running, so a failed request is never taken for having no
              // memberships.
              void this.errorProvider.presentErrorAlert(error, ErrorContext.GENERIC);
              return EMPTY;
            }),
          ),
      ),
    );
  }

  private async openExternalLink(eventItem: EventItem): Promise<void> {
    // Dispatched before the link is opened, so it does not depend on whether opening succeeds.
    this.store.dispatch(EventsActions.openExternalLink({ eventItem }));
    await this.linkService.open(eventItem.additionalEventInfo?.externalLink);
  }
}

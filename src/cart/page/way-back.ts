import { inject, Injectable } from '@angular/core';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { NavController } from '@ionic/angular/nav-controller';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { filter, firstValueFrom, map, merge, timer } from 'rxjs';
import { RouterService } from '../../core/navigation/router.service';
import { BookingService } from '../../event/booking/booking.service';
import { EventService } from '../../event/data/event.service';
import { EventsActions } from '../../store/actions/events.actions';
import { isSameId } from '../../store/model/key';
import { Performance } from '../../store/model/performance';

const PERFORMANCE_TIMEOUT = 10_000;

/** From the cart back to where its seats were chosen, also for who came by a link. */
@Injectable()
export class WayBack {
  private readonly actions$ = inject(Actions);
  private readonly store = inject(Store);
  private readonly routerOutlet = inject(IonRouterOutlet, { optional: true });
  private readonly navController = inject(NavController);
  private readonly routerService = inject(RouterService);
  private readonly eventService = inject(EventService);
  private readonly bookingService = inject(BookingService);
  private isLeaving = false;

  /** Without tickets the checkout before would only say that they are gone. */
  async goBack(eventId: number, performanceId: string, skipsCheckout: boolean): Promise<void> {
    if (this.isLeaving) return;
    this.isLeaving = true;
    try {
      const hasPage =
        this.routerOutlet?.canGoBack() && this.routerService.previousUrl !== '/app/home';
      if (hasPage && !skipsCheckout) await this.routerService.goBack(this.routerOutlet);
      else await this.navController.navigateBack(await this.findScreen(eventId, performanceId));
    } finally {
      this.isLeaving = false;
    }
  }

  private async findScreen(eventId: number, performanceId: string): Promise<(string | number)[]> {
    const performance = await this.fetchPerformance(eventId, performanceId);
    if (!performance) return ['app/home/performances', eventId, performanceId];
    return [await this.bookingService.findSeatScreen(performance), eventId, performanceId];
  }

  private fetchPerformance(
    eventId: number,
    performanceId: string,
  ): Promise<Performance | undefined> {
    const answer$ = this.actions$.pipe(
      ofType(EventsActions.fetchSuccess, EventsActions.fetchError),
      filter((answer) => isSameId(answer.performanceId, performanceId)),
      map((answer) => ('eventItem' in answer ? answer.eventItem.selectedPerformance : undefined)),
    );
    const none$ = timer(PERFORMANCE_TIMEOUT).pipe(map(() => undefined));
    const performance = firstValueFrom(merge(answer$, none$));
    const queryData = this.eventService.getPerformanceQueryData({ eventId, performanceId });
    this.store.dispatch(EventsActions.fetch({ queryData }));
    return performance;
  }
}

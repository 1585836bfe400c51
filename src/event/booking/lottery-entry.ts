import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { catchError, EMPTY, Observable, of, switchMap, take, tap, timeout } from 'rxjs';
import { RouterService } from '../../core/navigation/router.service';
import { filterNonNull } from '../../core/pages/stream';
import { LoginService } from '../../session/login/login.service';
import { AlertActions } from '../../store/actions/alert.actions';
import { EventsActions } from '../../store/actions/events.actions';
import { RouterActions } from '../../store/actions/router.actions';
import { findText } from '../../store/format/text';
import { EventItem } from '../../store/model/event';
import { EPreOrderStatus } from '../../store/model/event.enums';
import { Id, isSameId } from '../../store/model/key';
import { ActivePreOrder } from '../../store/model/performance';
import { EventItemsSelectors } from '../../store/selectors/event-items.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { EventService } from '../data/event.service';
import { groupOf } from '../lottery/pre-order-group';
import { AtWork } from './at-work';

interface LotteryPerformance {
  eventId: Id;
  performanceId: Id;
}

const LOTTERY_TIMEOUT = 8000;

/** Leads to the visitor's place in the ticket lottery of a performance. */
@Injectable({ providedIn: 'root' })
export class LotteryEntry {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly loginService = inject(LoginService);
  private readonly eventService = inject(EventService);
  private readonly atWork = inject(AtWork);
  private readonly routerService = inject(RouterService);
  private readonly translate = inject(TranslateService);

  open$(performance: LotteryPerformance): Observable<unknown> {
    return of(performance).pipe(
      this.loginService.checkAuthentication(),
      switchMap(({ justLoggedIn }) => {
        const stored = readNow(
          this.store,
          EventItemsSelectors.selectEventItem(performance.eventId),
        );
        // The event may still tell of the evening that was looked at before.
        const isAboutIt = isSameId(stored?.selectedPerformance?.id, performance.performanceId);
        return justLoggedIn || !isAboutIt ? this.fetchAgain$(performance) : of(stored);
      }),
      take(1),
      filterNonNull(),
      tap(({ selectedPerformance }) => {
        if (selectedPerformance?.preOrderAvailableForCustomer) {
          this.openEntry(selectedPerformance.activePreOrder);
        } else {
          this.explain(selectedPerformance?.preOrderNotAvailableError);
        }
      }),
    );
  }

  /** Only a user's answer tells of their lottery. */
  private fetchAgain$({ eventId, performanceId }: LotteryPerformance): Observable<EventItem> {
    const query = { eventId, performanceId, performanceinfo: true };
    return this.atWork
      .show$(() => this.eventService.fetchPerformance$(query))
      .pipe(
        timeout(LOTTERY_TIMEOUT),
        tap((eventItem) =>
          this.store.dispatch(EventsActions.fetchSuccess({ eventItem, performanceId })),
        ),
        catchError(() => EMPTY),
      );
  }

  /** For a reason that only a newer app knows, as for none, there is no lottery. */
  private explain(reason?: string): void {
    const texts = 'booking-options.alert.lottery.message';
    const isKnown = findText(`${texts}.${reason}`, this.translate);
    const options = {
      header: 'booking-options.alert.lottery.header',
      message: `${texts}.${isKnown ? reason : 'undefined'}`,
      buttons: ['OK'],
    };
    this.store.dispatch(AlertActions.create({ options }));
  }

  /** The app has no screens to enter or to pay in: the visitor is told. Tickets are shown. */
  private openEntry(entry?: ActivePreOrder): void {
    if (entry && groupOf(entry.status) === 'failed') return this.explain('ENDED');
    const [ticket] = entry?.order?.orderItems ?? [];
    if (entry?.status !== EPreOrderStatus.Completed || !ticket) return this.explain('NOT_IN_APP');
    const { currentTab } = this.routerService;
    this.store.dispatch(RouterActions.navigate(['app', currentTab, 'ticket-details', ticket.id]));
  }
}

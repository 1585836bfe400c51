import { ErrorHandler, inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { catchError, defer, EMPTY, filter, finalize, from, map, Observable, takeUntil } from 'rxjs';
import { Overlays } from '../../../core/overlay/overlays';
import { SeatState } from '../../../store/model/event.enums';
import { Id } from '../../../store/model/key';
import { Performance } from '../../../store/model/performance';
import { Quota, REGULAR_TICKETS } from '../../../store/model/quota';

/** Asks in which quota the visitor wants to book. */
@Injectable({ providedIn: 'root' })
export class QuotaSelection {
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly errorHandler = inject(ErrorHandler);

  /** Who closes the question gets regular tickets, or nothing when there are none. */
  open$(availableQuotas: Quota[], performance?: Performance): Observable<Id> {
    const fallback =
      performance?.nonQuotaSeatState === SeatState.FULL ? undefined : REGULAR_TICKETS;
    return defer(() => {
      const created = this.create(availableQuotas, performance);
      const closing = created.then(async (modal) => {
        await modal.present();
        return modal.onWillDismiss<{ quotaId: Id }>();
      });
      return from(closing).pipe(
        // Who leaves the page has not answered.
        takeUntil(this.overlays.cleared$),
        finalize(() => void created.then((modal) => modal.dismiss()).catch(() => undefined)),
      );
    }).pipe(
      map(({ data }) => data?.quotaId ?? fallback),
      filter((quotaId) => quotaId !== undefined),
      catchError((error) => {
        this.errorHandler.handleError(error);
        return EMPTY;
      }),
    );
  }

  private async create(
    availableQuotas: Quota[],
    performance?: Performance,
  ): Promise<HTMLIonModalElement> {
    const [{ QuotaSelectionComponent }, modals] = await Promise.all([
      import('./quota-selection.component'),
      this.overlays.modal(),
    ]);
    const { nonQuotaSeatState, quotaSeatStates } = performance ?? {};
    return modals.create({
      component: QuotaSelectionComponent,
      componentProps: { nonQuotaSeatState, quotaSeatStates, availableQuotas },
      htmlAttributes: { 'aria-label': this.translate.instant('quotas.title') },
    });
  }
}

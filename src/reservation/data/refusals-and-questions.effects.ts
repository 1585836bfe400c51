import { HttpErrorResponse } from '@angular/common/http';
import { ErrorHandler, inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { catchError, EMPTY, exhaustMap, from, map, TimeoutError } from 'rxjs';
import { carryOut } from '../../core/errors/carry-out';
import { ErrorProvider } from '../../core/errors/error.provider';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { Overlays } from '../../core/overlay/overlays';
import { isRefusal } from '../../core/server/refusal';
import { CartActions } from '../../store/actions/cart.actions';
import { PaymentActions } from '../../store/actions/payment.actions';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { ProfileActions } from '../../store/actions/profile.actions';
import { joinLabels, translateNumber } from '../../store/format/text';
import { ErrorContext, isApiError, isOrderRunning } from '../../store/model/api-error';
import { Id, toKey } from '../../store/model/key';
import { PerformanceReservation } from '../../store/model/reservation';
import { CustomerRequirementError, ReservationError } from '../../store/model/seat.enums';
import { CartSelectors } from '../../store/selectors/cart.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { hasLeft$ } from './has-left';

/** What the visitor is told, or asked, while seats are reserved. */
@Injectable()
export class RefusalsAndQuestionsEffects {
  private readonly actions$ = inject(Actions);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly loadingProvider = inject(LoadingProvider);
  private readonly errorProvider = inject(ErrorProvider);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);

  readonly handleError$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(PerformanceReservationActions.handleError),
        carryOut(async ({ error, performanceReservation }) => {
          await this.loadingProvider.dismiss();
          const performanceId = performanceReservation?.selected?.performanceId;
          if (performanceId && isOrderRunning(error)) {
            this.store.dispatch(PaymentActions.showRunningOrder({ performanceId }));
            return;
          }
          const message = this.describe(error, performanceReservation);
          const label = isApiError(error) ? error.error.errorStatusLabel : undefined;
          if (label === CustomerRequirementError.REQUIRED_EMAILVERIFICATION_MISSING)
            await this.overlays.ask({ header: message, buttons: [this.createMailButton(), 'OK'] });
          else await this.overlays.ask({ message, buttons: ['OK'] });
        }),
      ),
    { dispatch: false },
  );

  /** Blocks of seats are found for a number of people, so that comes first. */
  readonly askUserForTicketAmount$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PerformanceReservationActions.askUserForTicketAmount),
      exhaustMap(({ performanceId }) =>
        from(this.askForAmount(performanceId)).pipe(
          catchError((error) => {
            this.errorHandler.handleError(error);
            return EMPTY;
          }),
          map((set) => CartActions.updateNumberOfTickets({ performanceId, set })),
        ),
      ),
    ),
  );

  private describe(error: unknown, reservation?: PerformanceReservation): string {
    if (!isApiError(error))
      return isLost(error)
        ? this.errorProvider.getErrorMessage(ReservationError.CONNECTIONPROBLEM)
        : this.errorProvider.getErrorMessage(error, ErrorContext.CART);
    const { attachedObject, errorStatusLabel = '', errorClientDefaultMessage } = error.error;
    const rules = Object.entries(attachedObject ?? {}).map(
      ([rule, seatIds]) => [rule, this.findPromotions(seatIds, reservation)] as const,
    );
    const promotionLabel = rules.map(([, label]) => label).find(Boolean);
    const sentence =
      rules.flatMap(([rule, label]) => this.findText(rule, label) ?? []).join(' ') ||
      this.findText(errorStatusLabel, promotionLabel);
    // What the server writes itself can name people.
    this.errorProvider.captureException(sentence || errorStatusLabel, error);
    return (
      sentence ||
      errorClientDefaultMessage ||
      (promotionLabel && this.findText('UNKNOWN', promotionLabel)) ||
      this.translate.instant('generic.error.message')
    );
  }

  /** Some sentences name the promotion; without one there may be another wording. */
  private findText(label: string, promotionLabel?: string): string | undefined {
    const { appName } = this.errorProvider;
    const keys = [ErrorContext.CART, ErrorContext.GENERIC].map((context) => context + label);
    return (promotionLabel ? keys : [`${keys[0]}-nopromotion`, ...keys])
      .filter((key) => this.translate.instant(key) !== key)
      .map((key) => this.translate.instant(key, { appName, promotionLabel }))
      .at(0);
  }

  /** The server names the seats that fail a rule; the visitor knows them by their promotions. */
  private findPromotions(seatIds: unknown, reservation?: PerformanceReservation): string {
    const keys = Array.isArray(seatIds) ? (seatIds as Id[]).map(toKey) : [];
    const seats = reservation?.selected?.seatReservations.toArray() ?? [];
    const labels = seats
      .filter(({ externalId }) => keys.includes(externalId))
      .flatMap(({ promotionLabel }) => promotionLabel ?? []);
    return joinLabels([...new Set(labels)], this.translate);
  }

  private createMailButton() {
    return {
      text: 'auth.register.send-verification-mail',
      handler: () => this.store.dispatch(ProfileActions.sendVerificationMail()),
    };
  }

  private async askForAmount(performanceId: Id): Promise<number> {
    const select = CartSelectors.selectMaxTicketsInCartForPerformanceId(performanceId);
    const amounts = Array.from({ length: readNow(this.store, select) ?? 0 }, (_, i) => i + 1);
    // Who comes back to held seats has answered before.
    const selectCurrent = CartSelectors.selectNumberOfTickets(performanceId);
    const current = readNow(this.store, selectCurrent) ?? 1;
    const { values = current } = await this.overlays.ask<number>({
      header: 'seatplan.persons.alert.header',
      subHeader: 'seatplan.persons.alert.message',
      inputs: amounts.map((number) => ({
        type: 'radio',
        value: number,
        checked: number === current,
        label: translateNumber('seatplan.persons.alert.radio-label', number, this.translate),
      })),
      buttons: ['Ok'],
      until$: hasLeft$(this.actions$, performanceId),
    });
    return values;
  }
}

/** Nobody answered: the server has not refused anything. */
const isLost = (error: unknown): boolean =>
  error instanceof TimeoutError || (error instanceof HttpErrorResponse && !isRefusal(error));

import { inject, Injectable } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { firstValueFrom, map, merge, timer } from 'rxjs';
import { ErrorProvider } from '../../core/errors/error.provider';
import { injectMovingOn } from '../../core/navigation/moving-on';
import { Overlays } from '../../core/overlay/overlays';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { PermissionsActions } from '../../store/actions/permissions.actions';
import { Id } from '../../store/model/key';
import { AssignedUser } from '../../store/model/reservation';
import { PerformanceReservationSelectors } from '../../store/selectors/performance-reservation.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';

/** Who has looked so often in vain may want to ask once more. */
const PATIENCE = 3;
const PERMISSION_TIMEOUT = 10_000;
const TEXTS = 'package.select-people.modal.permission';

/** Looks whether somebody has answered or become a member in the meantime. */
@Injectable()
export class PersonRefresh {
  private readonly actions$ = inject(Actions);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly overlays = inject(Overlays);
  private readonly errorProvider = inject(ErrorProvider);
  private readonly movingOn$ = injectMovingOn();
  /** By e-mail address. */
  private readonly refreshsPerUser = new Map<string, number>();

  async refresh(performanceId: Id, { userEmail, hasPermission }: AssignedUser): Promise<void> {
    const count = (this.refreshsPerUser.get(userEmail) ?? 0) + 1;
    this.refreshsPerUser.set(userEmail, count);
    if (count % PATIENCE === 0 && !hasPermission) {
      const { role } = await this.overlays.ask({
        header: `${TEXTS}.title`,
        message: `${TEXTS}.message`,
        buttons: [
          { text: 'button.no', role: 'cancel' },
          { text: 'button.yes', role: 'send' },
        ],
        until$: this.movingOn$,
      });
      if (!role) return;
      if (role === 'send') await this.requestPermission(userEmail);
    }
    await this.refreshReservation(performanceId);
  }

  private async requestPermission(email: string): Promise<void> {
    const { request, requestSuccess, requestError } = PermissionsActions;
    const isSent = firstValueFrom(
      merge(
        this.actions$.pipe(ofType(requestSuccess, requestError)),
        timer(PERMISSION_TIMEOUT),
      ).pipe(map((answer) => typeof answer === 'object' && answer.type === requestSuccess.type)),
    );
    this.store.dispatch(request({ email }));
    if (!(await isSent)) await this.errorProvider.presentErrorAlert('generic.error.UNKNOWN');
  }

  private async refreshReservation(performanceId: Id): Promise<void> {
    const select = PerformanceReservationSelectors.selectSelectedQuotaId(performanceId);
    const quotaId = readNow(this.store, select);
    this.store.dispatch(PerformanceReservationActions.fetch({ performanceId, quotaId }));
    await this.overlays.tell({ message: 'package.select-people.toast.refresh', duration: 2000 });
  }
}

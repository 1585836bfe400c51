import { DestroyRef, inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom, Observable } from 'rxjs';
import { Overlays } from '../../core/overlay/overlays';
import { translateNumber } from '../../store/format/text';
import { PackageReservation } from '../../store/model/package';
import { PackageReservationSelectors } from '../../store/selectors/package-reservation.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';

type Answer$ = Observable<PackageReservation | null>;

/** What the visitor changes in the package. */
@Injectable()
export class Changes {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly destroyRef = inject(DestroyRef);

  /** For a button: a second tap does nothing while the first is under way. */
  async sendOnce(change$: Answer$): Promise<void> {
    if (!readNow(this.store, PackageReservationSelectors.isFetching)) await this.send(change$);
  }

  /** Undefined when it got lost, which the visitor is told. */
  async send(change$: Answer$): Promise<PackageReservation | undefined> {
    const reservation = await firstValueFrom(change$);
    if (!reservation && !this.destroyRef.destroyed)
      void this.overlays.tell({ message: 'generic.error.UNKNOWN', duration: 4000 });
    return reservation ?? undefined;
  }

  refuseMore(number: number): void {
    const key = 'package.select-people.toast.toomany';
    const message = translateNumber(key, number, this.translate);
    void this.overlays.tell({ message, duration: 3000 });
  }
}

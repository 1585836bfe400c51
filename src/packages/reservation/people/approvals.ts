/*
 * Asks the server again for a reservation as long as one of its named persons is still pending.
 * The follow method watches the store and starts or stops a timer; a tick sends a request, whose
 * answer comes back through the store and is judged there again. Call follow once per instance,
 * since each call adds another subscription.
 */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { combineLatest, distinctUntilChanged, interval, map, Subscription } from 'rxjs';
import { filterNonNull } from '../../../core/pages/stream';
import { Id } from '../../../store/model/key';
import { ApprovalStatus } from '../../../store/model/package.enums';
import { PackageReservationSelectors } from '../../../store/selectors/package-reservation.selectors';
import { PackageSelectors } from '../../../store/selectors/package.selectors';
import { RootState } from '../../../store/state/root.state';
import { PackageReservationProvider } from '../../data/package-reservation.provider';
import { SlotSheet } from '../slots/slot-sheet';

const { PENDING } = ApprovalStatus;
const INTERVAL = 30_000;
const MAX_POLLS = 10;

/** Looks again from time to time, while somebody who was asked along has not answered yet. */
@Injectable()
export class Approvals {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly provider = inject(PackageReservationProvider);
  private readonly slotSheet = inject(SlotSheet);
  private readonly destroyRef = inject(DestroyRef);
  private polling?: Subscription;
  private polls = 0;

  follow(packageId: Id): void {
    // The timer is a subscription of its own that takeUntilDestroyed does not reach, so it is
    // stopped here.
    this.destroyRef.onDestroy(() => this.stop());
    combineLatest([
      this.store
        .select(PackageReservationSelectors.selectPackageReservation(packageId))
        .pipe(filterNonNull()),
      this.store.select(PackageSelectors.selectPackage(packageId)).pipe(
        map((pkg) => !!pkg?.namedTicketAssignments),
        distinctUntilChanged(),
      ),
    ])
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(([{ ticketAssignedPersons }, hasNames]) => {
        const isPending = ticketAssignedPersons?.some(({ status }) => status === PENDING);
        // Ten requests make a round, five minutes at the shortest. The answer to the tenth finds
        // polls at 10 and stops the timer, which sets the count to 0; a later change with somebody
        // still pending begins a new round.
        if (hasNames && isPending && this.polls < MAX_POLLS) this.start(packageId);
        else this.stop();
      });
  }

  private start(packageId: Id): void {
    // A timer that already runs is kept, so new answers do not put off its next tick.
    this.polling ??= interval(INTERVAL).subscribe(() => {
      // Its answer would take away the seats that are being picked.
      if (this.slotSheet.isOpen()) return;
      // The last answer got lost.
      if (this.polls === MAX_POLLS) return this.stop();
      this.polls++;
      this.provider.fetchReservation$(packageId).subscribe();
    });
  }

  private stop(): void {
    this.polling?.unsubscribe();
    this.polling = undefined;
    this.polls = 0;
  }
}

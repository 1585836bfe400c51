/*
 * Turns the signal of an event into a signal of its share link, which is undefined without an
 * event and until the first answer. It has to be called where injection is possible, such as in a
 * field initializer.
 */
import { computed, inject, Signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { of, switchMap } from 'rxjs';
import { BranchProvider, LinkObject } from '../../device/links/branch.provider';
import { EventItem } from '../../store/model/event';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { RootState } from '../../store/state/root.state';

/** Made anew for another evening or visitor only: the service counts each as a view. */
export function injectEventLink(
  eventItem: Signal<EventItem | undefined>,
): Signal<LinkObject | undefined> {
  const branchProvider = inject(BranchProvider);
  const userId = inject<Store<RootState>>(Store).selectSignal(AuthSelectors.selectUserId);
  // The equality keeps the old value while all three ids stay the same, so a fresh copy of the
  // same event starts no new request.
  const shared = computed(() => ({ event: eventItem(), userId: userId() }), {
    equal: (a, b) =>
      a.userId === b.userId &&
      a.event?.id === b.event?.id &&
      a.event?.selectedPerformance?.id === b.event?.selectedPerformance?.id,
  });
  // A newer event or user drops the pending request of the older one, so a late answer can't
  // replace the current link.
  return toSignal(
    toObservable(shared).pipe(
      switchMap(({ event }) =>
        event ? branchProvider.createBranchUniversalObjectFromEvent(event) : of(undefined),
      ),
    ),
  );
}

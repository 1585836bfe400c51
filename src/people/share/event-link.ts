import { inject, Signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { distinctUntilChanged, of, switchMap } from 'rxjs';
import { BranchProvider, LinkObject } from '../../device/links/branch.provider';
import { EventItem } from '../../store/model/event';

const isSameEvening = (a?: EventItem, b?: EventItem): boolean =>
  a?.id === b?.id && a?.selectedPerformance?.id === b?.selectedPerformance?.id;

/** Made once for an evening: the service counts each as a view. */
export function injectEventLink(
  eventItem: Signal<EventItem | undefined>,
): Signal<LinkObject | undefined> {
  const branchProvider = inject(BranchProvider);
  return toSignal(
    toObservable(eventItem).pipe(
      distinctUntilChanged(isSameEvening),
      switchMap((event) =>
        event ? branchProvider.createBranchUniversalObjectFromEvent(event) : of(undefined),
      ),
    ),
  );
}

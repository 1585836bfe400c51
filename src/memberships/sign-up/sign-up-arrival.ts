import { Location } from '@angular/common';
import { inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { Store } from '@ngrx/store';
import { EventItem } from '../../store/model/event';
import { Id, isSameId } from '../../store/model/key';
import { User } from '../../store/model/user';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';

/** What the screen before hands over to a sign-up. */
export interface SignUpArrival {
  subscriptionId: number;
  /** Sells the membership: the sign-up goes on to its checkout. */
  purchaseableThroughEvent?: EventItem;
  preventSignUpOthers: boolean;
  numberOfPagesToPop: number;
  /** The quota that the membership opens, and where. */
  quotaId?: Id;
  eventId?: Id;
  performanceId?: Id;
  allRequiredSubscriptionsActive: boolean;
  /** Whom to sign up, when it is somebody else. */
  user?: User;
  chosenBy?: Id;
  addExternalUser: boolean;
}

/** Read once, when the page is made: later the address belongs to another one. */
export function readArrival(): SignUpArrival {
  const state = (inject(Location).getState() ?? {}) as Partial<SignUpArrival>;
  const { paramMap } = inject(ActivatedRoute).snapshot;
  const visitorId = readNow(inject<Store<RootState>>(Store), AuthSelectors.selectUserId);
  return {
    subscriptionId: Number(paramMap.get('subscriptionId')),
    purchaseableThroughEvent: state.purchaseableThroughEvent || undefined,
    preventSignUpOthers: !!state.preventSignUpOthers,
    numberOfPagesToPop: state.numberOfPagesToPop || 1,
    quotaId: state.quotaId || undefined,
    eventId: state.eventId || undefined,
    performanceId: state.performanceId || undefined,
    allRequiredSubscriptionsActive: !!state.allRequiredSubscriptionsActive,
    // The browser's history outlives a logout: the next visitor must not meet that person.
    user: isSameId(state.chosenBy, visitorId) ? state.user : undefined,
    addExternalUser: !!state.addExternalUser,
  };
}

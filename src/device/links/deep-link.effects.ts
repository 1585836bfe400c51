/*
 * Turns a link into store actions in two stages. The first drops doubles, has the server register
 * the click and dispatches the link again, now with the id of that click if there is one; the
 * second clears the overlays where a page is to open and dispatches what the link asks for. The
 * list of links in hand ties the steps of the first stage together.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Action, Store } from '@ngrx/store';
import {
  catchError,
  concatMap,
  defer,
  filter,
  finalize,
  map,
  Observable,
  of,
  tap,
  timeout,
} from 'rxjs';
import { Overlays } from '../../core/overlay/overlays';
import { AuthActions } from '../../store/actions/auth.actions';
import { DeepLinkActions } from '../../store/actions/deep-link.actions';
import { ReferralActions } from '../../store/actions/referral.actions';
import { RegionActions } from '../../store/actions/region.actions';
import { RouterActions } from '../../store/actions/router.actions';
import { DeepLinkData, isSameLink } from '../../store/model/deep-link';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { DeepLinkSelectors } from '../../store/selectors/deep-link.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { DeepLinkProvider } from './deep-link.provider';

/** The visitor has tapped a link and waits for its page. */
const CLICK_TIMEOUT = 5000;

/** Does what a link asks for: once, and one link after another. */
@Injectable()
export class DeepLinkEffects {
  private readonly actions$ = inject(Actions);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly deepLinkProvider = inject(DeepLinkProvider);
  private readonly overlays = inject(Overlays);
  /**
   * Holds a link from its arrival until its click is dealt with, the time in the queue included.
   * After that the same link is let in again.
   */
  private readonly handling: DeepLinkData[] = [];

  /**
   * The link has to enter the list before concatMap, or a double could slip in while the first one
   * waits. Links are queued, and a silent server holds up the next for about five seconds.
   */
  readonly handleDeepLinkData$ = createEffect(() =>
    this.actions$.pipe(
      ofType(DeepLinkActions.handleDeepLinkData),
      map(({ deepLinkData }) => deepLinkData),
      // Several screens hand over the same one.
      filter((link) => !this.handling.some((other) => isSameLink(other, link))),
      tap((link) => this.handling.push(link)),
      concatMap((link) =>
        this.registerClick$(link).pipe(
          map((deepLinkData) => DeepLinkActions.performDeepLinkDataActions({ deepLinkData })),
          finalize(() => this.handling.splice(this.handling.indexOf(link), 1)),
        ),
      ),
    ),
  );

  /**
   * The region is read as the action arrives, not when the link came in, so a choice made in the
   * meantime counts.
   */
  readonly performDeepLinkDataActions$ = createEffect(() =>
    this.actions$.pipe(
      ofType(DeepLinkActions.performDeepLinkDataActions),
      // A sheet would cover the page.
      tap(({ deepLinkData }) => deepLinkData.deeplinkUrl && this.overlays.clear()),
      concatMap(({ deepLinkData }) =>
        toActions(deepLinkData, readNow(this.store, DeepLinkSelectors.hasNewerRegion)),
      ),
    ),
  );

  /** A link is followed also when nobody counts it. */
  private registerClick$(link: DeepLinkData): Observable<DeepLinkData> {
    // Other links go on at once, without a request.
    if (!link.isBranchLink) return of(link);
    // With defer the click is built only on subscription, and the timeout covers reading the
    // device's id as well as the request. On an error or a timeout the link goes on unchanged; an
    // empty answer leaves it without a click id.
    return defer(() =>
      this.deepLinkProvider.createLinkClick(link, readNow(this.store, AuthSelectors.selectUser)),
    ).pipe(
      concatMap((click) => this.deepLinkProvider.registerLinkClick$(click)),
      timeout(CLICK_TIMEOUT),
      map((answer) => ({ ...link, linkClickId: answer?.id })),
      catchError(() => of(link)),
    );
  }
}

/**
 * The order of the list is the order of dispatch. A referral link with click id 12, region 3 and a
 * page gives three actions: the referral, the region, the navigation. If the visitor has a newer
 * region, the second falls away. A login comes last and gets the page as its target.
 */
function toActions(link: DeepLinkData, hasNewerRegion: boolean): Action[] {
  const { feature, linkClickId, region, deeplinkUrl, secureToken, clientToken, email } = link;
  const actions: (Action | false | undefined | '')[] = [
    feature === 'referral' &&
      !!linkClickId &&
      ReferralActions.setReferralLinkClick({ referralLinkClickId: Number(linkClickId) }),
    region &&
      !hasNewerRegion &&
      RegionActions.set({ regionId: Number(region), userChangedRegion: false }),
    deeplinkUrl && RouterActions.navigate([deeplinkUrl]),
    secureToken &&
      AuthActions.tokenLogin({
        secureToken,
        clientToken: clientToken ?? '',
        userEmail: email ?? '',
        target: deeplinkUrl,
      }),
  ];
  // Conditions that failed have left false, undefined or an empty string. A link that asks for
  // nothing yields an empty list, and nothing is dispatched.
  return actions.filter((action): action is Action => !!action);
}

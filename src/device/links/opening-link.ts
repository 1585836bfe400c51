/*
 * Turns the sessions that the link plugin reports into DeepLinkData and has them followed when the
 * app is ready. `take` starts the listening, `open` saves a link in the store, and `handOver`
 * waits for a user and a finished introduction before it dispatches what the store holds. The two
 * meet only in the store, so a link has to be saved before `handOver` runs. Clicked Branch links
 * are read by their session keys and may carry tokens, while plain links are parsed as text and
 * yield no login data.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { combineLatest, filter, Subscription, take } from 'rxjs';
import { BranchActions } from '../../store/actions/branch.actions';
import { DeepLinkActions } from '../../store/actions/deep-link.actions';
import { DeepLinkData } from '../../store/model/deep-link';
import { AppSelectors } from '../../store/selectors/app.selectors';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { DeepLinkSelectors } from '../../store/selectors/deep-link.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { BRANCH_PLUGIN, LinkSession } from '../plugins/branch.plugin';
import { parseDeepLink, toPage } from './parse-deep-link';
import { pickDeepLinkPath } from './pick-deep-link-path';

/** The link that brought the visitor here. It waits until there is a user and no onboarding. */
@Injectable({ providedIn: 'root' })
export class OpeningLink {
  private readonly plugin = inject(BRANCH_PLUGIN);
  private readonly store = inject<Store<RootState>>(Store);
  private isListening = false;
  private waiting = Subscription.EMPTY;

  /** Follows each link from now on, and now what was saved while nobody looked. */
  take(): void {
    // `take` may be called again at any time: the listener is registered once, so a session isn't
    // opened twice.
    if (!this.isListening) this.plugin.onSession((session) => this.open(session));
    this.isListening = true;
    this.handOver();
  }

  /** Has the link followed that is saved by then. */
  handOver(): void {
    // Ends an earlier wait, so two links that arrive before the app is ready don't cause two
    // hand-overs at the same moment.
    this.waiting.unsubscribe();
    this.waiting = combineLatest([
      this.store.select(AuthSelectors.selectUserInitialized),
      this.store.select(AppSelectors.selectIntroFinished),
    ])
      .pipe(
        filter((conditions) => conditions.every(Boolean)),
        take(1),
      )
      .subscribe(() => {
        // Read when the conditions hold and not when the wait began, so a link saved in between is
        // found. With nothing saved, nothing is dispatched.
        const deepLinkData = readNow(this.store, DeepLinkSelectors.selectDeepLinkData);
        if (deepLinkData) this.store.dispatch(DeepLinkActions.handleDeepLinkData({ deepLinkData }));
      });
  }

  private open(session: LinkSession): void {
    const isBranchLink = !!session['+clicked_branch_link'];
    const plainLink = session['+non_branch_link'] as string | undefined;
    // A session without any link leaves the store and a running wait as they are.
    if (!isBranchLink && !plainLink) return;
    // The plain link 'events/12?region=7' becomes deeplinkUrl 'events/12', region '7' and
    // isBranchLink false. Its other parameters are dropped.
    const deepLinkData = isBranchLink
      ? parseDeepLinkData(session)
      : { ...readPlainLink(plainLink), isBranchLink };
    // Comes before `handOver`, which can read the store at once if the conditions already hold.
    this.store.dispatch(DeepLinkActions.saveDeepLinkData({ deepLinkData }));
    if (isBranchLink) this.store.dispatch(BranchActions.openByBranch({ deepLinkData }));
    this.handOver();
  }
}

/** Anybody can make one: it chooses a page, a region and a code, and logs nobody in. */
export function readPlainLink(link?: string): DeepLinkData {
  const parsed = parseDeepLink(link);
  const page = toPage(parsed);
  const { region, promotion_code, promotion_code_label } = parsed.queryParams ?? {};
  return {
    ...(page && { deeplinkUrl: page }),
    ...(region && { region }),
    ...(promotion_code && { promotionCode: promotion_code }),
    ...(promotion_code_label && { promotionCodeLabel: promotion_code_label }),
  };
}

export function parseDeepLinkData(session: LinkSession): DeepLinkData {
  const read = (key: string) => session[key] as string | undefined;
  // The plain link is spread in last, so its page, region and code win over the session's. It
  // brings only keys that have a value and therefore blanks out nothing.
  return {
    isBranchLink: !!session['+clicked_branch_link'],
    nonBranchLink: read('+non_branch_link'),
    branchLinkId: read('~id'),
    url: read('~referring_link'),
    deeplinkUrl: pickDeepLinkPath(session),
    secureToken: read('token'),
    clientToken: read('clienttoken'),
    email: read('email'),
    region: read('region'),
    promotionCode: read('promotion_code'),
    promotionCodeLabel: read('promotion_code_label'),
    feature: read('~feature'),
    channel: read('~channel'),
    campaign: read('~campaign'),
    partner: read('partner'),
    title: read('$marketing_title'),
    firstSession: !!session['+is_first_session'],
    timestamp: new Date().toISOString(),
    ...readPlainLink(read('+non_branch_link')),
  };
}

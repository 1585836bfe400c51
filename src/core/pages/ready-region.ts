import { inject, Injectable } from '@angular/core';
import { createSelector, Store } from '@ngrx/store';
import { take } from 'rxjs';
import { CookiesSelectors } from '../../store/selectors/cookies.selectors';
import { RegionsSelectors } from '../../store/selectors/regions.selectors';
import { RootState } from '../../store/state/root.state';
import { filterNonNull } from './stream';

const selectReadyRegionId = createSelector(
  RegionsSelectors.selectSelectedRegionId,
  CookiesSelectors.cookiesInitialized,
  (regionId, hasSession) => (hasSession ? regionId : undefined),
);

/** Tells a page when it may ask the server, and for which region. */
@Injectable({ providedIn: 'root' })
export class ReadyRegion {
  private readonly store = inject<Store<RootState>>(Store);
  /** Undefined until there is a session. */
  readonly id = this.store.selectSignal(selectReadyRegionId);
  /** Emits once, as soon as there is one. */
  readonly first$ = this.store.select(selectReadyRegionId).pipe(filterNonNull(), take(1));
}

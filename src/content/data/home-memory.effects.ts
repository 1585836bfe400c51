import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { debounceTime, map, takeUntil } from 'rxjs';
import { carryOut } from '../../core/errors/carry-out';
import { StorageService } from '../../core/storage/storage.service';
import { AuthActions } from '../../store/actions/auth.actions';
import { QueryItemActions } from '../../store/actions/query-item.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { StorageKeys } from '../../store/model/storage-keys';
import { QueryItemsSelectors } from '../../store/selectors/query-items.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { HomeMemory } from './home-memory';

/** The answers of a start come within moments. */
const BURST = 500;
/** More don't fit on the first screen. */
const ROWS = 2;

/**
 * Keeps the top of the home tab on the device. At the next start it stands there at once, until the
 * server has said what is new. Events are not kept: nobody should see yesterday's.
 */
@Injectable()
export class HomeMemoryEffects {
  private readonly actions$ = inject(Actions);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly storage = inject(StorageService);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  readonly keep$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(
          QueryItemActions.fetchByGroupIdSuccess,
          QueryItemActions.fetchSubcategoriesSuccess,
          // For another region or user, nothing is left to remember.
          QueryItemActions.resetToDefaultState,
        ),
        debounceTime(BURST),
        // The device has been cleared: the app is about to start anew.
        takeUntil(this.actions$.pipe(ofType(AuthActions.logout, AuthActions.resetAndReloadApp))),
        map(() => JSON.stringify(this.readHome())),
        carryOut((memory) => this.storage.set(StorageKeys.KEY_HOME, memory)),
      ),
    { dispatch: false },
  );

  private readHome(): HomeMemory {
    const groupId = this.saleschannelConfig().APP_CONFIG.queryItemGroups.home;
    const members = readNow(this.store, QueryItemsSelectors.selectQueryItemsByGroupId(groupId));
    const rows = members.toList().take(ROWS);
    return {
      groupId,
      members: [...members.values()],
      rows: [...rows].map(({ id }) => ({
        id,
        items: [...readNow(this.store, QueryItemsSelectors.selectSubcategories(id)).values()],
      })),
    };
  }
}

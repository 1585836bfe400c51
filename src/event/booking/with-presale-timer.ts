import { inject } from '@angular/core';
import { patchState, signalStoreFeature, withHooks, withMethods, withState } from '@ngrx/signals';
import { Store } from '@ngrx/store';
import { ToastActions } from '../../store/actions/toast.actions';

const HOUR = 3_600_000;

/** Tells the visitor when a presale opens while they look at the screen. */
export const withPresaleTimer = () =>
  signalStoreFeature(
    withState({ presaleTimer: undefined as ReturnType<typeof setTimeout> | undefined }),
    withMethods((store, shared = inject(Store)) => ({
      /** Waits for an hour at most: whatever changes on the screen asks again. */
      onPresaleStart(onSale: { presalesStart?: string } | undefined, run: () => void): void {
        clearTimeout(store.presaleTimer());
        const wait = Date.parse(onSale?.presalesStart ?? '') - Date.now();
        const open = () => {
          patchState(store, { presaleTimer: undefined });
          run();
          shared.dispatch(
            ToastActions.create({
              options: { message: 'performance.presaleStart', duration: 2000, position: 'top' },
            }),
          );
        };
        const isSoon = wait > 0 && wait < HOUR;
        patchState(store, { presaleTimer: isSoon ? setTimeout(open, wait + 100) : undefined });
      },
    })),
    withHooks({ onDestroy: ({ presaleTimer }) => clearTimeout(presaleTimer()) }),
  );

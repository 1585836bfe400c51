import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { catchError, concatMap, defer, EMPTY, exhaustMap, filter, finalize, map, of } from 'rxjs';
import { carryOut } from '../../core/errors/carry-out';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { AppUpdateActions } from '../../store/actions/app-update.actions';
import { ToastActions } from '../../store/actions/toast.actions';
import { PaymentSelectors } from '../../store/selectors/payment.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { ROLLBAR } from '../plugins/error-reporter.plugin';
import { LIVE_UPDATE_PLUGIN } from '../plugins/live-update.plugin';

const { updateApp, updateAppError } = AppUpdateActions;

/** Whoever asked for the update hears of its failure. */
const fail = (error: unknown) => [
  updateAppError({ error }),
  ToastActions.create({
    options: { message: 'update.toast.failed.message', position: 'top', duration: 3000 },
  }),
];

/** Looks for a newer version of the app, offers it, and installs it behind the loading overlay. */
@Injectable()
export class AppUpdateEffects {
  private readonly actions$ = inject(Actions);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly liveUpdate = inject(LIVE_UPDATE_PLUGIN);
  private readonly loadingProvider = inject(LoadingProvider);
  private readonly rollbar = inject(ROLLBAR);

  readonly sync$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AppUpdateActions.sync),
      exhaustMap(() =>
        defer(() => this.liveUpdate.sync()).pipe(
          concatMap(() => EMPTY),
          catchError((error: unknown) => of(updateAppError({ error }))),
        ),
      ),
    ),
  );

  readonly checkForUpdate$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AppUpdateActions.checkForUpdate),
      exhaustMap(({ manually }) =>
        defer(() => this.liveUpdate.checkForUpdate()).pipe(
          map((response) => AppUpdateActions.checkForUpdateSuccess({ manually, response })),
          catchError((error: unknown) => (manually ? fail(error) : of(updateAppError({ error })))),
        ),
      ),
    ),
  );

  /** Nobody is disturbed while paying. */
  readonly checkForUpdateSuccess$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AppUpdateActions.checkForUpdateSuccess),
      filter(() => !readNow(this.store, PaymentSelectors.selectOnPaymentPage)),
      filter(({ manually, response }) => response.available || !!manually),
      map(({ response }) => (response.available ? this.offer() : NOTHING_NEW)),
    ),
  );

  readonly updateConfig$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AppUpdateActions.updateConfig),
      concatMap(({ config }) =>
        defer(() => this.liveUpdate.configure(config)).pipe(
          map(() => updateApp()),
          catchError((error: unknown) => of(updateAppError({ error }))),
        ),
      ),
    ),
  );

  readonly updateApp$ = createEffect(() =>
    this.actions$.pipe(
      ofType(updateApp),
      exhaustMap(() =>
        defer(() => this.install()).pipe(
          concatMap((isReady) =>
            isReady ? [AppUpdateActions.reloadApp()] : fail('Extraction failed'),
          ),
          catchError(fail),
          finalize(() => void this.loadingProvider.dismiss()),
        ),
      ),
    ),
  );

  readonly reloadApp$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AppUpdateActions.reloadApp),
        carryOut(async () => {
          await this.loadingProvider.present();
          const isReloading = await this.liveUpdate.reloadApp().catch(() => false);
          if (!isReloading) await this.loadingProvider.dismiss();
        }),
      ),
    { dispatch: false },
  );

  readonly updateAppError$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(updateAppError),
        carryOut(async ({ error }) => this.rollbar.warning('Live update', error)),
      ),
    { dispatch: false },
  );

  private async install(): Promise<boolean> {
    await this.loadingProvider.present({ message: 'update.loading.started' });
    const show = (step: string) => (progress: number) =>
      this.loadingProvider.updateMesssage(`update.loading.progress.${step}`, { progress });
    return (
      (await this.liveUpdate.downloadUpdate(show('download'))) &&
      (await this.liveUpdate.extractUpdate(show('extract')))
    );
  }

  private offer() {
    const sync = () => this.store.dispatch(AppUpdateActions.sync());
    return ToastActions.create({
      options: {
        message: 'update.toast.available.message',
        position: 'top',
        duration: 15_000,
        buttons: [
          { text: 'update.toast.available.later', role: 'cancel' },
          { text: 'update.toast.available.install', role: 'install' },
        ],
      },
      onDidDismiss: {
        cancel: sync,
        timeout: sync,
        install: () => this.store.dispatch(updateApp()),
      },
    });
  }
}

const NOTHING_NEW = ToastActions.create({
  options: { message: 'update.toast.not-available.message', position: 'top', duration: 3000 },
});

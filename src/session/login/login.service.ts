import { ErrorHandler, inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import {
  catchError,
  defer,
  exhaustMap,
  filter,
  finalize,
  firstValueFrom,
  from,
  map,
  of,
  OperatorFunction,
  share,
  takeUntil,
  timer,
} from 'rxjs';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { Overlays } from '../../core/overlay/overlays';
import { untilThere, watchPage } from '../../core/overlay/while-loading';
import { orOpenAnew } from '../../core/server/load-part';
import { ToastActions } from '../../store/actions/toast.actions';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';

/** A second tap starts the way to a screen anew, and takes the sheet over from the first. */
const HANDOVER = 100;

/** Asks the visitor to log in when the app can't go on without a user. */
@Injectable({ providedIn: 'root' })
export class LoginService {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly overlays = inject(Overlays);
  private readonly loadingProvider = inject(LoadingProvider);
  private readonly translate = inject(TranslateService);
  private readonly errorHandler = inject(ErrorHandler);

  /**
   * Opens the login sheet, and emits whether it closes with a user. It is there once, however many
   * ask for it, and goes when nobody waits for it any more.
   */
  readonly sheet$ = defer(() => {
    const sheet = this.create();
    const result = sheet.then(async (modal) => {
      if (!modal) return { data: undefined };
      // A user who is there already closes it at once.
      const closing = modal.onWillDismiss<{ authenticated: boolean }>();
      await modal.present();
      return closing;
    });
    return from(result).pipe(
      map(({ data }) => !!data?.authenticated),
      finalize(() => void sheet.then((modal) => modal?.dismiss()).catch(() => undefined)),
    );
  }).pipe(
    catchError((error) => {
      this.errorHandler.handleError(error);
      const options = {
        message: 'generic.error.UNKNOWN',
        position: 'top',
        duration: 3000,
      } as const;
      this.store.dispatch(ToastActions.create({ options }));
      return of(false);
    }),
    share({ resetOnRefCountZero: () => timer(HANDOVER) }),
  );

  /** For what a page asks. Who is on the way to a page keeps the sheet, though the one below goes. */
  readonly whilePageStays$ = this.sheet$.pipe(takeUntil(this.overlays.cleared$));

  loginWithModal(): Promise<boolean> {
    return firstValueFrom(this.whilePageStays$, { defaultValue: false });
  }

  /** Lets a value pass once there is a user; what comes while the sheet is open is dropped. */
  checkAuthentication<Value>(): OperatorFunction<Value, { payload: Value; justLoggedIn: boolean }> {
    return exhaustMap((payload) =>
      readNow(this.store, AuthSelectors.authenticated)
        ? of({ payload, justLoggedIn: false })
        : this.whilePageStays$.pipe(
            filter((isLoggedIn) => isLoggedIn),
            map(() => ({ payload, justLoggedIn: true })),
          ),
    );
  }

  private async create(): Promise<HTMLIonModalElement | undefined> {
    const isElsewhere = watchPage();
    const files = Promise.all([import('./login.component'), this.overlays.modal()]);
    const [{ LoginComponent }, modals] = await untilThere(this.loadingProvider, orOpenAnew(files));
    if (isElsewhere()) return undefined;
    const modal = await modals.create({
      component: LoginComponent,
      backdropDismiss: false,
      cssClass: 'login-modal',
      htmlAttributes: { 'aria-label': this.translate.instant('auth.title') },
    });
    this.overlays.lasting.add(modal);
    return modal;
  }
}

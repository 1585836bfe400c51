/*
 * Logs the user out, after asking the server for the state of the account. A tap shows the
 * spinner, waits for the answer, closes the spinner and then opens either a sheet that asks for a
 * password or an alert that asks for a yes. Three outcomes are told apart by value: an answer with
 * a tokenState, null when the request failed or took too long, and undefined when the user went
 * elsewhere meanwhile. The logout action is dispatched here by the alert's yes alone.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { catchError, firstValueFrom, of, takeUntil, timeout } from 'rxjs';
import { injectMovingOn } from '../../../core/navigation/moving-on';
import { LoadingProvider } from '../../../core/overlay/loading.provider';
import { Overlays } from '../../../core/overlay/overlays';
import { AuthProvider } from '../../../session/data/auth.provider';
import { AlertActions } from '../../../store/actions/alert.actions';
import { AuthActions } from '../../../store/actions/auth.actions';
import { TokenStates } from '../../../store/model/account.enums';
import { AuthSelectors } from '../../../store/selectors/auth.selectors';
import { RootState } from '../../../store/state/root.state';

/** A server that doesn't answer must not keep the user from leaving. */
const STATE_TIMEOUT = 10_000;
/**
 * An answer with one of these states leads to the password sheet; any other state, and null, lead
 * to the plain confirmation.
 */
const WITHOUT_PASSWORD = [TokenStates.TOKENUSER, TokenStates.SOCIALNETWORKUSER];

/** The part of the user page with the way out. */
@Component({
  selector: 'nv-user-account-overview',
  template: `
    <ion-list>
      <ion-item lines="none">
        <h2>{{ 'user.user-account.title' | translate }}</h2>
      </ion-item>
      <ion-item button [detail]="true" lines="none" (click)="logout()">
        {{ 'user.user-account.logout' | translate }}
      </ion-item>
    </ion-list>
  `,
  styleUrl: '../section.scss',
  imports: [IonItem, IonList, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserAccountOverviewComponent {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly authProvider = inject(AuthProvider);
  private readonly loadingProvider = inject(LoadingProvider);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly movingOn$ = injectMovingOn();
  private readonly email = this.store.selectSignal(AuthSelectors.selectUserEmail);

  protected async logout(): Promise<void> {
    // A second tap during the request ends here. The spinner isn't awaited below, so the request
    // starts without waiting for it to appear.
    if (this.loadingProvider.isLoading) return;
    void this.loadingProvider.present();
    // The order matters: after 10 seconds timeout throws, and catchError, standing behind it,
    // turns that into null just like a failed request. takeUntil comes last, so moving on
    // completes the stream without any value.
    const state$ = this.authProvider.getCurrentUserState$(this.email() ?? '').pipe(
      timeout(STATE_TIMEOUT),
      // Whoever can't be asked may leave all the same.
      catchError(() => of(null)),
      takeUntil(this.movingOn$),
    );
    // Without the default, firstValueFrom would reject when the stream completes empty. With
    // undefined, moving on stays distinct from the null of a failed request.
    const answer = await firstValueFrom(state$, { defaultValue: undefined });
    // Closing late, the overlay would take the focus out of the question that follows.
    await this.loadingProvider.dismiss();
    // Who has moved on is asked nothing on the next page.
    if (answer === undefined) return;
    if (answer && WITHOUT_PASSWORD.includes(answer.tokenState)) await this.askForPassword();
    else this.askForConfirmation();
  }

  private async askForPassword(): Promise<void> {
    await this.overlays.openSheet({
      component:
        import('../../../session/login/logout-prompt/logout-password-prompt.component').then(
          ({ LogoutPasswordPromptComponent }) => LogoutPasswordPromptComponent,
        ),
    });
  }

  /**
   * Header and message leave as keys, while the texts of the buttons are translated here, at the
   * moment of the tap.
   */
  private askForConfirmation(): void {
    const options = {
      header: 'auth.logout.popup.confirm.title',
      message: 'auth.logout.popup.confirm.message',
      buttons: [
        { text: this.translate.instant('auth.logout.popup.confirm.no'), role: 'cancel' },
        {
          text: this.translate.instant('auth.logout.popup.confirm.yes'),
          // Runs when the user says yes. The other button has just the role cancel and no handler,
          // so it leaves the session as it is.
          handler: () => this.store.dispatch(AuthActions.logout()),
        },
      ],
    };
    this.store.dispatch(AlertActions.create({ options }));
  }
}

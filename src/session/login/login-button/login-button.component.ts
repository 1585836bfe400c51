import { ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { LoginService } from '../login.service';

let instances = 0;

/** For pages that have more to show to a user. They follow the user in the store by themselves. */
@Component({
  selector: 'nv-login-button',
  template: `
    <ion-button expand="block" [id]="'open-login-modal-' + instanceId" (click)="login()">
      {{ 'button.loginregister' | translate }}
    </ion-button>
  `,
  styles: `
    :host {
      display: block;
      padding-top: var(--nv-space-4);
    }

    ion-button {
      min-height: 48px;
      margin: 0;
    }
  `,
  imports: [IonButton, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoginButtonComponent {
  protected readonly instanceId = String(++instances);
  private readonly destroyRef = inject(DestroyRef);
  private readonly loginService = inject(LoginService);

  /** The sheet goes with the button: without a server, stored tickets open on the page below. */
  protected login(): void {
    this.loginService.whilePageStays$.pipe(takeUntilDestroyed(this.destroyRef)).subscribe();
  }
}

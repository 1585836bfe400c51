/*
 * Shows the open credits from the store and takes in codes for further ones. Opening the page
 * dispatches a fetch, and the actions that follow decide whether it counts as loading, loaded or
 * failed, while the credits themselves come from a selector. A code that the input component has
 * had validated comes back to the page, which redeems it if it is for a credit and otherwise
 * returns it with a notice.
 */
import { ChangeDetectionStrategy, Component, inject, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { Overlays } from '../../../core/overlay/overlays';
import { CreditsActions } from '../../../store/actions/credits.actions';
import { SpecialCodeType } from '../../../store/model/seat.enums';
import { SpecialCode } from '../../../store/model/special-code';
import { CreditsSelectors } from '../../../store/selectors/credits.selectors';
import { RootState } from '../../../store/state/root.state';
import { BackButtonComponent } from '../../../ui/back-button/back-button.component';
import { FailedNoteComponent } from '../../../ui/failed-note/failed-note.component';
import { SpecialCodeInputComponent } from '../../codes/input/special-code-input.component';
import { SpecialCodeProvider } from '../../codes/special-code.provider';
import { CreditItemComponent } from '../item/credit-item.component';

type Loading = 'loading' | 'loaded' | 'failed';

/** The customer's credits, and a field for the code of another one. */
@Component({
  selector: 'nv-page-credit-redeem',
  templateUrl: './credit-redeem.page.html',
  styleUrl: './credit-redeem.page.scss',
  imports: [
    BackButtonComponent,
    CreditItemComponent,
    FailedNoteComponent,
    IonButtons,
    IonContent,
    IonHeader,
    IonTitle,
    IonToolbar,
    SpecialCodeInputComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class CreditRedeemPage {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly specialCodeProvider = inject(SpecialCodeProvider);
  private readonly overlays = inject(Overlays);
  /**
   * Can be read only once the view exists, which holds for the handler below, as it answers to
   * that very component.
   */
  private readonly entry = viewChild.required(SpecialCodeInputComponent);

  protected readonly credits = this.store.selectSignal(CreditsSelectors.selectOpenCredits);
  /**
   * Subscribes while the fields are set up, hence before the constructor dispatches the first
   * fetch. The state follows the latest of the three actions, whoever dispatched it, so a fetch
   * after a failure leads from 'failed' back to 'loading'.
   */
  protected readonly loading = toSignal(
    inject(Actions).pipe(
      ofType(CreditsActions.fetch, CreditsActions.fetchSuccess, CreditsActions.fetchError),
      map(({ type }): Loading => {
        if (type === CreditsActions.fetch.type) return 'loading';
        return type === CreditsActions.fetchError.type ? 'failed' : 'loaded';
      }),
    ),
    { initialValue: 'loading' },
  );

  constructor() {
    this.load();
  }

  protected load(): void {
    this.store.dispatch(CreditsActions.fetch());
  }

  /**
   * Only CREDIT is redeemed here. The answer isn't read in this place, since the list is drawn
   * from the store.
   */
  protected handleValidationResponse({ type, specialCode = '' }: SpecialCode): void {
    if (type === SpecialCodeType.CREDIT) {
      this.entry().redeem(this.specialCodeProvider.redeemCreditCode$(specialCode)).subscribe();
      return;
    }
    // Any other type ends here without a request to redeem it: the code goes back into the field,
    // where the customer can still copy it, and the popup isn't waited for.
    this.entry().giveBack();
    void this.overlays.ask({ subHeader: 'specialcode.popup.ispromocode', buttons: ['Ok'] });
  }
}

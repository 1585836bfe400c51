/*
 * Loads the cards of the user and finds out whether another one can be added. The stream behind
 * `canAdd` drives both: when the user is logged in, it starts the load on the side and asks for
 * the payment types that can be stored. The cards shown come from the store; of the load itself
 * only a failure is used here.
 */
import { ChangeDetectionStrategy, Component, ErrorHandler, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { arrowForward, createOutline } from 'ionicons/icons';
import { catchError, filter, map, of, switchMap, tap } from 'rxjs';
import { CreditCardProvider } from '../../../payment/cards/credit-card.provider';
import { CreditCardItemComponent } from '../../../payment/cards/row/credit-card-item.component';
import { PaymentService } from '../../../payment/data/payment.service';
import { NewCard } from '../../../payment/methods/new-card';
import { PaymentActions } from '../../../store/actions/payment.actions';
import { CreditCardInfo } from '../../../store/model/payment';
import { AuthSelectors } from '../../../store/selectors/auth.selectors';
import { PayoneSelectors } from '../../../store/selectors/payone.selectors';
import { RootState } from '../../../store/state/root.state';
import { FailedNoteComponent } from '../../../ui/failed-note/failed-note.component';

/** The cards on the account, read anew with each login. */
@Component({
  selector: 'nv-user-payment-overview',
  templateUrl: './user-payment-overview.component.html',
  styleUrls: ['../section.scss', './user-payment-overview.component.scss'],
  imports: [
    CreditCardItemComponent,
    FailedNoteComponent,
    IonButton,
    IonIcon,
    IonItem,
    IonList,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserPaymentOverviewComponent {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly creditCardProvider = inject(CreditCardProvider);
  private readonly paymentService = inject(PaymentService);
  private readonly newCard = inject(NewCard);
  private readonly errorHandler = inject(ErrorHandler);
  /**
   * `takeUntilDestroyed` without an argument needs an injection context, so it is applied here and
   * not in `load`, which also runs later. Each call of `load` subscribes to this same observable.
   */
  private readonly cards$ = this.creditCardProvider
    .fetchCreditCardInfos$()
    .pipe(takeUntilDestroyed());
  protected readonly creditCards = this.store.selectSignal(PayoneSelectors.selectCreditCards);
  protected readonly hasFailed = signal(false);
  /**
   * `toSignal` subscribes at once, and if the user is logged in already, `load` runs during this
   * initializer. The fields that it uses, such as `cards$` and `hasFailed`, must therefore stay
   * above. A failed request becomes null, then an empty list, then false; since the error is
   * caught inside `switchMap`, the outer stream survives for the next login.
   */
  protected readonly canAdd = toSignal(
    this.store.select(AuthSelectors.authenticated).pipe(
      filter(Boolean),
      tap(() => this.load()),
      switchMap(() =>
        this.paymentService.fetchStorablePaymentProcessingTypes$().pipe(catchError(() => of(null))),
      ),
      // A card whose vendor has no key here would open an empty form.
      map((answer) =>
        (answer?.storablePaymentProcessingTypes ?? []).some((type) =>
          this.newCard.isPossible(type),
        ),
      ),
    ),
  );

  constructor() {
    addIcons({ arrowForward, createOutline });
  }

  /**
   * Clears the old failure first, so that a new attempt does not start with the error still
   * showing.
   */
  protected load(): void {
    this.hasFailed.set(false);
    this.cards$.subscribe({
      // With a callback of its own the error would go no further, so it is also handed to the
      // global handler.
      error: (error) => {
        this.hasFailed.set(true);
        this.errorHandler.handleError(error);
      },
    });
  }

  protected managePaymentMethods(): void {
    void this.router.navigate(['payment', 'info'], { relativeTo: this.route });
  }

  protected openCreditCardModal(): void {
    this.store.dispatch(PaymentActions.openCreditCardModal());
  }

  protected deleteCard({ id }: CreditCardInfo): void {
    // Only undefined is left out; an id of 0 would still be deleted.
    if (id !== undefined) this.creditCardProvider.deleteCreditCard(id);
  }
}

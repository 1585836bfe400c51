/*
 * Shows the stored cards from the store and loads them if the store has none yet. The request and
 * the display are apart: load() watches its stream for errors only, while the cards arrive through
 * the creditCards signal. Whether another card can be added is asked separately, so a failure
 * there leaves the list alone. Adding is dispatched as an action, and deleting is handed to the
 * provider.
 */
import { ChangeDetectionStrategy, Component, ErrorHandler, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { add } from 'ionicons/icons';
import { catchError, map, of } from 'rxjs';
import { PaymentActions } from '../../../store/actions/payment.actions';
import { CreditCardInfo } from '../../../store/model/payment';
import { PayoneSelectors } from '../../../store/selectors/payone.selectors';
import { RootState } from '../../../store/state/root.state';
import { BackButtonComponent } from '../../../ui/back-button/back-button.component';
import { EmptyComponent } from '../../../ui/empty/empty.component';
import { PaymentService } from '../../data/payment.service';
import { NewCard } from '../../methods/new-card';
import { CreditCardProvider } from '../credit-card.provider';
import { CreditCardItemComponent } from '../row/credit-card-item.component';

/** The cards on the customer's account: to look at, to delete, and to add another. */
@Component({
  selector: 'nv-page-payment-info',
  templateUrl: './payment-info.page.html',
  styleUrl: './payment-info.page.scss',
  imports: [
    BackButtonComponent,
    CreditCardItemComponent,
    EmptyComponent,
    IonButton,
    IonButtons,
    IonContent,
    IonHeader,
    IonIcon,
    IonTitle,
    IonToolbar,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class PaymentInfoPage {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly provider = inject(CreditCardProvider);
  private readonly newCard = inject(NewCard);
  private readonly errorHandler = inject(ErrorHandler);
  protected readonly creditCards = this.store.selectSignal(PayoneSelectors.selectCreditCards);
  protected readonly hasFailed = signal(false);
  /**
   * Undefined until the server has answered. One storable type that can be set up here is enough
   * for true; an empty answer or a failed request gives false, so the customer is offered nothing
   * that may not work.
   */
  protected readonly canAdd = toSignal(
    inject(PaymentService)
      .fetchStorablePaymentProcessingTypes$()
      .pipe(
        map((answer) =>
          (answer?.storablePaymentProcessingTypes ?? []).some((type) =>
            this.newCard.isPossible(type),
          ),
        ),
        catchError(() => of(false)),
      ),
  );
  /**
   * takeUntilDestroyed() without an argument needs an injection context, which a field has and a
   * later tap on retry has not. So the stream is built once here, and load() subscribes to it as
   * often as needed.
   */
  private readonly loading$ = this.provider.fetchCreditCardInfos$().pipe(takeUntilDestroyed());

  constructor() {
    addIcons({ add });
    // An empty list counts as loaded, since an empty array is truthy. A customer without cards
    // causes no new request on the next visit.
    if (!this.creditCards()) this.load();
  }

  protected load(): void {
    // Cleared first, so that the error of the last attempt goes away while the new one is running.
    this.hasFailed.set(false);
    this.loading$.subscribe({
      error: (error) => {
        this.hasFailed.set(true);
        this.errorHandler.handleError(error);
      },
    });
  }

  protected addCreditCard(): void {
    this.store.dispatch(PaymentActions.openCreditCardModal());
  }

  protected deleteCard({ id }: CreditCardInfo): void {
    // Compared with undefined and not just tested, so that an id of 0 would still be deleted.
    if (id !== undefined) this.provider.deleteCreditCard(id);
  }
}

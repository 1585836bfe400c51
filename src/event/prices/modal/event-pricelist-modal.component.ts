import { ChangeDetectionStrategy, Component, ElementRef, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { NavController } from '@ionic/angular/nav-controller';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, map, of, switchMap } from 'rxjs';
import { PricesProvider } from '../../../reservation/prices/prices.provider';
import { SafeHtmlPipe } from '../../../store/format/safe-html.pipe';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { Id } from '../../../store/model/key';
import { AppTicketPrice, withDefaultLast } from '../../../store/model/price';
import { Promotion } from '../../../store/model/promotion';
import { QueryItem } from '../../../store/model/query-item';
import { PromotionSelectors } from '../../../store/selectors/promotion.selectors';
import { follow } from '../../../store/state/access';
import { RootState } from '../../../store/state/root.state';
import { CloseButtonComponent } from '../../../ui/close-button/close-button.component';
import { DynamicHeaderDirective } from '../../../ui/directives/dynamic-header.directive';
import { TitleComponent } from '../../../ui/title/title.component';
import { PriceGroupComponent } from './price-group.component';
import { PromotionDates } from './promotion-dates';

/** All prices of a performance, and the promotions of its event. */
@Component({
  selector: 'nv-event-pricelist-modal',
  templateUrl: './event-pricelist-modal.component.html',
  styleUrl: './event-pricelist-modal.component.scss',
  imports: [
    CloseButtonComponent,
    DynamicHeaderDirective,
    IonButton,
    IonButtons,
    IonContent,
    IonHeader,
    IonTitle,
    IonToolbar,
    PriceGroupComponent,
    SafeHtmlPipe,
    TitleComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventPricelistModalComponent {
  readonly eventId = input.required<Id>();
  readonly performanceId = input.required<Id>();
  private readonly store = inject<Store<RootState>>(Store);
  private readonly pricesProvider = inject(PricesProvider);
  private readonly navController = inject(NavController);
  private readonly promotionDates = inject(PromotionDates);
  private readonly edition = inject(SALESCHANNEL_CONFIG)().SALESCHANNEL;
  protected readonly host = inject<ElementRef<HTMLElement>>(ElementRef);

  protected readonly promotions = follow(this.store, () =>
    PromotionSelectors.selectPromotionsForEvent(this.eventId()),
  );
  /** The regular ones. Those in the store may be of a quota, and the seat plan and the cart need them. */
  protected readonly groups = toSignal<AppTicketPrice[] | 'failed'>(
    toObservable(this.performanceId).pipe(
      switchMap((performanceId) =>
        this.pricesProvider.fetchPrices$({ performanceId }).pipe(
          map((answer) => withDefaultLast(answer?.items ?? [])),
          catchError(() => of('failed' as const)),
        ),
      ),
    ),
  );

  protected readonly lines = [1, 2, 3, 4, 5];

  /** Where this edition says more about the promotion. */
  protected linkOf({ allQueryItemLinks }: Promotion) {
    return allQueryItemLinks?.[this.edition];
  }

  protected async openDateSelection(promotion: Promotion): Promise<void> {
    const performanceId = await this.promotionDates.choose(
      promotion,
      this.eventId(),
      this.performanceId(),
    );
    if (performanceId) await this.dismiss({ eventId: this.eventId(), performanceId });
  }

  protected async openQueryItemPage(queryItem: QueryItem): Promise<void> {
    await this.dismiss();
    await this.navController.navigateForward(queryItem.appRoute ?? '', { state: { queryItem } });
  }

  protected async dismiss(result?: { eventId: Id; performanceId: string }): Promise<void> {
    await this.host.nativeElement.closest('ion-modal')?.dismiss(result);
  }
}

import { CurrencyPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { SeatReservationLabelsComponent } from '../../reservation/seat-labels/seat-reservation-labels.component';
import { FilterGapSeatsPipe } from '../../store/format/filter-gap-seats.pipe';
import { PerformanceReservationSelectors } from '../../store/selectors/performance-reservation.selectors';
import { follow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { BackButtonComponent } from '../../ui/back-button/back-button.component';

/** Stands in for the cart and the checkout: what is on hold, and what it costs. */
@Component({
  selector: 'nv-held-seats-page',
  templateUrl: './held-seats.page.html',
  imports: [
    BackButtonComponent,
    CurrencyPipe,
    FilterGapSeatsPipe,
    IonButtons,
    IonContent,
    IonHeader,
    IonItem,
    IonLabel,
    IonList,
    IonTitle,
    IonToolbar,
    SeatReservationLabelsComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class HeldSeatsPage {
  readonly performanceId = input.required<string>();
  private readonly store = inject<Store<RootState>>(Store);
  private readonly loadingProvider = inject(LoadingProvider);
  protected readonly selected = follow(this.store, () =>
    PerformanceReservationSelectors.selectSelected(this.performanceId()),
  );

  ionViewWillEnter(): void {
    void this.loadingProvider.dismiss();
  }
}

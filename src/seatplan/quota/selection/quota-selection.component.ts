import { ChangeDetectionStrategy, Component, ElementRef, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe } from '@ngx-translate/core';
import { QuotaSeatStatePipe } from '../../../store/format/quota-seat-state.pipe';
import { SafeHtmlPipe } from '../../../store/format/safe-html.pipe';
import { SeatState } from '../../../store/model/event.enums';
import { Id } from '../../../store/model/key';
import { Performance } from '../../../store/model/performance';
import { Quota, REGULAR_TICKETS } from '../../../store/model/quota';
import { CloseButtonComponent } from '../../../ui/close-button/close-button.component';
import { DynamicHeaderDirective } from '../../../ui/directives/dynamic-header.directive';

/** What each quota is, and the way into it. */
@Component({
  selector: 'nv-quota-selection',
  templateUrl: './quota-selection.component.html',
  styleUrl: './quota-selection.component.scss',
  imports: [
    CloseButtonComponent,
    DynamicHeaderDirective,
    IonButton,
    IonButtons,
    IonContent,
    IonHeader,
    IonTitle,
    IonToolbar,
    QuotaSeatStatePipe,
    SafeHtmlPipe,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuotaSelectionComponent {
  readonly nonQuotaSeatState = input<SeatState>();
  readonly quotaSeatStates = input<Performance['quotaSeatStates']>([]);
  readonly availableQuotas = input<readonly Quota[]>([]);
  protected readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  protected readonly full = SeatState.FULL;
  protected readonly regularTickets = REGULAR_TICKETS;

  protected close(choice?: { quotaId: Id }): void {
    void this.host.nativeElement.closest('ion-modal')?.dismiss(choice);
  }
}

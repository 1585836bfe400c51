/*
 * Shows a house's entry regulations and hands the visitor's answer back as the data of the
 * surrounding ion-modal. ReservationHooks opens it and goes on only when `canContinue` comes back
 * true.
 */
import { ChangeDetectionStrategy, Component, ElementRef, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { LinkService } from '../../core/navigation/link.service';
import { SafeHtmlPipe } from '../../store/format/safe-html.pipe';
import { PartnerInformation } from '../../store/model/event';

/** The house's terms of entry, to be accepted before its seats are reserved. */
@Component({
  selector: 'nv-entry-regulations-modal',
  templateUrl: './entry-regulations-modal.component.html',
  styleUrl: './entry-regulations-modal.component.scss',
  imports: [IonButton, IonContent, SafeHtmlPipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EntryRegulationsModalComponent {
  readonly partnerInformation = input.required<PartnerInformation>();
  private readonly linkService = inject(LinkService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected openLink(): void {
    void this.linkService.open(this.partnerInformation().entryRegulationsLink);
  }

  protected close(canContinue: boolean): void {
    // The modal is looked up from the host element outwards; where there is none, the call does
    // nothing. A sheet that closes without this data counts as a no in ReservationHooks.
    void this.host.closest('ion-modal')?.dismiss({ canContinue });
  }
}

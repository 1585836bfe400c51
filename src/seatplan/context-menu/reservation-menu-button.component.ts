import { ChangeDetectionStrategy, Component, computed, ElementRef, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { optionsOutline } from 'ionicons/icons';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';

/** Opens the side menu from a page's header. */
@Component({
  selector: 'nv-reservation-menu-button',
  template: `
    <ion-button [attr.aria-label]="'seatplan.context-menu.title' | translate" (click)="toggle()">
      <ion-icon slot="icon-only" aria-hidden="true" [name]="icon()" />
    </ion-button>
  `,
  // Inline, it would sink below the title with large text.
  styles: ':host { display: inline-flex; }',
  imports: [IonButton, IonIcon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReservationMenuButtonComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  protected readonly icon = computed(
    () =>
      this.saleschannelConfig().APP_CONFIG.pages.reservationContextMenu?.icon ?? 'options-outline',
  );

  constructor() {
    addIcons({ optionsOutline });
  }

  /** Not by its name: the page below may have the same one. */
  protected toggle(): void {
    void this.host.closest('.ion-page')?.querySelector('ion-menu')?.toggle();
  }
}

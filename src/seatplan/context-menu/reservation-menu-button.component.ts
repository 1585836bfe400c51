import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { MenuController } from '@ionic/angular/menu-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { optionsOutline } from 'ionicons/icons';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { RESERVATION_MENU } from './reservation-menu.component';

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
  private readonly menus = inject(MenuController);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  protected readonly icon = computed(
    () =>
      this.saleschannelConfig().APP_CONFIG.pages.reservationContextMenu?.icon ?? 'options-outline',
  );

  constructor() {
    addIcons({ optionsOutline });
  }

  protected toggle(): void {
    void this.menus.toggle(RESERVATION_MENU);
  }
}

import { ChangeDetectionStrategy, Component, inject, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCard } from '@ionic/angular/ion-card';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { heartOutline } from 'ionicons/icons';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { ForwardArrowComponent } from '../../ui/forward-arrow/forward-arrow.component';

/** Somebody without wishes learns how to make one. */
@Component({
  selector: 'nv-no-favourites',
  template: `
    <ion-card [mode]="mode">
      <span class="chip">
        <ion-icon name="heart-outline" color="primary" aria-hidden="true" />
        {{ 'favourites.noselected.chip' | translate }}
      </span>
      <p>{{ 'favourites.noselected.text' | translate }}</p>
      <img src="assets/images/favourites/hearts.svg" alt="" />
      <ion-button fill="outline" (click)="nvSearch.emit()">
        {{ 'favourites.noselected.button' | translate }}
        <nv-forward-arrow slot="end" />
      </ion-button>
    </ion-card>
  `,
  styleUrl: './no-favourites.component.scss',
  imports: [ForwardArrowComponent, IonButton, IonCard, IonIcon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NoFavouritesComponent {
  readonly nvSearch = output();
  protected readonly mode = inject(SALESCHANNEL_CONFIG)().APP_CONFIG.mode?.cardMode;

  constructor() {
    addIcons({ heartOutline });
  }
}

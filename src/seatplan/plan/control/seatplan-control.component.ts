/*
 * Two icon buttons turn a click into an output and leave the zooming to the host, so no zoom state
 * is kept here. The icons are hidden from screen readers, which get the translated labels of the
 * buttons instead.
 */
import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { add, remove } from 'ionicons/icons';

/** Zooms for those who don't pinch. */
@Component({
  selector: 'nv-seatplan-control',
  template: `
    <ion-button
      fill="clear"
      color="dark"
      [attr.aria-label]="'seatplan.control.zoom-in' | translate"
      (click)="nvZoomIn.emit()"
    >
      <ion-icon slot="icon-only" name="add" aria-hidden="true" />
    </ion-button>
    <ion-button
      fill="clear"
      color="dark"
      [attr.aria-label]="'seatplan.control.zoom-out' | translate"
      (click)="nvZoomOut.emit()"
    >
      <ion-icon slot="icon-only" name="remove" aria-hidden="true" />
    </ion-button>
  `,
  styleUrl: './seatplan-control.component.scss',
  imports: [IonButton, IonIcon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SeatplanControlComponent {
  readonly nvZoomIn = output();
  readonly nvZoomOut = output();

  constructor() {
    // An ion-icon given by name looks it up among the registered ones, so each name used in the
    // template has to be added here.
    addIcons({ add, remove });
  }
}

/*
 * Shows an icon button whose click is passed on as an output without a value, and leaves the
 * closing to whoever uses it.
 */
import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { close } from 'ionicons/icons';

/** The cross at the end of a sheet's header. */
@Component({
  selector: 'nv-close-button',
  imports: [IonButton, IonIcon, TranslatePipe],
  template: `
    <ion-button (click)="nvClick.emit()" [attr.aria-label]="'button.close' | translate">
      <ion-icon slot="icon-only" name="close" aria-hidden="true" />
    </ion-button>
  `,
  styles: ':host { display: inline-flex; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CloseButtonComponent {
  readonly nvClick = output();

  constructor() {
    // The template asks for the icon by the name "close"; without this it would depend on someone
    // else having registered it.
    addIcons({ close });
  }
}

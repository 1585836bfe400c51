import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { arrowForward, chevronForward } from 'ionicons/icons';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';

const ARROW = 'arrow-forward';

/** Says that there is more behind it, in the shape that the edition likes. */
@Component({
  selector: 'nv-forward-arrow',
  template: `<ion-icon [name]="name()" aria-hidden="true" />`,
  styles: `
    :host {
      display: inline-flex;
    }
  `,
  imports: [IonIcon],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ForwardArrowComponent {
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  protected readonly name = computed(
    () => this.saleschannelConfig().APP_CONFIG.icons?.[ARROW] ?? ARROW,
  );

  constructor() {
    addIcons({ arrowForward, chevronForward });
  }
}

import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { addIcons } from 'ionicons';
import { arrowForward } from 'ionicons/icons';

/**
 * The one button that leads on, at the bottom of a page. The page puts in what it needs by
 * attribute: `buttonLabel`, `paypalSmartButton` and, in the large form, `additionalContent`
 * (a price beside the button) and `infoLabel` (a line below it).
 */
@Component({
  selector: 'nv-footer',
  templateUrl: './footer.component.html',
  styleUrl: './footer.component.scss',
  imports: [IonButton, IonIcon, IonSpinner],
  host: {
    '[class.large]': 'large()',
    '[class.coloured]': '!!color()',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FooterComponent {
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly color = input<string>();
  readonly loading = input(false, { transform: booleanAttribute });
  readonly large = input(false, { transform: booleanAttribute });
  /** The wallet's own button in place of ours. It is built before it shows. */
  readonly displayPayPal = input(false, { transform: booleanAttribute });
  readonly nvClick = output();

  constructor() {
    addIcons({ arrowForward });
  }
}

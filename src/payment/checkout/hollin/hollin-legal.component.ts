import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { TranslatePipe } from '@ngx-translate/core';
import { SafeHtmlPipe } from '../../../store/format/safe-html.pipe';
import { PaymentAgbComponent } from '../../terms/payment-agb.component';

/** What applies to a purchase of a house that sells its own tickets: nobody stands between. */
@Component({
  selector: 'nv-hollin-legal',
  templateUrl: './hollin-legal.component.html',
  styleUrl: '../../terms/payment-agb.component.scss',
  styles: 'h2 { text-transform: uppercase; }',
  imports: [IonCheckbox, SafeHtmlPipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HollinLegalComponent extends PaymentAgbComponent {}

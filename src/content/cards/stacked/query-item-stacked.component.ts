import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCard } from '@ionic/angular/ion-card';
import { SafeHtmlPipe } from '../../../store/format/safe-html.pipe';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { ImageComponent } from '../../../ui/image/image.component';
import { QueryItemBase } from '../query-item-base';

/** Title, picture, text and button, one under the other; beside each other where there is room. */
@Component({
  selector: 'nv-query-item-stacked',
  templateUrl: './query-item-stacked.component.html',
  styleUrl: './query-item-stacked.component.scss',
  imports: [ImageComponent, IonButton, IonCard, SafeHtmlPipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QueryItemStackedComponent extends QueryItemBase {
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  protected readonly cardMode = computed(() => this.saleschannelConfig().APP_CONFIG.mode?.cardMode);
}

import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCard } from '@ionic/angular/ion-card';
import { SafeHtmlPipe } from '../../../store/format/safe-html.pipe';
import { ModeDirective } from '../../../ui/directives/mode.directive';
import { ImageComponent } from '../../../ui/image/image.component';
import { QueryItemBase } from '../query-item-base';

/** Title, picture, text and button, one under the other; beside each other where there is room. */
@Component({
  selector: 'nv-query-item-stacked',
  templateUrl: './query-item-stacked.component.html',
  styleUrl: './query-item-stacked.component.scss',
  imports: [ImageComponent, IonButton, IonCard, ModeDirective, SafeHtmlPipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QueryItemStackedComponent extends QueryItemBase {}

import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { ForwardArrowComponent } from '../../ui/forward-arrow/forward-arrow.component';

/** A part of the event page in short: an icon, a heading and a few words. A tap anywhere opens it. */
@Component({
  selector: 'nv-event-row',
  templateUrl: './event-row.component.html',
  styleUrl: './event-row.component.scss',
  imports: [ForwardArrowComponent, IonIcon],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventRowComponent {
  readonly heading = input.required<string>();
  readonly icon = input<string>();
  readonly iconLabel = input<string>();
  /** It says everything already. */
  readonly plain = input(false, { transform: booleanAttribute });
  readonly nvClick = output();
}

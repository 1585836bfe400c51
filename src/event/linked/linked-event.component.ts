/*
 * Draws one event as a button with a rounded picture and its name, and on a click emits that same
 * event object, so the parent decides what follows. A missing image, or one with an empty source,
 * falls back to the default picture among the assets.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LinkedEvent } from '../../store/model/event';
import { ImageComponent } from '../../ui/image/image.component';

/** Another event, as a small picture with its name. */
@Component({
  selector: 'nv-linked-event',
  template: `
    <button type="button" (click)="nvClick.emit(event())">
      <nv-img
        shape="rounded"
        [src]="event().image?.src || 'assets/images/event/default_event_item.jpg'"
        [alt]="'performance.linked-events.image' | translate"
      />
      <strong>{{ event().name }}</strong>
    </button>
  `,
  styleUrl: './linked-event.component.scss',
  imports: [ImageComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LinkedEventComponent {
  readonly event = input.required<LinkedEvent>();
  readonly nvClick = output<LinkedEvent>();
}

/*
 * Shows one message as a row and marks it unread when clicked is exactly false, so a row without a
 * message is not marked.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RelativeTimePipe } from '../../../store/format/relative-time.pipe';
import { SafeHtmlPipe } from '../../../store/format/safe-html.pipe';
import { Message } from '../../../store/model/message';
import { ImageComponent } from '../../../ui/image/image.component';

/** A message in the list. Without one, the shape of it. */
@Component({
  selector: 'nv-message-row',
  templateUrl: './message-row.component.html',
  styleUrl: './message-row.component.scss',
  imports: [ImageComponent, RelativeTimePipe, SafeHtmlPipe, TranslatePipe],
  host: { '[class.unread]': 'message()?.clicked === false' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MessageRowComponent {
  readonly message = input<Message>();
  /**
   * Handed in from outside: under OnPush a new value gets the row checked again.
   */
  readonly now = input<number>();
}

import { ChangeDetectionStrategy, Component } from '@angular/core';
import { SafeHtmlPipe } from '../../../store/format/safe-html.pipe';
import { ImageComponent } from '../../../ui/image/image.component';
import { QueryItemBase } from '../query-item-base';

/** A picture with a title and a short text under it, in one frame. */
@Component({
  selector: 'nv-query-item-host-card',
  templateUrl: './query-item-host-card.component.html',
  styleUrl: './query-item-host-card.component.scss',
  imports: [SafeHtmlPipe, ImageComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QueryItemHostCardComponent extends QueryItemBase {}

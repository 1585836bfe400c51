import { ChangeDetectionStrategy, Component } from '@angular/core';
import { SafeHtmlPipe } from '../../../store/format/safe-html.pipe';
import { ForwardArrowComponent } from '../../../ui/forward-arrow/forward-arrow.component';
import { ImageComponent } from '../../../ui/image/image.component';
import { QueryItemBase } from '../query-item-base';

/** A tall picture with a title and a button. */
@Component({
  selector: 'nv-query-item-full',
  templateUrl: './query-item-full.component.html',
  styleUrl: './query-item-full.component.scss',
  imports: [ForwardArrowComponent, ImageComponent, SafeHtmlPipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QueryItemFullComponent extends QueryItemBase {}

import { ChangeDetectionStrategy, Component } from '@angular/core';
import { SafeHtmlPipe } from '../../../store/format/safe-html.pipe';
import { ForwardArrowComponent } from '../../../ui/forward-arrow/forward-arrow.component';
import { ImageComponent } from '../../../ui/image/image.component';
import { QueryItemBase } from '../query-item-base';

/** A title on a picture or on a colour. */
@Component({
  selector: 'nv-query-item-text-over',
  templateUrl: './query-item-text-over.component.html',
  styleUrl: './query-item-text-over.component.scss',
  imports: [ForwardArrowComponent, ImageComponent, SafeHtmlPipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QueryItemTextOverComponent extends QueryItemBase {}

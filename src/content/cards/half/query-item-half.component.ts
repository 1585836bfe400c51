import { ChangeDetectionStrategy, Component } from '@angular/core';
import { SafeHtmlPipe } from '../../../store/format/safe-html.pipe';
import { ForwardArrowComponent } from '../../../ui/forward-arrow/forward-arrow.component';
import { ImageComponent } from '../../../ui/image/image.component';
import { QueryItemBase } from '../query-item-base';

/** A low picture with a title and a few words. */
@Component({
  selector: 'nv-query-item-half',
  templateUrl: './query-item-half.component.html',
  styleUrl: './query-item-half.component.scss',
  imports: [ForwardArrowComponent, ImageComponent, SafeHtmlPipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QueryItemHalfComponent extends QueryItemBase {}

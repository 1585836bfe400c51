import { ChangeDetectionStrategy, Component } from '@angular/core';
import { SafeHtmlPipe } from '../../../store/format/safe-html.pipe';
import { QueryItemBase } from '../query-item-base';

/** A line of text that leads somewhere. */
@Component({
  selector: 'nv-query-item-text',
  templateUrl: './query-item-text.component.html',
  styleUrl: './query-item-text.component.scss',
  imports: [SafeHtmlPipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QueryItemTextComponent extends QueryItemBase {}

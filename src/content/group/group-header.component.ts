import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { SafeHtmlPipe } from '../../store/format/safe-html.pipe';
import { GroupHeaderDisplayType } from '../../store/model/content.enums';
import { QueryItem } from '../../store/model/query-item';
import { ForwardArrowComponent } from '../../ui/forward-arrow/forward-arrow.component';

/** The heading of a group. The whole of it leads to the group's own page. */
@Component({
  selector: 'nv-group-header',
  templateUrl: './group-header.component.html',
  styleUrl: './group-header.component.scss',
  imports: [ForwardArrowComponent, NgTemplateOutlet, SafeHtmlPipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GroupHeaderComponent {
  readonly group = input.required<QueryItem>();
  readonly type = input<GroupHeaderDisplayType>();
  /** Without one there is no chip; 0 keeps its place until the number is known. */
  readonly count = input<number>();
  readonly hideArrow = input<boolean>();
  readonly isLoading = input(false);
  readonly nvClick = output();
  protected readonly types = GroupHeaderDisplayType;
}

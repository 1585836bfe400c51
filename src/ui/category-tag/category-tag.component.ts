import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonChip } from '@ionic/angular/ion-chip';
import { CategoryTag } from '../../store/model/tag';
import { ContrastPipe } from './contrast.pipe';

/** A category as a chip in its own colour, or in an outline when it has none. */
@Component({
  selector: 'nv-category-tag',
  templateUrl: './category-tag.component.html',
  styleUrl: './category-tag.component.scss',
  imports: [ContrastPipe, IonChip],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CategoryTagComponent {
  readonly tag = input.required<CategoryTag>();
  readonly nvClick = output<CategoryTag>();

  clickTag(tag: CategoryTag): void {
    this.nvClick.emit(tag);
  }
}

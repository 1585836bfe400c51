import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ImageComponent } from '../../../ui/image/image.component';
import { QueryItemBase } from '../query-item-base';

/** A picture with its title under it. */
@Component({
  selector: 'nv-query-item-text-outside',
  templateUrl: './query-item-text-outside.component.html',
  styleUrl: './query-item-text-outside.component.scss',
  imports: [ImageComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QueryItemTextOutsideComponent extends QueryItemBase {}

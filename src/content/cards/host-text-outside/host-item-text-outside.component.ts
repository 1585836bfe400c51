import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ImageComponent } from '../../../ui/image/image.component';
import { HostItemBase } from '../host-item-base';

/** The picture of a venue with its name under it. */
@Component({
  selector: 'nv-host-item-text-outside',
  templateUrl: './host-item-text-outside.component.html',
  styleUrl: './host-item-text-outside.component.scss',
  imports: [ImageComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HostItemTextOutsideComponent extends HostItemBase {}

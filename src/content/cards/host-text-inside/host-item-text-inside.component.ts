import { ChangeDetectionStrategy, Component } from '@angular/core';
import { SafeHtmlPipe } from '../../../store/format/safe-html.pipe';
import { ImageComponent } from '../../../ui/image/image.component';
import { HostItemBase } from '../host-item-base';

/** The picture of a venue, with its name and a few words on it in one tile. */
@Component({
  selector: 'nv-host-item-text-inside',
  templateUrl: './host-item-text-inside.component.html',
  styleUrl: './host-item-text-inside.component.scss',
  imports: [ImageComponent, SafeHtmlPipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HostItemTextInsideComponent extends HostItemBase {}

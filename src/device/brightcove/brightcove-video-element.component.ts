import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { playCircle } from 'ionicons/icons';
import { SafeHtmlPipe } from '../../store/format/safe-html.pipe';
import { BrightcoveVideo } from '../../store/model/image';
import { ImageComponent } from '../../ui/image/image.component';

/** A video in a list. */
@Component({
  selector: 'nv-brightcove-video-element',
  template: `
    <button type="button" (click)="nvOpenPlayer.emit(video().id)">
      <span class="picture">
        <nv-img [src]="video().poster" [alt]="'performance.thumbnail' | translate" />
        <ion-icon name="play-circle" aria-hidden="true" />
      </span>
      <span class="words">
        <small>{{ 'performance.video' | translate }}</small>
        <span class="name" [innerHTML]="video().name | safeHtml"></span>
      </span>
    </button>
  `,
  styleUrl: './brightcove-video-element.component.scss',
  imports: [ImageComponent, IonIcon, SafeHtmlPipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BrightcoveVideoElementComponent {
  readonly video = input.required<BrightcoveVideo>();
  readonly nvOpenPlayer = output<string>();

  constructor() {
    addIcons({ playCircle });
  }
}

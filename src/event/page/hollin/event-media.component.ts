import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { BrightcoveVideoElementComponent } from '../../../device/brightcove/brightcove-video-element.component';
import { BrightcoveVideo, Video } from '../../../store/model/image';

/** The videos of an event that the house keeps with its vendor, in the order of the house. */
@Component({
  selector: 'nv-event-media',
  template: `
    @for (video of known(); track video.id) {
      <nv-brightcove-video-element [video]="video" (nvOpenPlayer)="nvOpenPlayer.emit($event)" />
    }
  `,
  imports: [BrightcoveVideoElementComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventMediaComponent {
  readonly videos = input.required<readonly Video[]>();
  /** What the vendor tells of them. */
  readonly found = input<readonly BrightcoveVideo[]>([]);
  readonly nvOpenPlayer = output<string>();
  protected readonly known = computed(() =>
    this.videos()
      .filter(({ videoType }) => videoType === 'BRIGHTCOVE')
      .flatMap(
        ({ videoId }) => this.found().find(({ id }) => String(id) === String(videoId)) ?? [],
      ),
  );
}

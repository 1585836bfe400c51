import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { playCircle } from 'ionicons/icons';
import { SwiperOptions } from 'swiper/types';
import { Overlays } from '../../core/overlay/overlays';
import { VIDEO_PAGE } from '../../core/ports/video-page';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { Image, Video } from '../../store/model/image';
import { CarouselComponent } from '../carousel/carousel.component';
import { ImageComponent } from '../image/image.component';

const FALLBACK: Image = { src: 'assets/images/event/default_event_item.jpg' };

/** The pictures and videos on top of an event, a venue or a package. */
@Component({
  selector: 'nv-image-slider',
  templateUrl: './image-slider.component.html',
  styleUrl: './image-slider.component.scss',
  imports: [CarouselComponent, ImageComponent, IonIcon, TranslatePipe],
  // It may stand on a card that opens something else.
  host: { '(click)': '$event.stopPropagation()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ImageSliderComponent {
  readonly defaultImage = input<Image>();
  readonly images = input<readonly Image[]>();
  readonly videos = input<readonly Video[]>();
  readonly nvVideoClick = output();
  private readonly overlays = inject(Overlays);
  private readonly loadPlayer = inject(VIDEO_PAGE);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  /** A video takes the picture at its place, as far as there are enough. */
  protected readonly slides = computed(() => {
    const images = this.images() ?? [this.defaultImage() ?? FALLBACK];
    const videos = this.videos() ?? [];
    return Array.from({ length: Math.max(images.length, videos.length) }, (_, index) => {
      const videoId = videos[index]?.videoId;
      return { ...(images[index] ?? this.createThumbnail(videoId)), videoId };
    });
  });
  protected readonly options = computed((): SwiperOptions => {
    const count = this.slides().length;
    // Fewer pictures than places share the width.
    const showing = (places: number) => ({ slidesPerView: Math.min(places, count) });
    return {
      slidesPerView: 1,
      breakpoints: { 576: showing(2), 1024: showing(3) },
      pagination: count > 1,
      allowTouchMove: count > 1,
      autoplay: count > 1 && { delay: 5000, disableOnInteraction: false },
    };
  });

  constructor() {
    addIcons({ playCircle });
  }

  protected play(videoId: string): void {
    this.nvVideoClick.emit();
    const componentProps = { videoId, isModal: true };
    void this.overlays.openSheet({ component: this.loadPlayer(), componentProps });
  }

  private createThumbnail(videoId: string): Image {
    const { videoPicturesLink } = this.saleschannelConfig().APP_CONFIG;
    return { src: videoPicturesLink ? `${videoPicturesLink}/vi/${videoId}/hqdefault.jpg` : '' };
  }
}

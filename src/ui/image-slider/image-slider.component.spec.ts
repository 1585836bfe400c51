import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { Overlays } from '../../core/overlay/overlays';
import { VIDEO_PAGE } from '../../core/ports/video-page';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { ImageSliderComponent } from './image-slider.component';

const pictures = (...names: string[]) => names.map((src) => ({ src }));
const videos = (...ids: string[]) => ids.map((videoId) => ({ videoId, videoType: 'YOUTUBE' }));

async function open(inputs: object) {
  const openSheet = vi.fn();
  const APP_CONFIG = { videoPicturesLink: 'https://videos.test' };
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: SALESCHANNEL_CONFIG, useValue: signal({ APP_CONFIG }) },
      { provide: VIDEO_PAGE, useValue: () => 'player' },
      { provide: Overlays, useValue: { openSheet } },
    ],
  });
  const fixture = TestBed.createComponent(ImageSliderComponent);
  Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
  await fixture.whenStable();
  return { fixture, openSheet };
}

it.each([
  ['a picture for those without', {}, ['assets/images/event/default_event_item.jpg']],
  ['the picture of the list', { defaultImage: { src: 'list' } }, ['list']],
  ['nothing of nothing', { images: [], defaultImage: { src: 'list' } }, []],
  ['a video on its picture', { images: pictures('a', 'b'), videos: videos('1') }, ['a >', 'b']],
  [
    'more videos than pictures',
    { images: pictures('a'), videos: videos('1', '2') },
    ['a >', 'https://videos.test/vi/2/hqdefault.jpg >'],
  ],
])('shows %s', async (_, inputs, slides) => {
  const { fixture, openSheet } = await open(inputs);
  const shown = (fixture.nativeElement as HTMLElement).querySelectorAll('swiper-slide');
  expect(
    [...shown].map((slide) => {
      const source = slide.querySelector('img')?.getAttribute('src');
      return slide.querySelector('button') ? `${source} >` : source;
    }),
  ).toEqual(slides);
  [...shown].at(-1)?.querySelector('button')?.click();
  const played = slides.at(-1)?.endsWith('>') ? ['2'] : [];
  expect(openSheet.mock.calls.map(([sheet]) => sheet.componentProps.videoId)).toEqual(played);
});

it('turns its pages as soon as there is more than one', async () => {
  const { fixture } = await open({ images: pictures('a') });
  const { swiper } = fixture.nativeElement.querySelector('swiper-container');
  expect([swiper.allowTouchMove, swiper.autoplay.running]).toEqual([false, false]);
  fixture.componentRef.setInput('videos', videos('1', '2'));
  await fixture.whenStable();
  expect([swiper.allowTouchMove, swiper.autoplay.running]).toEqual([true, true]);
});

it('turns no pages while nobody sees them', async () => {
  let tell!: (changes: { isIntersecting: boolean }[]) => void;
  const observer = { observe: vi.fn(), disconnect: vi.fn() };
  vi.stubGlobal(
    'IntersectionObserver',
    vi.fn(function (callback: typeof tell) {
      tell = callback;
      return observer;
    }),
  );
  const { fixture } = await open({ images: pictures('a', 'b') });
  vi.unstubAllGlobals();
  const { swiper } = fixture.nativeElement.querySelector('swiper-container');
  tell([{ isIntersecting: false }]);
  fixture.componentRef.setInput('images', pictures('a', 'b', 'c'));
  await fixture.whenStable();
  expect(swiper.autoplay.running).toBe(false);
  tell([{ isIntersecting: true }]);
  expect(swiper.autoplay.running).toBe(true);
});

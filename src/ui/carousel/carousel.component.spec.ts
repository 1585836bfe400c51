import { ChangeDetectionStrategy, Component, signal, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { CarouselComponent } from './carousel.component';

@Component({
  selector: 'nv-cast',
  template: `
    <nv-carousel [options]="options" [slidesData]="artists()" trackBy="id">
      <ng-template #slideStart>The cast</ng-template>
      <ng-template #slide let-artist let-index="index">{{ index }} {{ artist?.name }}</ng-template>
      <ng-template #slide let-index="index">{{ index }} nobody</ng-template>
      <ng-template #slideEnd>All of them</ng-template>
    </nv-carousel>
  `,
  imports: [CarouselComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class CastComponent {
  readonly options = { allowTouchMove: false, speed: 0 };
  readonly artists = signal([
    { id: 7, name: 'Ida' },
    { id: 9, name: 'Ole' },
    { id: 4, name: 'Pia' },
  ]);
  readonly carousel = viewChild.required<CarouselComponent<{ id: number }>>(CarouselComponent);
}

describe('a carousel', () => {
  const open = async () => {
    const fixture = TestBed.createComponent(CastComponent);
    document.body.append(fixture.nativeElement);
    await fixture.whenStable();
    const slides = Array.from<HTMLElement>(fixture.nativeElement.querySelectorAll('swiper-slide'));
    return {
      page: fixture.componentInstance,
      carousel: fixture.componentInstance.carousel(),
      fixture,
      slides,
    };
  };

  it('has a slide for each item, between the first and the last', async () => {
    const { carousel, slides, page, fixture } = await open();
    const texts = () =>
      Array.from<Element>(fixture.nativeElement.querySelectorAll('swiper-slide')).map((slide) =>
        slide.textContent?.trim(),
      );
    expect(texts()).toEqual(['The cast', '0 Ida', '1 Ole', '2 Pia', 'All of them']);
    expect(carousel.numberOfSlides).toBe(5);
    expect(slides).toHaveLength(5);

    page.artists.set([]);
    await fixture.whenStable();
    expect(texts()).toEqual(['The cast', '0', '1 nobody', 'All of them']);
    expect(carousel.numberOfSlides).toBe(4);
  });

  it('is as the screen wants it from the start, also when a page starts it early', () => {
    const fixture = TestBed.createComponent(CastComponent);
    fixture.changeDetectorRef.detectChanges();
    fixture.componentInstance.carousel().init();
    const { swiper } = fixture.nativeElement.querySelector('swiper-container');
    expect(swiper.params).toMatchObject(fixture.componentInstance.options);
  });

  it('moves as the screen says, and keeps the other steps out of reach', async () => {
    const { carousel, slides } = await open();
    expect(carousel.isBeginning).toBe(true);
    carousel.slideTo(4);
    expect([carousel.activeIndex, carousel.isEnd]).toEqual([4, true]);
    expect(slides.map((slide) => !!slide.inert)).toEqual([true, true, true, true, false]);
  });
});

import { NgTemplateOutlet } from '@angular/common';
import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  contentChild,
  contentChildren,
  CUSTOM_ELEMENTS_SCHEMA,
  DestroyRef,
  ElementRef,
  inject,
  input,
  output,
  OutputEmitterRef,
  TemplateRef,
  viewChild,
} from '@angular/core';
import { register, SwiperContainer } from 'swiper/element';
import { Autoplay, FreeMode, Pagination } from 'swiper/modules';
import { Swiper, SwiperOptions } from 'swiper/types';
import { holdPage } from '../../core/pages/hold-page';

register();

/** Pages turn by themselves, except where the system asks for less motion. */
const MODULES = window.matchMedia('(prefers-reduced-motion: reduce)').matches
  ? [FreeMode, Pagination]
  : [Autoplay, FreeMode, Pagination];

/** Slides to swipe through, each drawn by a template of the screen. */
@Component({
  selector: 'nv-carousel',
  templateUrl: './carousel.component.html',
  styleUrl: './carousel.component.scss',
  imports: [NgTemplateOutlet],
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CarouselComponent<Item> {
  readonly options = input<SwiperOptions>();
  /** One slide each. Without any there is one slide for each `slide` template. */
  readonly slidesData = input<readonly Item[]>();
  readonly trackBy = input<keyof Item>();
  readonly slideChange = output();
  readonly slideWillChange = output();
  protected readonly slideStart = contentChild<TemplateRef<unknown>>('slideStart');
  protected readonly slides = contentChildren<TemplateRef<unknown>>('slide');
  protected readonly slideEnd = contentChild<TemplateRef<unknown>>('slideEnd');
  private readonly carousel = viewChild.required<string, ElementRef<SwiperContainer>>('carousel', {
    read: ElementRef,
  });

  /** Pages that turn by themselves keep a clock that ticks with each frame, below other pages too. */
  private readonly sight = new IntersectionObserver((changes) => {
    this.isInSight = changes.at(-1)!.isIntersecting;
    this.turnPages();
  });
  private isInSight = true;

  constructor() {
    afterRenderEffect(() => {
      this.takeOptions();
      this.init();
      this.sight.observe(this.carousel().nativeElement);
    });
    inject(DestroyRef).onDestroy(() => this.sight.disconnect());
  }

  get isBeginning(): boolean | undefined {
    return this.swiper?.isBeginning;
  }

  get isEnd(): boolean {
    return this.activeIndex === this.numberOfSlides - 1;
  }

  get activeIndex(): number | undefined {
    return this.swiper?.activeIndex;
  }

  get numberOfSlides(): number {
    const slides = this.slidesData()?.length || this.slides().length;
    return slides + (this.slideStart() ? 1 : 0) + (this.slideEnd() ? 1 : 0);
  }

  /**
   * Starts it, again too after it was taken out of the page. Does nothing while it runs. A page that
   * has just entered may be here before the first drawing is over, and slides keep the width that
   * they start with.
   */
  init(): void {
    if (!this.swiper) this.takeOptions();
    this.carousel().nativeElement.initialize();
  }

  slideTo(index: number): void {
    this.swiper?.slideTo(index);
  }

  slidePrev(): void {
    this.swiper?.slidePrev();
  }

  slideNext(): void {
    this.swiper?.slideNext();
  }

  lock(): void {
    this.allowSliding(false);
  }

  unlock(): void {
    this.allowSliding(true);
  }

  protected keyOf(item: Item, index: number): unknown {
    const key = this.trackBy();
    return key ? item[key] : index;
  }

  /** The events of a carousel inside a slide come by here too. */
  protected pass(event: Event, change: OutputEmitterRef<void>): void {
    if (event.target === event.currentTarget) change.emit();
  }

  protected dragFirst(touchStart: Event): void {
    if (this.swiper?.allowTouchMove && !this.isBeginning) holdPage(touchStart);
  }

  /**
   * Where the screen alone turns the pages, the other slides are out of reach: a field on one of
   * them would take the focus at the next tab, and drag the view along.
   */
  protected closeOtherSteps(event: Event): void {
    const [{ slides, activeIndex, params }] = (event as CustomEvent<[Swiper]>).detail;
    if (params.allowTouchMove || params.slidesPerView !== 1) return;
    slides.forEach((slide, index) => (slide.inert = index !== activeIndex));
  }

  private takeOptions(): void {
    Object.assign(this.carousel().nativeElement, {
      modules: MODULES,
      // Where all slides are in view, one dot is left over.
      injectStyles: ['.swiper-pagination-lock { display: none; }'],
      ...this.options(),
    });
    if (!this.swiper) return;
    // These two it only takes when it starts, and there may have been one slide then.
    this.swiper.allowTouchMove = this.options()?.allowTouchMove ?? true;
    this.turnPages();
  }

  private turnPages(): void {
    if (!this.options()?.autoplay) return;
    if (this.isInSight) this.swiper?.autoplay?.start();
    else this.swiper?.autoplay?.stop();
  }

  private get swiper() {
    const { swiper } = this.carousel().nativeElement;
    return swiper?.destroyed ? undefined : swiper;
  }

  private allowSliding(isAllowed: boolean): void {
    if (!this.swiper) return;
    this.swiper.allowSlidePrev = isAllowed;
    this.swiper.allowSlideNext = isAllowed;
  }
}

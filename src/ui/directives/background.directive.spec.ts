/*
 * Fixes the random numbers and reads the style that the directive leaves on the ion-content. Each
 * template draws another shape, so the result tells which one was taken. No change detection is
 * needed first, as the painting happens while the component is created.
 */
import { ChangeDetectionStrategy, Component, CUSTOM_ELEMENTS_SCHEMA, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { BackgroundDirective } from './background.directive';

@Component({
  selector: 'nv-home',
  template: '<ion-content nvBackground />',
  imports: [BackgroundDirective],
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class HomeComponent {}

/**
 * The line break and the spaces after it have to come out as a single space.
 */
const blob = (shape: string) =>
  `<svg id="%blobId%">\n  <${shape} fill="url(#%gradientId%)" transform="rotate(%rotation%)"/>%color1% %color2%</svg>`;
const colors = Array.from({ length: 5 }, (_, index) => [`#${index}a`, `#${index}b`]);

describe('the background of a page', () => {
  const paint = (SALESCHANNEL: string): string => {
    const APP_CONFIG = { appBackground: { svgs: [blob('circle'), blob('path')], colors } };
    TestBed.configureTestingModule({
      providers: [{ provide: SALESCHANNEL_CONFIG, useValue: signal({ SALESCHANNEL, APP_CONFIG }) }],
    });
    const page: Element = TestBed.createComponent(HomeComponent).nativeElement;
    return page.querySelector('ion-content')?.getAttribute('style') ?? '';
  };

  afterEach(() => vi.restoreAllMocks());

  it('holds two different shapes at most', () => {
    vi.spyOn(Math, 'random').mockReturnValue(0.999);
    const style = paint('ruvo');
    // At 0.999 each draw gives its upper end: two blobs, shape 1 and then shape 0, colour pair 4
    // and a turn of 360. The next quote ends a match, as those inside the SVG are encoded.
    expect(style.match(/(?<=svg\+xml,)[^"]+/g)?.map(decodeURIComponent)).toEqual([
      '<svg id="blob0"> <path fill="url(#gradient0)" transform="rotate(360)"/>#4a #4b</svg>',
      '<svg id="blob1"> <circle fill="url(#gradient1)" transform="rotate(360)"/>#4a #4b</svg>',
    ]);
    expect(style).toContain('200% 150% / 130% no-repeat');
  });

  it('is plain in other editions', () => {
    expect(paint('lmapp')).toBe('');
  });
});

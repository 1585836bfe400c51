/*
 * Builds a CSS background from random draws and sets it once, when the element is created. The
 * constructor checks the edition and hands shapes and colours to drawBackground, which fills the
 * SVG templates and stacks them as layers. Later changes of the configuration don't repaint.
 */
import { Directive, ElementRef, inject } from '@angular/core';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';

const VEIL = 'linear-gradient(to right, rgb(255 255 255 / 80%), rgb(255 255 255 / 80%))';

/** Paints one or two soft shapes behind a page, other ones each time. */
@Directive({ selector: '[nvBackground]' })
export class BackgroundDirective {
  constructor() {
    const { SALESCHANNEL, APP_CONFIG } = inject(SALESCHANNEL_CONFIG)();
    if (SALESCHANNEL !== 'ruvo' || !APP_CONFIG.appBackground) return;
    const { style, localName } = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    style.setProperty(
      localName === 'ion-content' ? '--background' : 'background',
      drawBackground(APP_CONFIG.appBackground),
    );
  }
}

/**
 * Counts on two shapes and five colour pairs, the ranges of the draws below.
 */
function drawBackground({ svgs, colors }: { svgs: string[]; colors: [string, string][] }): string {
  const count = random(1, 2);
  const shape = random(0, 1);
  const blobs = Array.from({ length: count }, (_, index) => {
    const [color1, color2] = colors[random(0, 4)];
    const svg = svgs[(shape + index) % 2]
      .replaceAll('%blobId%', `blob${index}`)
      .replaceAll('%gradientId%', `gradient${index}`)
      .replace('%color1%', color1)
      .replace('%color2%', color2)
      .replace('%rotation%', `${random(0, 360)}`)
      .replace(/\s+/g, ' ');
    const place = `${random(-100, 200)}% ${random(-20, 150)}% / ${random(80, 130)}%`;
    // Unencoded, the # of a colour would cut the SVG short and a double quote would end the url.
    return `url("data:image/svg+xml,${encodeURIComponent(svg)}") ${place} no-repeat`;
  });
  // The first layer lies on top, so the veil softens the shapes; a plain colour may stand only in
  // the last.
  return [VEIL, ...blobs, 'var(--ion-background-color)'].join();
}

/**
 * Both ends are included: random(80, 130) has 51 outcomes.
 */
const random = (min: number, max: number): number =>
  min + Math.floor(Math.random() * (max - min + 1));

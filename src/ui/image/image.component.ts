import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
} from '@angular/core';
import { Image } from '../../store/model/image';
import './lost-pictures';

/** A picture that keeps its place from the start, and fades in once it is there. */
@Component({
  selector: 'nv-img',
  template: `
    @if (address(); as address) {
      <img loading="lazy" [src]="address" [alt]="alt()" />
    }
  `,
  styleUrl: './image.component.scss',
  host: {
    '[class.round]': "shape() === 'round'",
    '[class.rounded]': "shape() === 'rounded'",
    '[class.transparent]': 'transparent()',
    '[style.aspect-ratio]': 'aspectRatio()',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ImageComponent {
  /** Its address wins over `src`; its size reserves the space. */
  readonly image = input<Image>();
  readonly src = input<string>();
  readonly alt = input('');
  readonly shape = input<'square' | 'round' | 'rounded'>('square');
  readonly transparent = input(false, { transform: booleanAttribute });
  protected readonly address = computed(() => this.image()?.src || this.src());
  protected readonly aspectRatio = computed(() => {
    const { width, height } = this.image() ?? {};
    return width && height ? `${width} / ${height}` : null;
  });

  constructor() {
    // A listener in the template would have the page checked anew for each of its pictures.
    inject<ElementRef<HTMLElement>>(ElementRef).nativeElement.addEventListener(
      'load',
      ({ target }) => (target as Element).classList.add('loaded'),
      { capture: true },
    );
  }
}

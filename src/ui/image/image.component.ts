import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  signal,
} from '@angular/core';
import { Image } from '../../store/model/image';

/** A picture that keeps its place from the start, and fades in once it is there. */
@Component({
  selector: 'nv-img',
  template: `
    @if (address(); as address) {
      <img
        loading="lazy"
        decoding="async"
        [class.loaded]="didLoad()"
        [src]="address"
        [alt]="alt()"
        (load)="didLoad.set(true)"
      />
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
  protected readonly didLoad = signal(false);
  protected readonly address = computed(() => this.image()?.src || this.src());
  protected readonly aspectRatio = computed(() => {
    const { width, height } = this.image() ?? {};
    return width && height ? `${width} / ${height}` : null;
  });
}

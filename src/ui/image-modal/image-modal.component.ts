import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DOUBLE_TAP } from '../../core/overlay/second-tap';
import { ImageComponent } from '../image/image.component';

/** A picture at its largest, the barcode of a ticket for one. A tap anywhere closes it. */
@Component({
  selector: 'nv-image-modal',
  template: `
    <button type="button" [attr.aria-label]="'button.close' | translate" (click)="onClick($event)">
      <span class="card">
        @if (ressourceUrl()) {
          <img alt="" [src]="src()" />
        } @else {
          <nv-img [src]="src()" />
        }
      </span>
    </button>
  `,
  styleUrl: './image-modal.component.scss',
  imports: [ImageComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ImageModalComponent {
  readonly src = input.required<string>();
  /** The address holds the picture itself. */
  readonly ressourceUrl = input(false, { transform: booleanAttribute });
  private readonly opened = performance.now();
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected onClick({ timeStamp }: Event): void {
    // Whoever taps twice to see it larger would close it at once.
    if (timeStamp - this.opened < DOUBLE_TAP) return;
    void this.host.closest('ion-modal')?.dismiss();
  }
}

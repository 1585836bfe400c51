import { ChangeDetectionStrategy, Component, ElementRef, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';

/** A finger that moves further, in pixels, is on its way down the page. */
const STEADY = 10;

/** Sends the form it stands in, and shows in its own place that the answer is on its way. */
@Component({
  selector: 'nv-submit-button',
  template: `
    <ion-button
      type="submit"
      expand="block"
      [fill]="fill()"
      [class.loading]="loading()"
      [disabled]="loading()"
      (touchstart)="start($event)"
      (touchend)="submit($event)"
    >
      <span><ng-content /></span>
      @if (loading()) {
        <ion-spinner aria-hidden="true" />
      }
    </ion-button>
  `,
  styleUrl: './submit-button.component.scss',
  imports: [IonButton, IonSpinner],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SubmitButtonComponent {
  readonly loading = input(false);
  readonly fill = input<'solid' | 'outline'>('solid');
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  private begin = { x: 0, y: 0 };

  protected start({ changedTouches: [{ clientX: x, clientY: y }] }: TouchEvent): void {
    this.begin = { x, y };
  }

  /** Doesn't wait for the click: the keyboard closes before it, and moves the button away. */
  protected submit(touch: TouchEvent): void {
    // The browser scrolls with it, though it may be back where it began.
    if (!touch.cancelable) return;
    const [{ clientX, clientY }] = touch.changedTouches;
    if (Math.hypot(clientX - this.begin.x, clientY - this.begin.y) > STEADY) return;
    // No click follows, which would send the form again.
    touch.preventDefault();
    this.host.closest('form')?.requestSubmit();
  }
}

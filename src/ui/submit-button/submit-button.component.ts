import { ChangeDetectionStrategy, Component, ElementRef, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';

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
      (touchstart)="submit($event)"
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

  /** Counts when the touch begins: the keyboard that closes would move the button away under it. */
  protected submit(touch: TouchEvent): void {
    // No click follows, which would send the form again.
    touch.preventDefault();
    this.host.closest('form')?.requestSubmit();
  }
}

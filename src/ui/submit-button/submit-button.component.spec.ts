/*
 * Puts the button in a small form and plays touches on it, to count how often the form is sent. A
 * row gives the distance in pixels between the start and the end of the touch, whether its end can
 * be cancelled, and the expected number of submits.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { SubmitButtonComponent } from './submit-button.component';

@Component({
  selector: 'nv-code',
  template: `
    <form (submit)="send($event)">
      <nv-submit-button [loading]="isSending()">Redeem</nv-submit-button>
    </form>
  `,
  imports: [SubmitButtonComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class CodeComponent {
  readonly isSending = signal(false);
  readonly sent: Event[] = [];

  send(event: Event): void {
    // Keeps the browser from leaving the test page with the form.
    event.preventDefault();
    this.sent.push(event);
  }
}

// The button allows 10 pixels: 3 stays within them, 80 does not, and the third row is turned down
// for cancelable alone.
it.each([
  ['sends a form once for a tap', 3, true, 1],
  ['sends nothing for a finger that moves away', 80, true, 0],
  ['sends nothing for a finger that scrolls the page there and back', 3, false, 0],
])('%s', async (_, distance, cancelable, times) => {
  TestBed.configureTestingModule({ providers: [provideIonicAngular({ animated: false })] });
  const fixture = TestBed.createComponent(CodeComponent);
  await fixture.whenStable();
  const button: HTMLElement = fixture.nativeElement.querySelector('ion-button');
  const touch = (type: string, clientY: number, cancelable = true) => {
    const changedTouches = [new Touch({ identifier: 1, target: button, clientX: 50, clientY })];
    const options = { bubbles: true, cancelable, changedTouches };
    // False once a listener has called preventDefault, so a touch that sends the form answers
    // false.
    return button.dispatchEvent(new TouchEvent(type, options));
  };
  touch('touchstart', 500);
  // The browser lets a click follow, which would send it again, unless it is told not to.
  expect(touch('touchend', 500 - distance, cancelable)).toBe(!times);
  expect(fixture.componentInstance.sent).toHaveLength(times);
});

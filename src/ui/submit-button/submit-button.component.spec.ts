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
    event.preventDefault();
    this.sent.push(event);
  }
}

it('sends a form once for a tap, also when the answer is there before the finger is gone', async () => {
  TestBed.configureTestingModule({ providers: [provideIonicAngular({ animated: false })] });
  const fixture = TestBed.createComponent(CodeComponent);
  await fixture.whenStable();
  const button: HTMLElement = fixture.nativeElement.querySelector('ion-button');
  const touch = new Event('touchstart', { bubbles: true, cancelable: true });
  // The browser lets a click follow, unless it is told not to.
  if (button.dispatchEvent(touch)) fixture.nativeElement.querySelector('form').requestSubmit();
  expect(fixture.componentInstance.sent).toHaveLength(1);
});

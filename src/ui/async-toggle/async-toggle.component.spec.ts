/*
 * Flips the rendered ion-toggle as a tap would and collects what the component asks for. After
 * each flip both the requests so far and the position of the toggle are compared.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { AsyncToggleComponent } from './async-toggle.component';

it('shows a setting as it stands, also after a change was refused', async () => {
  TestBed.configureTestingModule({ providers: [provideIonicAngular()] });
  const fixture = TestBed.createComponent(AsyncToggleComponent);
  const requests: boolean[] = [];
  fixture.componentInstance.nvChange.subscribe((request) => requests.push(request));
  await fixture.whenStable();
  const toggle = fixture.nativeElement.querySelector('ion-toggle');
  const flip = async () => {
    // The toggle changes first and tells of it afterwards, so the component finds it already
    // flipped.
    toggle.checked = !toggle.checked;
    toggle.dispatchEvent(new CustomEvent('ionChange'));
    await fixture.whenStable();
  };

  await flip();
  expect([requests, toggle.checked]).toEqual([[true], false]);
  await flip();
  // It asks for true again, because the value is still false.
  expect([requests, toggle.checked]).toEqual([[true, true], false]);
  // Only the new input moves the toggle; the next flip therefore asks for false.
  fixture.componentRef.setInput('value', true);
  await fixture.whenStable();
  expect(toggle.checked).toBe(true);
  await flip();
  expect([requests, toggle.checked]).toEqual([[true, true, false], true]);
});

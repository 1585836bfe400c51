/*
 * Clicks the rendered button with different inputs and checks which single way back is taken. The
 * event, the modal and the router service each write their own text into one list, which is
 * compared with the expected outcome.
 */
import { TestBed } from '@angular/core/testing';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import { RouterService } from '../../core/navigation/router.service';
import { BackButtonComponent } from './back-button.component';

describe('the back button', () => {
  const goBack = vi.fn();
  const dismiss = vi.fn();

  beforeEach(() => {
    // Both mocks are shared by all cases, so calls and implementations of the case before must go.
    goBack.mockReset();
    dismiss.mockReset();
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular(),
        provideTranslateService(),
        { provide: IonRouterOutlet, useValue: 'outlet' },
        { provide: RouterService, useValue: { goBack } },
      ],
    });
  });

  // An empty string is what a bare attribute passes, and booleanAttribute reads it as true. The
  // first row thus has both flags set and shows that customBack wins over isModal.
  it.each([
    [{ customBack: '', isModal: true }, 'the page decides'],
    [{ customBack: false, isModal: true }, 'the modal closes'],
    [{}, 'back, or to app/home'],
    [{ defaultHref: null }, 'back, or to null'],
  ])('with %j: %s', async (inputs, outcome) => {
    const fixture = TestBed.createComponent(BackButtonComponent);
    Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    // The component looks for the nearest ion-modal and calls its dismiss, so a plain element with
    // that method is enough.
    const modal = Object.assign(document.createElement('ion-modal'), { dismiss });
    modal.append(fixture.nativeElement);
    const outcomes: string[] = [];
    fixture.componentInstance.nvClick.subscribe(() => outcomes.push('the page decides'));
    dismiss.mockImplementation(() => outcomes.push('the modal closes'));
    goBack.mockImplementation((_outlet, href) => outcomes.push(`back, or to ${href}`));
    await fixture.whenStable();
    fixture.nativeElement.querySelector('ion-button').click();
    // Comparing the whole list also fails when a second way is taken besides the right one.
    expect(outcomes).toEqual([outcome]);
  });
});

/*
 * Runs the amount field in a small host component and compares what the page shows with what the
 * output reports, which the host gathers in a list. show() renders and reads, type() sends keys
 * one by one, and open() clicks the pill first. The initial amount has to be set before the first
 * show(), as the component reads it once for its start, on init.
 */
import { registerLocaleData } from '@angular/common';
import german from '@angular/common/locales/de';
import { ChangeDetectionStrategy, Component, LOCALE_ID, signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import { CurrencyInputComponent } from './currency-input.component';

@Component({
  selector: 'nv-donation',
  template: `
    <nv-currency-number-input
      currency="EUR"
      placeholder="Other amount"
      [clearInputEvent]="clear$"
      [precision]="precision()"
      [initialAmount]="initialAmount()"
      [minAmount]="10"
      [maxAmount]="maxAmount()"
      (nvAmountChanged)="amounts.push($event)"
    />
  `,
  imports: [CurrencyInputComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class DonationComponent {
  readonly clear$ = new Subject<void>();
  readonly precision = signal(0);
  readonly initialAmount = signal<number | undefined>(undefined);
  readonly maxAmount = signal<number | undefined>(undefined);
  readonly amounts: (number | null)[] = [];
}

describe('an amount that is typed', () => {
  let fixture: ComponentFixture<DonationComponent>;

  const start = (locale = 'en-US') => {
    // A test bed can't be configured again once it has made a component, and beforeEach has made
    // one before a test asks for another locale.
    TestBed.resetTestingModule().configureTestingModule({
      providers: [
        provideIonicAngular(),
        provideTranslateService(),
        { provide: LOCALE_ID, useValue: locale },
      ],
    });
    fixture = TestBed.createComponent(DonationComponent);
  };
  beforeEach(() => start());

  const show = () => {
    TestBed.tick();
    const item = fixture.nativeElement.querySelector('ion-item');
    const note = fixture.nativeElement.querySelector('.limit')?.textContent;
    return { amount: item.textContent.trim(), note };
  };
  const type = (keys: string) => {
    const field: HTMLInputElement = fixture.nativeElement.querySelector('input');
    for (const key of keys) {
      // "<" stands for the Backspace key: "12<" types two digits and deletes one.
      if (key === '<') field.dispatchEvent(new KeyboardEvent('keydown', { key: 'Backspace' }));
      else field.dispatchEvent(new InputEvent('input', { data: key, inputType: 'insertText' }));
    }
    return show();
  };
  const open = () => {
    show();
    fixture.nativeElement.querySelector('ion-item').click();
    return show();
  };

  it('is the same on the page as in the field, after every key', () => {
    expect(show().amount).toBe('Other amount');
    expect(open().amount).toBe('€0');
    expect(type('1').note).toBe('currency-input.min-amount');
    // The "e" is refused without a report, so these keys make 12 and then 123.
    expect(type('2e3')).toEqual({ amount: '€123', note: undefined });
    type('<<<');
    // Nothing yet, too little, enough, and all the way back.
    expect(fixture.componentInstance.amounts).toEqual([null, 12, 123, 12, null, null]);

    type('45');
    // Clearing resets the pill but reports nothing, so 45 stays the last entry.
    fixture.componentInstance.clear$.next();
    expect(show().amount).toBe('Other amount');
    expect(fixture.componentInstance.amounts.at(-1)).toBe(45);
  });

  // A digit that would break the limit is dropped and those before it stay: 60 is taken, 600 is
  // over 500. Without a limit the thirteenth digit is dropped.
  it.each([
    ['5001', 500, '€500'],
    ['600', 500, '€60'],
    ['1234567890123', undefined, '€123,456,789,012'],
    ['12<<<7', undefined, '€7'],
  ])('takes %s with a limit of %s as %s', (keys, max, amount) => {
    fixture.componentInstance.maxAmount.set(max);
    open();
    expect(type(keys).amount).toBe(amount);
  });

  // A deletion works on the whole digits: in "37,5<8" the 37 becomes 3, the comma and the 5 go
  // with it, and the 8 makes 38.
  it.each([
    ['de', '37,50', '37 €'],
    ['de', '37.50', '37 €'],
    ['de', '37,500', '37 €'],
    ['de', '1.500,00', '1.500 €'],
    ['de', '37,5<8', '38 €'],
    ['en-US', '37.50', '€37'],
    ['en-US', '37,50', '€37'],
    ['en-US', '1,500.00', '€1,500'],
  ])('counts no cents: in %s, %s is %s', (locale, keys, amount) => {
    // The currency pipe throws for a locale whose data isn't registered.
    registerLocaleData(german);
    start(locale);
    open();
    expect(type(keys).amount.replace(/\s/, ' ')).toBe(amount);
  });

  it('can be filled by who comes to it with the keyboard', () => {
    show();
    expect(fixture.nativeElement.querySelector('button, [tabindex]')).toBeNull();
    // Nothing was clicked: the first key opens the field.
    expect(type('4').amount).toBe('€4');
    expect(fixture.nativeElement.querySelector('.active')).not.toBeNull();
  });

  it('begins with an amount, and counts cents where asked to', () => {
    fixture.componentInstance.initialAmount.set(900);
    fixture.componentInstance.maxAmount.set(500);
    fixture.componentInstance.precision.set(2);
    // 900 with two digits of fraction is €9, but over the limit of 500, so it isn't reported on
    // init. The deletion leaves 90, shown rounded as €1.
    expect(show()).toEqual({ amount: '€9', note: 'currency-input.max-amount' });
    expect(type('<')).toEqual({ amount: '€1', note: undefined });
    expect(fixture.componentInstance.amounts).toEqual([90]);
  });
});

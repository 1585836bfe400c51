import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { ContributionOption } from '../../../store/model/contribution';
import { ContributionInputType } from '../../../store/model/membership.enums';
import { ContributionSelectionComponent } from './contribution-selection.component';

const { Button, NoMultiInput, SliderSteps, SliderStepless } = ContributionInputType;

const offer = (inputType: ContributionInputType, amounts: number[], more = {}) =>
  ({
    id: 1,
    title: 'A new piano',
    currency: 'EUR',
    inputType,
    amounts: amounts.map((amount) => ({ amount })),
    ...more,
  }) as ContributionOption;
const donationOf = (amount: number) => ({
  contributionOptionId: 1,
  executedSalesPriceBrutto: amount,
});

describe('the amount of a donation', () => {
  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular(),
        provideTranslateService(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal({ APP_CONFIG: {} }) },
      ],
    });
  });

  async function open(contributionOption: ContributionOption, inCart?: number) {
    const fixture = TestBed.createComponent(ContributionSelectionComponent);
    const emitted: (number | null)[] = [];
    fixture.componentInstance.nvAmountChanged.subscribe((amount) => emitted.push(amount));
    const set = async (inputs: object) => {
      Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
      await fixture.whenStable();
    };
    await set({
      contributionOption,
      existingContribution: inCart === undefined ? undefined : donationOf(inCart),
    });
    const page: HTMLElement = fixture.nativeElement;
    const pressed = () => page.querySelector('[aria-pressed=true]')?.textContent?.trim();
    const tap = async (text: string) => {
      const buttons = [...page.querySelectorAll('button')];
      buttons.find(({ textContent }) => textContent?.trim() === text)!.click();
      await fixture.whenStable();
    };
    const type = async (digits: string) => {
      const field = page.querySelector('input')!;
      for (const data of digits) field.dispatchEvent(new InputEvent('input', { data }));
      await fixture.whenStable();
      return page.querySelector('nv-currency-number-input ion-item')?.textContent?.trim();
    };
    return { page, emitted, pressed, tap, set, type };
  }

  const OTHER = 'contribution-option.custom.button';

  it.each([
    ['nothing', offer(Button, [10, 20]), undefined, undefined, []],
    ['the zero', offer(Button, [10, 20], { amountsStartAtZero: true }), undefined, '€0', []],
    ['what is in the cart', offer(Button, [10, 20], { customAmount: true }), 20, '€20', []],
    ['a free amount in the cart', offer(Button, [10, 20], { customAmount: true }), 15, OTHER, []],
    [
      'the zero, where only a newer app knows how to choose',
      offer('DIAL' as ContributionInputType, [10, 20], { amountsStartAtZero: true }),
      undefined,
      '€0',
      [],
    ],
    ['an amount that has no currency', offer(Button, [10], { currency: undefined }), 10, '10', []],
    ['the only amount, at once', offer(Button, [10]), undefined, '€10', [10]],
    ['the only amount without a button', offer(NoMultiInput, [10]), undefined, undefined, [10]],
  ])('begins with %s', async (_, option, inCart, chosen, reported) => {
    const { emitted, pressed } = await open(option, inCart);
    expect(pressed()).toBe(chosen);
    expect(emitted).toEqual(reported);
  });

  it.each([
    [SliderSteps, 5, true],
    [SliderStepless, 1, false],
  ])('slides by %s, and buys nothing before it is moved', async (type, step, snaps) => {
    const { page, emitted } = await open(offer(type, [5, 10, 15, 20]));
    const range = page.querySelector('ion-range')!;
    expect(range).toMatchObject({ min: 5, max: 20, step, snaps, value: 0 });
    range.dispatchEvent(new CustomEvent('ionInput', { detail: { value: 10 } }));
    expect(emitted).toEqual([]);
    range.dispatchEvent(new CustomEvent('ionChange', { detail: { value: 10 } }));
    expect(emitted).toEqual([10]);
  });

  it.each([SliderSteps, Button, NoMultiInput])(
    'can be taken back where no zero is offered: %s',
    async (type) => {
      const { page, emitted, set } = await open(offer(type, [5, 10]), 10);
      page.querySelector<HTMLElement>('ion-button')!.click();
      await set({ existingContribution: undefined });
      expect(emitted).toEqual([0]);
      expect(page.querySelector('ion-button')).toBeNull();
    },
  );

  it('goes back to what is in the cart when a change fails', async () => {
    const option = offer(Button, [10, 20], { amountsStartAtZero: true });
    const { emitted, pressed, tap, set } = await open(option, 20);
    await tap('€0');
    await set({ loading: true });
    expect(pressed()).toContain('€0');
    await set({ loading: false });
    expect(pressed()).toBe('€20');

    await tap('€10');
    await set({ loading: true });
    await set({ loading: false, existingContribution: donationOf(10) });
    expect(pressed()).toBe('€10');
    expect(emitted).toEqual([0, 10]);
  });

  it('can be typed again when it was refused, and shows what the cart has', async () => {
    const option = offer(Button, [10, 20], { customAmount: true, customAmountInitialValue: 30 });
    const { page, emitted, tap, set, type } = await open(option);
    const field = () => page.querySelector('nv-currency-number-input ion-item')?.textContent.trim();
    await tap(OTHER);
    expect([field(), emitted]).toEqual(['€30', [null, 30]]);
    await set({ loading: true });
    await set({ loading: false });
    expect(await type('15')).toBe('€15');

    await set({ loading: true });
    await set({ loading: false, existingContribution: donationOf(15) });
    expect(await type('0')).toBe('€150');
    await set({ loading: true });
    await set({ loading: false });
    expect(field()).toBe('€15');
  });
});

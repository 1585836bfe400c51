import { CurrencyPipe } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  LOCALE_ID,
  OnInit,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonItem } from '@ionic/angular/ion-item';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable } from 'rxjs';

const MAX_DIGITS = 12;

/** An amount of money, typed digit by digit: a pill that shows it, and a field in it for the keyboard. */
@Component({
  selector: 'nv-currency-number-input',
  templateUrl: './currency-input.component.html',
  styleUrl: './currency-input.component.scss',
  imports: [IonItem, TranslatePipe],
  host: { '[class.active]': 'active()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CurrencyInputComponent implements OnInit {
  /** How many of the digits are a fraction. The limits and what comes out count all of them. */
  readonly precision = input(0);
  readonly placeholder = input('');
  readonly currency = input.required<string>();
  /** Empties the field, when another amount was chosen beside it. */
  readonly clearInputEvent = input.required<Observable<unknown>>();
  readonly initialAmount = input<number>();
  readonly minAmount = input<number>();
  readonly maxAmount = input<number>();
  /** With each digit, so that the page never has another amount than the field. Null: none that counts. */
  readonly nvAmountChanged = output<number | null>();
  readonly focused = output();

  protected readonly active = signal(false);
  private readonly amount = signal<number | undefined>(undefined);
  /** With its signs, which the amount is shown without. */
  private typed = '';

  private readonly locale = inject(LOCALE_ID);
  private readonly currencyPipe = new CurrencyPipe(this.locale, '');
  private readonly decimalSign = (0.5).toLocaleString(this.locale).charAt(1);
  private readonly destroyRef = inject(DestroyRef);
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  protected readonly formattedAmount = computed(() =>
    this.active() || (this.initialAmount() ?? -1) >= 0
      ? this.format((this.amount() ?? 0) / 10 ** this.precision(), '1.0-0')
      : this.placeholder(),
  );
  /** The limit that the amount misses. */
  protected readonly limit = computed(() => {
    const [amount, min, max] = [this.amount(), this.minAmount(), this.maxAmount()];
    if (amount === undefined) return undefined;
    if (min && amount < min)
      return { text: 'currency-input.min-amount', amount: this.format(min, '1.0-2') };
    if (max && amount > max)
      return { text: 'currency-input.max-amount', amount: this.format(max, '1.0-2') };
    return undefined;
  });

  ngOnInit(): void {
    this.setAmount(this.initialAmount());
    if (this.amount() && !this.limit()) this.report();
    this.clearInputEvent()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => {
        this.setAmount();
        this.active.set(false);
      });
  }

  /** Shows another amount than the one that was typed. */
  setAmount(amount = 0): void {
    this.typed = amount > 0 ? String(Math.trunc(amount)) : '';
    this.amount.set(amount > 0 ? amount : undefined);
  }

  protected openInput(): void {
    this.field().nativeElement.focus();
    this.focused.emit();
    this.active.set(true);
  }

  /** The field is always empty, so nothing but the key tells of a deletion. */
  protected handleKeyDown(event: KeyboardEvent): void {
    if (event.key !== 'Backspace') return;
    event.preventDefault();
    this.deleteDigit();
  }

  protected handleInput(event: Event): void {
    const { data, inputType } = event as InputEvent;
    this.field().nativeElement.value = '';
    if (data) this.add(data);
    else if (inputType === 'deleteContentBackward') this.deleteDigit();
  }

  private add(key: string): void {
    const typed = this.typed + key;
    const digits = this.toDigits(typed);
    const max = this.maxAmount();
    // Whoever types cents needs no sign before them.
    const isKnown = (this.precision() ? /^\d$/ : /^[\d.,]$/).test(key);
    if (isKnown && digits.length <= MAX_DIGITS && !(max && Number(digits) > max))
      this.change(typed);
  }

  private deleteDigit(): void {
    this.change(this.toDigits(this.typed).slice(0, -1));
  }

  /** Who comes by keyboard has pressed nothing yet. */
  private change(typed: string): void {
    if (!this.active()) this.openInput();
    const digits = this.toDigits(typed);
    this.typed = typed;
    this.amount.set(digits ? Number(digits) : undefined);
    this.report();
  }

  /** "1.500" has four, but "37,50" two: what stands behind a decimal sign doesn't count. */
  private toDigits(typed: string): string {
    const [whole] = typed.split(this.decimalSign);
    // Three digits make a thousand: who types "37.50" in German means cents, too.
    return /^\d*([.,]\d{3})*/.exec(whole)![0].replace(/\D/g, '');
  }

  private report(): void {
    this.nvAmountChanged.emit(this.limit() ? null : (this.amount() ?? null));
  }

  private format(amount: number, digits: string): string {
    return this.currencyPipe.transform(amount, this.currency(), 'symbol', digits) ?? '';
  }
}

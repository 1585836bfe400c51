import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  input,
  model,
  OnInit,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonRange } from '@ionic/angular/ion-range';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import { SafeHtmlPipe } from '../../../store/format/safe-html.pipe';
import { ContributionOption } from '../../../store/model/contribution';
import { ContributionInputType } from '../../../store/model/membership.enums';
import { ContributionItem } from '../../../store/model/payment-cart';
import { CurrencyInputComponent } from '../../../ui/currency-input/currency-input.component';
import { AmountPipe } from './amount.pipe';

const { NoMultiInput, SliderSteps, SliderStepless } = ContributionInputType;

/** Picks the amount of a donation, in the way that the house has chosen for it. */
@Component({
  selector: 'nv-contribution-selection',
  templateUrl: './contribution-selection.component.html',
  styleUrl: './contribution-selection.component.scss',
  imports: [
    AmountPipe,
    CurrencyInputComponent,
    IonButton,
    IonRange,
    IonSpinner,
    NgTemplateOutlet,
    SafeHtmlPipe,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContributionSelectionComponent implements OnInit {
  readonly contributionOption = input.required<ContributionOption>();
  /** What the cart holds of this option. */
  readonly existingContribution = input<ContributionItem>();
  readonly disabled = input(false);
  readonly loading = input(false);
  /** Null: a free amount is still to be typed. */
  readonly selectedAmount = model<number | null>(0);
  readonly nvAmountChanged = output<number | null>();

  /** The amount is being typed: more digits may follow. */
  readonly useCustomAmount = signal(false);
  protected readonly clearCustomAmount$ = new Subject<void>();
  protected readonly amounts = computed(() =>
    (this.contributionOption().amounts ?? []).flatMap(({ amount }) => amount ?? []),
  );
  /** Also for a kind of input that only a newer app knows. */
  protected readonly hasButtons = computed(
    () => this.contributionOption().inputType !== NoMultiInput,
  );
  /** Undefined where the amount is not picked by a slider. */
  protected readonly slider = computed(() => {
    const { inputType } = this.contributionOption();
    if (inputType !== SliderSteps && inputType !== SliderStepless) return undefined;
    const amounts = this.amounts();
    const snaps = inputType === SliderSteps;
    const step = snaps ? amounts[1] - amounts[0] : 1;
    return { min: amounts[0], max: amounts[amounts.length - 1], step, snaps };
  });
  protected readonly buttons = computed(() => {
    const { amountsStartAtZero } = this.contributionOption();
    return amountsStartAtZero ? [0, ...this.amounts()] : this.amounts();
  });
  /** The field begins with what is in the cart, else with what the house suggests. */
  protected readonly initialCustomAmount = computed(() =>
    this.existingContribution()
      ? (this.selectedAmount() ?? undefined)
      : this.contributionOption().customAmountInitialValue,
  );
  private readonly customField = viewChild(CurrencyInputComponent);
  private lastCart = { amount: 0, isChanging: false };

  constructor() {
    effect(() => {
      const amount = this.existingContribution()?.executedSalesPriceBrutto ?? 0;
      const cart = { amount, isChanging: this.loading() };
      untracked(() => this.followCart(cart));
    });
  }

  ngOnInit(): void {
    this.restoreContribution(this.contributionOption(), this.existingContribution());
  }

  restoreContribution({ amounts = [] }: ContributionOption, existing?: ContributionItem): void {
    this.lastCart.amount = existing?.executedSalesPriceBrutto ?? 0;
    if (existing) this.showCart();
    else if (amounts.length === 1) this.updatePredefinedAmountAndEmit(amounts[0].amount);
  }

  updatePredefinedAmountAndEmit(amount: number, emit = true): void {
    this.clearCustomAmount$.next();
    this.useCustomAmount.set(false);
    this.updateAmountAndEmit(amount, emit);
  }

  setUseCustomAmount(): void {
    this.useCustomAmount.set(true);
    this.updateAmountAndEmit(null);
  }

  updateAmountAndEmit(amount: number | null, emit = true): void {
    this.selectedAmount.set(amount);
    if (emit) this.nvAmountChanged.emit(amount);
  }

  /** The field reports the amount that it begins with, too. */
  protected typeAmount(amount: number | null): void {
    if (amount !== this.selectedAmount()) this.updateAmountAndEmit(amount);
  }

  /** What the cart did not take must not look as if it were paid. */
  private followCart(cart: { amount: number; isChanging: boolean }): void {
    const hasEnded = this.lastCart.isChanging && !cart.isChanging;
    const isOther = cart.amount !== this.lastCart.amount;
    this.lastCart = cart;
    const isShown = (this.selectedAmount() ?? 0) === cart.amount;
    if (!cart.isChanging && (hasEnded || isOther) && !isShown) this.showCart();
  }

  private showCart(): void {
    const amount = this.existingContribution()?.executedSalesPriceBrutto ?? 0;
    // An open field stays: who typed an amount that was refused can type another.
    const isFree = amount ? !this.amounts().includes(amount) : this.useCustomAmount();
    if (!isFree) return this.updatePredefinedAmountAndEmit(amount, false);
    this.useCustomAmount.set(true);
    this.customField()?.setAmount(amount);
    this.updateAmountAndEmit(amount || null, false);
  }
}

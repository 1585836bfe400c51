/*
 * Draws a number as five stars and, as a form control, takes a new one from the visitor. The rate
 * input, a form's writeValue and the visitor's choice all lead to the value signal, from which the
 * stars are computed. A choice also goes to the callback that a form has registered; without a
 * form it does nothing.
 */
import { DecimalPipe } from '@angular/common';
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  linkedSignal,
  signal,
} from '@angular/core';
import { ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { star, starHalf, starOutline } from 'ionicons/icons';

/** By the number of halves that are full. */
const STARS = ['star-outline', 'star-half', 'star'];
/**
 * Shared by all ratings, so that no two of them get the same name.
 */
let instances = 0;

/** One to five stars, to look at or to choose. No star stands for no rating. */
@Component({
  selector: 'nv-rating',
  templateUrl: './rating.component.html',
  styleUrl: './rating.component.scss',
  imports: [DecimalPipe, IonIcon, TranslatePipe],
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: RatingComponent, multi: true }],
  host: { '[attr.role]': "readonly() ? null : 'radiogroup'", '(focusout)': 'onTouched()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RatingComponent implements ControlValueAccessor {
  readonly rate = input<number | null>();
  readonly readonly = input(false, { transform: booleanAttribute });
  protected readonly name = `nv-rating-${instances++}`;
  /**
   * A later change of the rate input replaces what a form or the visitor has set.
   */
  protected readonly value = linkedSignal(() => this.rate() ?? 0);
  protected readonly isDisabled = signal(false);
  /**
   * Each star shows the part of the value above its index, kept between 0 and 1 and rounded to
   * halves. 3.3 leaves 0.3 for the fourth star, which is 0.6 halves and so one; 3.2 leaves 0.4
   * halves and so none.
   */
  protected readonly stars = computed(() =>
    [0, 1, 2, 3, 4].map(
      (full) => STARS[Math.round(2 * Math.min(Math.max(this.value() - full, 0), 1))],
    ),
  );
  private onChange: (value: number) => void = () => undefined;
  private onTouchedCallback: () => void = () => undefined;

  constructor() {
    addIcons({ star, starHalf, starOutline });
  }

  writeValue(value: number | null): void {
    this.value.set(value ?? 0);
  }

  registerOnChange(onChange: (value: number) => void): void {
    this.onChange = onChange;
  }

  registerOnTouched(onTouched: () => void): void {
    this.onTouchedCallback = onTouched;
  }

  setDisabledState(isDisabled: boolean): void {
    this.isDisabled.set(isDisabled);
  }

  protected choose(value: number): void {
    // Set here because Angular's forms don't write a value back to the control it came from.
    this.value.set(value);
    this.onChange(value);
  }

  protected onTouched(): void {
    this.onTouchedCallback();
  }
}

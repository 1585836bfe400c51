import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonInput } from '@ionic/angular/ion-input';
import { FieldType, FieldTypeConfig, FormlyAttributes } from '@ngx-formly/core';
import { DateTime } from 'luxon';

/** By what is asked for: the phone's own picker, and how it writes a value. */
const PICKERS = {
  date: { type: 'date', format: 'yyyy-MM-dd' },
  time: { type: 'time', format: 'HH:mm' },
  'date-time': { type: 'datetime-local', format: "yyyy-MM-dd'T'HH:mm" },
  'month-year': { type: 'month', format: 'yyyy-MM' },
} as const;

/** A date, a time or both. Empty stays empty: no birthday begins as today. */
@Component({
  selector: 'nv-datetime-field',
  template: `
    <ion-input
      [type]="picker.type"
      [value]="value"
      [disabled]="formControl.disabled"
      [formlyAttributes]="field"
      (ionInput)="formControl.setValue($event.detail.value)"
      (ionBlur)="formControl.markAsTouched()"
    />
  `,
  styles: `
    // An iPhone would keep the date at the upper edge, and half-way along the line.
    ion-input ::ng-deep .native-input {
      display: grid;
      align-items: center;

      &::-webkit-date-and-time-value {
        text-align: start;
      }
    }
  `,
  imports: [FormlyAttributes, IonInput],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DatetimeFieldComponent extends FieldType<FieldTypeConfig> {
  protected get picker() {
    return PICKERS[this.props['presentation'] as keyof typeof PICKERS] ?? PICKERS.date;
  }

  /** The server's dates may carry a time and a zone, which must not move them to another day. */
  protected get value(): string {
    const date = DateTime.fromISO(this.formControl.value ?? '', { setZone: true });
    return date.isValid ? date.toFormat(this.picker.format, { locale: 'en' }) : '';
  }
}

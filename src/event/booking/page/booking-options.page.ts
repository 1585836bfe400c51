import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Editions without a lottery have nothing to choose from, and nobody is led here. */
@Component({
  selector: 'nv-booking-options',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BookingOptionsPage {}

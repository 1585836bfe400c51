import { ChangeDetectionStrategy, Component } from '@angular/core';

/** In place of a plan that is on its way. */
@Component({
  selector: 'nv-loading',
  template: '<img src="/assets/images/seatplan/loading.svg" alt="" />',
  styleUrl: './loading.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoadingComponent {}

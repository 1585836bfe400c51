/*
 * Lets the visitor pick one of the levels that the host hands in. Whether the list is open is this
 * component's own state; which level is selected is the host's, and changes here when a new input
 * arrives.
 */
import { ChangeDetectionStrategy, Component, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { foldByBack } from '../../../core/navigation/device-back';
import { SeatplanLevel } from '../../../store/model/seatplan';
import { ClickOutsideDirective } from '../../../ui/directives/click-outside.directive';

/** The stalls, the circle, the gallery: each has a plan of its own. */
@Component({
  selector: 'nv-seatplan-level-select',
  templateUrl: './seatplan-level-select.component.html',
  styleUrl: './seatplan-level-select.component.scss',
  imports: [ClickOutsideDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SeatplanLevelSelectComponent {
  readonly selectedLevel = input.required<SeatplanLevel>();
  readonly levels = input.required<readonly SeatplanLevel[]>();
  readonly nvSelectLevel = output<SeatplanLevel>();
  protected readonly isOpen = signal(false);

  constructor() {
    // The signal itself goes in, not its value, so that the list can be folded from outside this
    // class.
    foldByBack(this.isOpen);
  }

  protected toggle(): void {
    this.isOpen.update((isOpen) => !isOpen);
  }

  protected close(): void {
    this.isOpen.set(false);
  }

  protected select(level: SeatplanLevel): void {
    // Folds first, so the list is closed before the host reacts. The level that is already
    // selected is emitted like any other.
    this.close();
    this.nvSelectLevel.emit(level);
  }
}

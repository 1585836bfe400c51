/*
 * Draws a row of steps from the store and emits the index of the one that is clicked. It moves
 * nothing itself: the marks change only when the bubbles or the active index in the store do.
 */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { ProgressIndicatorSelectors } from '../../../store/selectors/progress-indicator.selectors';
import { RootState } from '../../../store/state/root.state';

/** The steps of a longer way, and how far the visitor is. */
@Component({
  selector: 'nv-progress-indicator',
  template: `
    <ol>
      @for (bubble of bubbles(); track bubble.index) {
        <li
          [class.completed]="bubble.index < activeIndex()"
          [class.active]="bubble.index === activeIndex()"
          [attr.data-index]="bubble.index"
        >
          <button
            type="button"
            [attr.aria-current]="bubble.index === activeIndex() ? 'step' : null"
            [attr.aria-disabled]="disabled()"
            (click)="navigate(bubble.index)"
          >
            {{ bubble.translateKey | translate }}
          </button>
        </li>
      }
    </ol>
  `,
  styleUrl: './progress-indicator.component.scss',
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProgressIndicatorComponent {
  /**
   * Reaches the buttons as aria-disabled, which leaves them focusable and clickable, so navigate
   * has to check it as well.
   */
  readonly disabled = input(false);
  readonly nvNavigateToIndex = output<number>();
  private readonly store = inject<Store<RootState>>(Store);
  protected readonly bubbles = this.store.selectSignal(ProgressIndicatorSelectors.selectBubbles);
  /**
   * With 1 as the active index, step 0 is completed, step 1 is active and step 2 is neither.
   */
  protected readonly activeIndex = this.store.selectSignal(
    ProgressIndicatorSelectors.selectActiveIndex,
  );

  protected navigate(index: number): void {
    if (!this.disabled()) this.nvNavigateToIndex.emit(index);
  }
}

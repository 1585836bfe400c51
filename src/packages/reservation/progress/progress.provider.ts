import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { ProgressIndicatorActions } from '../../../store/actions/progress-indicator.actions';
import { ProgressStep } from '../../../store/model/package';
import { ProgressIndicatorSelectors } from '../../../store/selectors/progress-indicator.selectors';
import { readNow } from '../../../store/state/access';
import { RootState } from '../../../store/state/root.state';

/** From here on the steps go without the title above them. */
const THRESHOLD = 25;

/** Tells the steps in the header of a page where the visitor is. */
@Injectable({ providedIn: 'root' })
export class ProgressProvider {
  private readonly store = inject<Store<RootState>>(Store);

  init(bubbles: ProgressStep[], activeIndex = 0): void {
    this.store.dispatch(ProgressIndicatorActions.init({ bubbles, activeIndex }));
  }

  update(activeIndex: number): void {
    this.store.dispatch(ProgressIndicatorActions.update({ activeIndex }));
  }

  toggleHeader({ scrollTop }: { scrollTop: number }): void {
    const isShown = readNow(this.store, ProgressIndicatorSelectors.selectShowHeader);
    if (isShown ? scrollTop < THRESHOLD : scrollTop > THRESHOLD)
      this.store.dispatch(ProgressIndicatorActions.toggleHeader({ show: !isShown }));
  }
}

import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  signal,
} from '@angular/core';
import { Store } from '@ngrx/store';
import { OrderedMap } from 'immutable';
import { ActionType } from '../../store/model/content.enums';
import { QueryItem } from '../../store/model/query-item';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { RootState } from '../../store/state/root.state';
import { CategoryGroupComponent } from '../group/category-group.component';

/** As many as fill a screen. */
const AT_ONCE = 3;

/** The members of a curated group, one under the other. */
@Component({
  selector: 'nv-in-app-component-loader',
  template: `
    @for (member of drawn(); track member.key) {
      <nv-category-group [categoryGroup]="member.item" />
    }
  `,
  imports: [CategoryGroupComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InAppComponentLoaderComponent {
  readonly categories = input.required<OrderedMap<string, QueryItem>>();
  private readonly userId = inject<Store<RootState>>(Store).selectSignal(
    AuthSelectors.selectUserId,
  );
  /** A member is drawn anew when it changes, or when somebody else is greeted. */
  private readonly members = computed(() => {
    const userId = this.userId();
    return [...this.categories().values()]
      .filter(({ actionType }) => actionType !== ActionType.InAppComponent)
      .map((item) => ({ item, key: JSON.stringify([item, userId]) }));
  });
  private readonly count = signal(AT_ONCE);
  protected readonly drawn = computed(() => this.members().slice(0, this.count()));

  constructor() {
    // What is out of sight follows one by one, so that the first touch is never in vain.
    effect((onCleanup) => {
      if (this.count() >= this.members().length) return;
      const timer = setTimeout(() => this.count.update((count) => count + 1));
      onCleanup(() => clearTimeout(timer));
    });
  }
}

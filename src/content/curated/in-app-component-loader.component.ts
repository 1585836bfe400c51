/*
 * Draws the members of a curated group in their order, as in-app components or as groups of cards.
 * The map passed in runs through a chain of signals: members drops what this edition cannot draw
 * and adds the keys, count says how far drawing has come, and drawn cuts the list there. Beside
 * this chain, subscriptionIds gathers ids from the whole map, including members that are dropped,
 * and passes them to the in-app components.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  linkedSignal,
} from '@angular/core';
import { Store } from '@ngrx/store';
import { OrderedMap } from 'immutable';
import { drawInSteps } from '../../core/pages/draw-in-steps';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { ActionType } from '../../store/model/content.enums';
import { Id } from '../../store/model/key';
import { QueryItem } from '../../store/model/query-item';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { RootState } from '../../store/state/root.state';
import { CategoryGroupComponent } from '../group/category-group.component';
import { InAppComponentComponent } from './in-app-component.component';
import { inAppComponents } from './in-app-components';

const isInApp = ({ actionType }: QueryItem): boolean => actionType === ActionType.InAppComponent;

/** The members of a curated group, one under the other. */
@Component({
  selector: 'nv-in-app-component-loader',
  template: `
    @for (member of drawn(); track member.key) {
      @if (member.name; as name) {
        <nv-in-app-component [name]="name" [subscriptionIds]="subscriptionIds()" />
      } @else {
        <nv-category-group [categoryGroup]="member.item" />
      }
    }
  `,
  imports: [CategoryGroupComponent, InAppComponentComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InAppComponentLoaderComponent {
  readonly categories = input.required<OrderedMap<string, QueryItem>>();
  private readonly userId = inject<Store<RootState>>(Store).selectSignal(
    AuthSelectors.selectUserId,
  );
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  /** A member is drawn anew when it changes, or when somebody else is greeted. */
  private readonly members = computed(() => {
    // The key is the JSON of the item and the user id, so a change in either gives a new key, and
    // the loop then builds that member anew.
    const userId = this.userId();
    // The name stays undefined for ordinary members, which is how the template tells the two kinds
    // apart. An in-app member without a known component is dropped.
    return [...this.categories().values()]
      .map((item) => ({ item, name: isInApp(item) ? item.inAppComponentName : undefined }))
      .filter(({ item, name }) =>
        isInApp(item) ? name && inAppComponents[name] : this.hasCard(item),
      )
      .map((member) => ({ ...member, key: JSON.stringify([member.item, userId]) }));
  });
  /** Those that any member names; a group that names none leaves the cards as they are. */
  protected readonly subscriptionIds = linkedSignal<OrderedMap<string, QueryItem>, Id[]>({
    source: this.categories,
    computation: (categories, previous) => {
      // Members with the ids 1 and 2, with none, and with 2 and 3 yield 1, 2, 3: the set removes
      // the repeated 2 and keeps the order of first appearance.
      const ids = categories
        .valueSeq()
        .flatMap(({ validSubscriptionIds }) => validSubscriptionIds ?? []);
      return ids.isEmpty() ? (previous?.value ?? []) : [...new Set(ids)];
    },
  });
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /**
   * The second function measures anew at each call whether what is drawn already reaches below the
   * window.
   */
  private readonly count = drawInSteps(
    () => this.members().length,
    () => this.element.getBoundingClientRect().bottom > innerHeight,
  );
  /**
   * A count beyond the length is no problem, as slice stops at the end.
   */
  protected readonly drawn = computed(() => this.members().slice(0, this.count()));

  /** Few editions have one for the evenings of a calendar. */
  private hasCard({ actionType }: QueryItem): boolean {
    // Asked only for members that are not in-app. Calendar lists need an entry in the
    // configuration; other action types pass without one.
    const { contentItems } = this.saleschannelConfig().APP_CONFIG.pages.dynamicContentPage;
    return (
      actionType !== ActionType.CalendarListEventAction || !!contentItems.calendarListEventItem
    );
  }
}

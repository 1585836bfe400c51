/*
 * Draws the hits held in the store, or in their place a loading state, a failure, a note that
 * nothing was found, or earlier hits. It fetches nothing itself: a retry is passed up as an
 * output. Long results are drawn in steps, with a counter that limits the visible part and an
 * effect that raises it until all are shown.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  linkedSignal,
  output,
} from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { SearchSelectors } from '../../store/selectors/search.selectors';
import { RootState } from '../../store/state/root.state';
import { FailedNoteComponent } from '../../ui/failed-note/failed-note.component';
import { SearchResultItemComponent } from './search-result-item.component';

/** As many as stand above a keyboard. */
const AT_ONCE = 4;

/** What was found; before a search, what the visitor found the last times. */
@Component({
  selector: 'nv-search-results',
  template: `
    @if (isEmpty() && isFetching()) {
      <div class="nv-loading" aria-hidden="true">
        @for (placeholder of placeholders; track placeholder) {
          <span class="nv-bar"></span>
        }
      </div>
    }
    <div aria-live="polite">
      @for (hit of drawn(); track hit.id) {
        <nv-search-result-item [item]="hit" />
      }
      @if (isEmpty() && !isFetching()) {
        @if (hasFailed()) {
          <nv-failed-note text="search.failed" (nvRetry)="nvRetry.emit()" />
        } @else if (hasSearched()) {
          <p>{{ 'search.noresults' | translate }}</p>
        } @else if (recent().length) {
          <h2>{{ 'search.recently' | translate }}</h2>
          @for (hit of recent(); track hit.id) {
            <nv-search-result-item [item]="hit" />
          }
        }
      }
    </div>
  `,
  styleUrl: './search-results.component.scss',
  imports: [FailedNoteComponent, SearchResultItemComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SearchResultsComponent {
  readonly nvRetry = output();
  private readonly store = inject<Store<RootState>>(Store);
  private readonly previous = this.store.selectSignal(SearchSelectors.selectPreviousSearchTerm);
  protected readonly placeholders = [1, 2, 3, 4, 5, 6];
  protected readonly results = this.store.selectSignal(SearchSelectors.selectResults);
  /**
   * Falls back to AT_ONCE whenever new results arrive, so a new search does not inherit the count
   * that the last one had reached.
   */
  private readonly count = linkedSignal({ source: this.results, computation: () => AT_ONCE });
  protected readonly drawn = computed(() => this.results().slice(0, this.count()));
  protected readonly isFetching = this.store.selectSignal(SearchSelectors.isFetching);
  protected readonly hasFailed = this.store.selectSignal(SearchSelectors.hasFailed);
  protected readonly hasSearched = this.store.selectSignal(SearchSelectors.selectUserHasSearched);
  protected readonly isEmpty = computed(() => !this.results().length);
  /**
   * Turns the stored order round, so the entry at the end of the list is shown first.
   */
  protected readonly recent = computed(() => this.previous().reverse().toArray());

  constructor() {
    // The others follow a few at a time, so that no key has to wait.
    effect((onCleanup) => {
      // Reading both signals here makes the effect run again after each step. With 10 hits the
      // count goes 4, 8, 12 and then stops, as 12 is no longer below 10.
      if (this.count() >= this.results().length) return;
      // A timeout without a delay gives the browser a turn between steps, in which it can handle a
      // key press.
      const timer = setTimeout(() => this.count.update((count) => count + AT_ONCE));
      // Cancels the pending step when the results change or the component goes. Otherwise an old
      // timer could add to the count just reset for the new hits.
      onCleanup(() => clearTimeout(timer));
    });
  }
}

import { ChangeDetectionStrategy, Component, computed, inject, output } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { SearchSelectors } from '../../store/selectors/search.selectors';
import { RootState } from '../../store/state/root.state';
import { FailedNoteComponent } from '../../ui/failed-note/failed-note.component';
import { SearchResultItemComponent } from './search-result-item.component';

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
      @for (hit of results(); track hit.id) {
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
  protected readonly isFetching = this.store.selectSignal(SearchSelectors.isFetching);
  protected readonly hasFailed = this.store.selectSignal(SearchSelectors.hasFailed);
  protected readonly hasSearched = this.store.selectSignal(SearchSelectors.selectUserHasSearched);
  protected readonly isEmpty = computed(() => !this.results().length);
  protected readonly recent = computed(() => this.previous().reverse().toArray());
}

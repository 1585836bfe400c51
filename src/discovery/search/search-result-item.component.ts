import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { SearchActions } from '../../store/actions/search.actions';
import { SafeHtmlPipe } from '../../store/format/safe-html.pipe';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { SearchResult } from '../../store/model/query-item';

/** One hit: an event, a venue or a list. A tap remembers it and leads there. */
@Component({
  selector: 'nv-search-result-item',
  template: `
    <button type="button" (click)="handleClick()">
      @for (line of lines(); track $index) {
        @if (line.isRich) {
          <span [class]="line.kind" [innerHTML]="line.text | safeHtml"></span>
        } @else {
          <span [class]="line.kind">{{ line.text }}</span>
        }
      }
    </button>
  `,
  styleUrl: './search-result-item.component.scss',
  imports: [SafeHtmlPipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SearchResultItemComponent {
  readonly item = input.required<SearchResult>();
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly showHostName =
    inject(SALESCHANNEL_CONFIG)().APP_CONFIG.pages.search?.showHostName;

  /** The event, its subtitle, its house, and whatever else the platform tells. */
  protected readonly lines = computed(() => {
    const [name, subtitle, host, ...more] = this.item().subLabels ?? [];
    return (
      [
        { kind: 'name', text: name },
        { kind: 'subtitle', text: subtitle },
        { kind: 'host', text: this.showHostName ? host : undefined },
        ...more.map((text) => ({ kind: 'subtitle', text })),
      ]
        .filter(({ text }) => text)
        // Reading markup takes a document of its own each time, and the visitor is typing.
        .map((line) => ({ ...line, isRich: /[<&]/.test(line.text!) }))
    );
  });

  protected handleClick(): void {
    const item = this.item();
    const { appRoute = '' } = item;
    this.store.dispatch(SearchActions.remember({ searchItem: item }));
    this.store.dispatch(SearchActions.successful({ resultItem: item }));
    const path = appRoute.replace(/^hostdetails\b/, 'host').split('/');
    void this.router.navigate(['..', ...path], {
      relativeTo: this.route,
      // A list page asks for what the hit stands for.
      ...(path.length === 1 && { state: { item, appRoute, fromSearch: true } }),
    });
  }
}

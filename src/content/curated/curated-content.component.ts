/*
 * Decides from the state of a group what a curated page shows; it loads nothing itself and passes
 * a retry back to the group. Members come first: if there are some, they stay visible even after a
 * failure, with a note above them. Without members a failure outranks the note for an empty list,
 * and until there is an answer the placeholders are drawn.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ActionType, InterstitialType } from '../../store/model/content.enums';
import { QueryItem } from '../../store/model/query-item';
import { EmptyListNoteComponent } from '../../ui/empty-list-note/empty-list-note.component';
import { FailedNoteComponent } from '../../ui/failed-note/failed-note.component';
import { SessionWaitComponent } from '../../ui/session-wait/session-wait.component';
import { CategoryGroupComponent } from '../group/category-group.component';
import { injectCuratedGroup } from './curated-group';
import { InAppComponentLoaderComponent } from './in-app-component-loader.component';

/** Drawn until the real groups are known: large cards first, then events. */
const PLACEHOLDERS: QueryItem[] = [
  {
    id: -1,
    queryUri: '/queryitem/client',
    actionType: ActionType.QueryItemAction,
    appearanceInApp: { interstitialType: InterstitialType.QueryItemArticle },
  },
  { id: -2, queryUri: '/events', actionType: ActionType.EventAction },
];

/** The groups of a curated page, what stands there before them, and what does without any. */
@Component({
  selector: 'nv-curated-content',
  template: `
    <nv-session-wait>
      @if (group().members().size) {
        @if (group().hasFailed()) {
          <nv-failed-note text="failed-note.newer" (nvRetry)="group().retry()" />
        }
        <nv-in-app-component-loader [categories]="group().members()" />
      } @else if (group().hasFailed()) {
        <nv-failed-note (nvRetry)="group().retry()" />
      } @else if (group().isAnswered()) {
        <nv-empty-list-note />
      } @else {
        <div inert>
          @for (placeholder of placeholders; track placeholder.id) {
            <nv-category-group [categoryGroup]="placeholder" />
          }
        </div>
      }
    </nv-session-wait>
  `,
  imports: [
    CategoryGroupComponent,
    EmptyListNoteComponent,
    FailedNoteComponent,
    InAppComponentLoaderComponent,
    SessionWaitComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CuratedContentComponent {
  /**
   * The group is handed over whole. Its members are signals, so the template follows their changes
   * although the input keeps the same object.
   */
  readonly group = input.required<ReturnType<typeof injectCuratedGroup>>();
  /**
   * Their ids, -1 and -2, serve as track keys. The block around them is inert, so they take
   * neither focus nor clicks.
   */
  protected readonly placeholders = PLACEHOLDERS;
}

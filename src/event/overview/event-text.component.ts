/*
 * Shows a heading, and below it either the text with a button to read more or a set of placeholder
 * bars. An empty text counts as missing, too, so a parent that expects no text must leave this
 * component out, or the bars will stay.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SafeHtmlPipe } from '../../store/format/safe-html.pipe';

/** The beginning of a long text. Without one it is still loading. */
@Component({
  selector: 'nv-event-text',
  template: `
    <h2>{{ heading() }}</h2>
    @if (html(); as html) {
      <div [innerHTML]="html | safeHtml"></div>
      <button type="button" (click)="nvReadMore.emit()">
        {{ 'button.readmore' | translate }}
      </button>
    } @else {
      <div class="nv-loading">
        @for (width of lines; track $index) {
          <span class="nv-bar" [style.width]="width"></span>
        }
      </div>
    }
  `,
  styleUrl: './event-text.component.scss',
  imports: [SafeHtmlPipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventTextComponent {
  readonly heading = input.required<string>();
  readonly html = input<string>();
  readonly nvReadMore = output();
  /**
   * The widths of the bars. Several are equal, which is why the template tracks them by index.
   */
  protected readonly lines = ['100%', '100%', '100%', '100%', '40%'];
}

import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { bookOutline } from 'ionicons/icons';
import { ModalActions } from '../../store/actions/modal.actions';
import { SafeHtmlPipe } from '../../store/format/safe-html.pipe';
import { TruncatePipe } from '../../store/format/truncate.pipe';
import { TextModalComponent } from '../../ui/text-modal/text-modal.component';
import { EventRowComponent } from '../row/event-row.component';

const HEADING = 'performance.showpressreview';

/** What the papers say: one sentence here, all of them behind it. */
@Component({
  selector: 'nv-event-pressreview',
  template: `
    <nv-event-row
      icon="book-outline"
      [heading]="heading | translate"
      (nvClick)="openPressReviews()"
    >
      @if (pressQuote(); as quote) {
        <blockquote>{{ quote }}</blockquote>
      } @else {
        <div [innerHTML]="pressReview() | truncate: [180] | safeHtml"></div>
      }
      @if (pressSource(); as source) {
        <cite>{{ source }}</cite>
      }
    </nv-event-row>
  `,
  styles: `
    :host {
      display: block;
    }

    blockquote {
      margin: var(--nv-space-1) 0;
    }

    cite {
      color: var(--nv-ink-soft);
      font: var(--nv-type-small);
    }
  `,
  imports: [EventRowComponent, SafeHtmlPipe, TranslatePipe, TruncatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventPressreviewComponent {
  readonly pressReview = input<string>();
  readonly pressQuote = input<string>();
  readonly pressSource = input<string>();
  private readonly store = inject(Store);
  protected readonly heading = HEADING;

  constructor() {
    addIcons({ bookOutline });
  }

  protected openPressReviews(): void {
    const componentProps = { heading: HEADING, text: this.pressReview() };
    this.store.dispatch(
      ModalActions.create({ options: { component: TextModalComponent, componentProps } }),
    );
  }
}

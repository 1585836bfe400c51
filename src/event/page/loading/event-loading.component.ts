import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** The shape of an event page before anything is known of the event. */
@Component({
  selector: 'nv-event-loading',
  template: `
    <div
      class="nv-loading"
      role="progressbar"
      [attr.aria-label]="'loading.labels.wait' | translate"
    >
      @if (!noPicture()) {
        <div class="picture"></div>
      }
      <div class="words">
        <span class="nv-bar" style="width: 35%"></span>
        <span class="nv-bar" style="width: 75%; height: 28px"></span>
        <span class="nv-bar" style="width: 55%"></span>
        <span class="nv-bar heading"></span>
        @for (line of lines; track line) {
          <span class="nv-bar"></span>
        }
      </div>
    </div>
  `,
  styleUrl: './event-loading.component.scss',
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventLoadingComponent {
  /** Where the page keeps a place for it already. */
  readonly noPicture = input(false, { transform: booleanAttribute });
  protected readonly lines = [1, 2, 3, 4];
}

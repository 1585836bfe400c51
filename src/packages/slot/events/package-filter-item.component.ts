/*
 * Shows a query item as an image and a button whose click hands the item to the parent. The first
 * image is used, or a default picture if there is none, and the title is rendered as HTML through
 * a pipe.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { SafeHtmlPipe } from '../../../store/format/safe-html.pipe';
import { QueryItem } from '../../../store/model/query-item';
import { ImageComponent } from '../../../ui/image/image.component';

/** A source of events for a slot, such as a house or a region. */
@Component({
  selector: 'nv-package-filter-item',
  template: `
    <nv-img [src]="queryItem().images?.[0] || 'assets/images/host/default_host_item.jpg'" />
    <button type="button" (click)="nvSelect.emit(queryItem())">
      <span [class.waiting]="fetching()" [innerHTML]="queryItem().title | safeHtml"></span>
      @if (fetching()) {
        <ion-spinner [attr.aria-label]="'loading.labels.wait' | translate" />
      }
    </button>
  `,
  styleUrl: './package-filter-item.component.scss',
  imports: [ImageComponent, IonSpinner, SafeHtmlPipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PackageFilterItemComponent {
  readonly queryItem = input.required<QueryItem>();
  /**
   * Adds a spinner and a class to the title; the button stays enabled, so a click still emits.
   */
  readonly fetching = input(false);
  readonly nvSelect = output<QueryItem>();
}

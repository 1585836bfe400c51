import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Overlays } from '../../core/overlay/overlays';
import { EventTextComponent } from '../../event/overview/event-text.component';
import { SafeHtmlPipe } from '../../store/format/safe-html.pipe';
import { TruncatePipe } from '../../store/format/truncate.pipe';
import { Package } from '../../store/model/package';
import { TextModalComponent } from '../../ui/text-modal/text-modal.component';

/** What a package is: its title, and the beginning of its text. */
@Component({
  selector: 'nv-package-overview',
  template: `
    <header>
      <h1>{{ package().title }}</h1>
      @if (package().subtitle; as subtitle) {
        <div [innerHTML]="subtitle | safeHtml"></div>
      }
    </header>
    @if (text()) {
      <nv-event-text
        [heading]="'performance.readdescription' | translate"
        [html]="package().shortDescription || (package().description | truncate: [180])"
        (nvReadMore)="openPackageDescription()"
      />
    }
  `,
  styles: `
    header {
      padding: var(--nv-space-4) var(--nv-space-4) 0;
      overflow-wrap: break-word;
    }

    h1 {
      font: var(--nv-type-display);
      hyphens: auto;
    }

    header div {
      margin-top: var(--nv-space-1);
      color: var(--nv-ink-soft);
    }
  `,
  imports: [EventTextComponent, SafeHtmlPipe, TranslatePipe, TruncatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PackageOverviewComponent {
  readonly package = input.required<Package>();
  private readonly overlays = inject(Overlays);
  protected readonly text = computed(
    () => this.package().description || this.package().shortDescription,
  );

  protected openPackageDescription(): void {
    void this.overlays.openSheet({
      component: TextModalComponent,
      componentProps: { heading: 'performance.description', text: this.text() },
    });
  }
}

/*
 * Lets the visitor choose a tab by tap or key and places the line at the chosen button. A choice
 * updates the toolbar first and then goes to the service. Requests from outside come through
 * activeTab$ and end in the same setActiveTab, which keeps activeIndex and the service's selected
 * button in step. Changed buttons and a changed size lead to alignIndicator too, the one place
 * where buttons are measured.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  contentChildren,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  untracked,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { animateScrollLeft } from './scroll-left';
import { SuperTabButtonComponent } from './super-tab-button.component';
import { SuperTabIndicatorComponent } from './super-tab-indicator.component';
import { ActiveTabRequest, SuperTabsService } from './super-tabs.service';
import { ToolbarDrag } from './toolbar-drag';

/** The row of buttons above the tabs, and the line that follows the finger from one to the next. */
@Component({
  selector: 'nv-super-tabs-toolbar',
  template: `
    <div class="row" role="tablist" #row>
      <ng-content />
      @if (showIndicator()) {
        <nv-super-tab-indicator [toolbarPosition]="edge()" [overridePosition]="line()" />
      }
    </div>
  `,
  styleUrl: './super-tabs-toolbar.component.scss',
  imports: [SuperTabIndicatorComponent],
  host: {
    '[class]': 'colour()',
    '[attr.scrollable]': 'scrollable()',
    '[style.--nv-super-tabs-toolbar-justify-content]': 'config()?.tabsButtonConfig?.justifyContent',
    '(click)': 'onClick($event)',
    '(keydown)': 'onKey($event)',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SuperTabsToolbarComponent {
  readonly showIndicator = input(true, { transform: booleanAttribute });
  readonly position = input<'top' | 'bottom' | undefined>('top');
  readonly color = input<string>();
  /** The row may be wider than the screen; the chosen button then comes to its middle. */
  readonly scrollable = input(false, { transform: booleanAttribute });
  private readonly superTabs = inject(SuperTabsService);
  private readonly buttons = contentChildren(SuperTabButtonComponent);
  private readonly row = viewChild.required<ElementRef<HTMLElement>>('row');
  /**
   * Read as an element because the line is moved through its style. Undefined while the line is
   * switched off.
   */
  private readonly indicator = viewChild(SuperTabIndicatorComponent, { read: ElementRef });
  /**
   * A whole index; the fractions of a drag reach the line only.
   */
  private activeIndex = 0;
  private stopScrolling = (): void => undefined;

  protected readonly config = toSignal(this.superTabs.config$);
  protected readonly edge = computed(() => this.position() ?? 'top');
  protected readonly line = computed(() => this.config()?.tabsButtonConfig?.tabBarLocation);
  /**
   * No color gives no class, an empty one gives the primary colour.
   */
  protected readonly colour = computed(() => {
    const color = this.color();
    return color === undefined ? '' : `ion-color ion-color-${color || 'primary'}`;
  });

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const drag = new ToolbarDrag(host, {
      row: () => (this.scrollable() ? this.row().nativeElement : undefined),
      config: () => this.superTabs.config ?? {},
      onStart: () => this.stopScrolling(),
    });
    // Large text, a turned phone, a page that was hidden: the line fits its button again.
    const size = new ResizeObserver(() => this.alignIndicator(this.activeIndex));
    size.observe(host);
    inject(DestroyRef).onDestroy(() => {
      drag.end();
      size.disconnect();
    });
    // Runs again when buttons come or go, so that their indexes match their order.
    effect(() => {
      this.buttons().forEach((button, index) => {
        button.index.set(index);
        button.isInScrollableRow.set(this.scrollable());
      });
      // Untracked, so that signals read on the way don't start the effect again. If index 4 was
      // open and three buttons are left, this settles on 2.
      untracked(() => this.setActiveTab({ index: this.activeIndex, align: true }));
    });
    this.superTabs.activeTab$
      .pipe(takeUntilDestroyed())
      .subscribe((request) => this.setActiveTab(request));
  }

  protected onClick(event: Event): void {
    // The target may be a label or an icon inside the button.
    const button = this.buttons().find(({ element }) => element.contains(event.target as Node));
    const index = button?.index();
    if (index !== undefined && index !== this.activeIndex) this.choose(index);
  }

  protected onKey(event: KeyboardEvent): void {
    const { key } = event;
    const step = { ArrowLeft: -1, ArrowRight: 1 }[key] ?? 0;
    if (!step && key !== 'Enter' && key !== ' ') return;
    // Space and the arrows would otherwise scroll as well.
    event.preventDefault();
    // The focused button is the target of the key event, so the key works like a tap on it.
    if (!step) return this.onClick(event);
    const index = this.activeIndex + step;
    const button = this.buttons()[index];
    // There is no button beyond either end: the arrows stop there and don't go round.
    if (!button) return;
    this.choose(index);
    // The focus goes along, because a button that isn't selected is out of the Tab order.
    button.element.focus();
  }

  private choose(index: number): void {
    this.setActiveTab({ index, align: true, animate: true });
    this.superTabs.toolbarButtonClick(index);
  }

  private setActiveTab(request: ActiveTabRequest): void {
    this.superTabs.log('toolbar', 'setActiveTab', request);
    const { index, align, alignOnly, animate } = request;
    // Leaves before activeIndex changes: during a drag the line moves while the old button stays
    // selected.
    if (alignOnly) return this.alignIndicator(index, animate);
    const last = Math.max(this.buttons().length - 1, 0);
    // Without buttons this gives 0.
    this.activeIndex = Math.max(0, Math.min(Math.round(index), last));
    this.superTabs.setSelectedButton(this.activeIndex);
    if (align) this.alignIndicator(this.activeIndex, animate);
  }

  /** Between two buttons the line is between their places and widths, and follows at once. */
  private alignIndicator(index: number, animate = false): void {
    // Waits for a frame, so that buttons and a line that have just been rendered can be measured.
    requestAnimationFrame(() => {
      const indicator = this.indicator()?.nativeElement as HTMLElement | undefined;
      // Index 1.37 lies between buttons 1 and 2; a whole index finds the same button twice.
      const low = this.buttons()[Math.floor(index)]?.element;
      const high = this.buttons()[Math.ceil(index)]?.element;
      if (!indicator || !low || !high) return;
      // With a part of 0.37, places of 100 and 200 give 137, and widths of 100 and 60 give 85.2,
      // which is a scale of 0.852.
      const part = index % 1;
      const between = (from: number, to: number) => from + part * (to - from);
      const left = between(low.offsetLeft, high.offsetLeft);
      const width = between(low.offsetWidth, high.offsetWidth);
      const { transitionDuration = 300 } = this.superTabs.config ?? {};
      // A transition would make the line lag behind the finger, so fractions get none.
      const isMoved = !part && animate;
      indicator.style.setProperty('--st-indicator-position-x', `${left}px`);
      indicator.style.setProperty('--st-indicator-scale-x', `${width / 100}`);
      indicator.style.setProperty(
        '--st-indicator-transition-duration',
        isMoved ? `${transitionDuration}ms` : '0s',
      );
      if (this.scrollable()) this.bringToMiddle(left + width / 2, !part);
    });
  }

  private bringToMiddle(centre: number, animate: boolean): void {
    const row = this.row().nativeElement;
    const { nativeSmoothScroll, transitionDuration } = this.superTabs.config ?? {};
    // A row 300 pixels wide with 500 to show can scroll by 200. A button centred at 100 asks for
    // -50 and gets 0, one at 350 gets 200, and one at 450 asks for 300 and gets 200.
    const target = Math.min(centre - row.clientWidth / 2, row.scrollWidth - row.clientWidth);
    // Two glides at once would pull the row to two places.
    this.stopScrolling();
    this.stopScrolling = animateScrollLeft(
      row,
      Math.max(0, target),
      animate && nativeSmoothScroll,
      animate ? transitionDuration : 0,
    );
  }
}

/*
 * Shows a tab's button and puts its state on the host as classes and ARIA attributes. The toolbar
 * gives it an index, the service tells which index is selected, and the button compares the two.
 * Only a selected button is in the Tab order; the toolbar's arrow keys move the focus to the
 * others.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  contentChild,
  ElementRef,
  inject,
  input,
  signal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonRippleEffect } from '@ionic/angular/ion-ripple-effect';
import { SuperTabsService } from './super-tabs.service';

/** The button of one tab: a label, an icon, or both. */
@Component({
  selector: 'nv-super-tab-button',
  template: '<ng-content /><ion-ripple-effect type="unbounded" />',
  styleUrl: './super-tab-button.component.scss',
  imports: [IonRippleEffect],
  host: {
    role: 'tab',
    class: 'ion-activatable ion-focusable',
    '[class]': 'look()',
    '[class.active]': 'isSelected()',
    '[class.icon-only]': 'icon() && !label()',
    '[class.label-only]': 'label() && !icon()',
    '[class.always-show-tab-bar]': 'config()?.alwaysShowTabBar',
    '[class.scrollableContainer]': 'isInScrollableRow()',
    '[attr.index]': 'index()',
    '[attr.tabindex]': 'isSelected() ? 0 : -1',
    '[attr.aria-selected]': 'isSelected()',
    '[attr.aria-disabled]': 'disabled() || null',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SuperTabButtonComponent {
  readonly disabled = input(false, { transform: booleanAttribute });
  /** Both are set by the toolbar. */
  readonly index = signal<number | undefined>(undefined);
  readonly isInScrollableRow = signal(false);
  /**
   * Open to the toolbar, which measures it for the line, looks for clicks inside it and gives it
   * the focus.
   */
  readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly superTabs = inject(SuperTabsService);
  /**
   * Undefined until the service has sent an index.
   */
  private readonly selected = toSignal(this.superTabs.selectedButton$);
  private readonly tabs = toSignal(this.superTabs.config$);
  protected readonly label = contentChild(IonLabel);
  protected readonly icon = contentChild(IonIcon);
  /**
   * Without the first check, a button that has no index yet would match a selection that isn't
   * known yet, as both are undefined.
   */
  protected readonly isSelected = computed(
    () => this.index() !== undefined && this.index() === this.selected(),
  );
  protected readonly config = computed(() => this.tabs()?.tabsButtonConfig);
  /**
   * Two class names in one string; without a config they are "full bottom".
   */
  protected readonly look = computed(() => {
    const { width = 'full', tabBarLocation = 'bottom' } = this.config() ?? {};
    return `${width} ${tabBarLocation}`;
  });
}

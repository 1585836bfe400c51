import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
} from '@angular/core';

/** One page of the tabs. It scrolls by itself, or the page content in it does. */
@Component({
  selector: 'nv-super-tab',
  template: '<ng-content />',
  styleUrl: './super-tab.component.scss',
  host: { '[class.no-scroll]': 'noScroll()', role: 'tabpanel' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SuperTabComponent {
  readonly noScroll = input(false, { transform: booleanAttribute });
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** What moves when the visitor scrolls this tab. */
  async getRootScrollableEl(): Promise<HTMLElement | undefined> {
    const { element } = this;
    if (!this.noScroll() && element.scrollHeight > element.clientHeight) return element;
    const content = element.querySelector('ion-content');
    if (content) return content.getScrollElement();
    return this.noScroll() ? undefined : element;
  }

  /** Whoever tabs through the page with a keyboard stays on the one that is in view. */
  setInView(isInView: boolean): void {
    this.element.inert = !isInView;
  }
}

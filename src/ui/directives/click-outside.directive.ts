import { Directive, ElementRef, inject, output } from '@angular/core';

/** Tells of clicks anywhere else on the page. */
@Directive({
  selector: '[nvClickOutside]',
  host: { '(document:click)': 'onClick($event)' },
})
export class ClickOutsideDirective {
  readonly nvClickOutside = output<Event>();
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected onClick(event: Event): void {
    // Not by `contains`: an entry that its own click removes was inside all the same.
    if (!event.composedPath().includes(this.host)) this.nvClickOutside.emit(event);
  }
}

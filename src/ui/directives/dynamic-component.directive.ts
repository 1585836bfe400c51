import { Directive, inject, ViewContainerRef } from '@angular/core';

/** The place for a component that is chosen at run time. */
@Directive({ selector: '[nvDynamicComponent]' })
export class DynamicComponentDirective {
  readonly viewContainerRef = inject(ViewContainerRef);
}

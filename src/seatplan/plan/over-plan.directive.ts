import { DestroyRef, Directive, ElementRef, inject } from '@angular/core';
import { ZoomService } from '../drawing/zoom.service';

/** On what lies over the plan's lower edge: no seat stays hidden below it. */
@Directive({ selector: '[nvOverPlan]' })
export class OverPlanDirective {
  constructor() {
    const { nativeElement } = inject<ElementRef<HTMLElement>>(ElementRef);
    const zoomService = inject(ZoomService);
    const observer = new ResizeObserver(() => {
      const { top, right } = nativeElement.getBoundingClientRect();
      zoomService.coverFrom(top, right);
    });
    observer.observe(nativeElement);
    inject(DestroyRef).onDestroy(() => {
      observer.disconnect();
      zoomService.coverFrom(Infinity);
    });
  }
}

import { Directive, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, ActivatedRouteSnapshot, NavigationEnd, Router } from '@angular/router';
import { filter } from 'rxjs';

/** A page that does something each time the visitor comes to it: pages outlive their visits. */
@Directive()
export abstract class OnEnterBase {
  constructor() {
    const router = inject(Router);
    const { component } = inject(ActivatedRoute);
    const isOpen = (route: ActivatedRouteSnapshot): boolean =>
      route.component === component || route.children.some(isOpen);
    router.events
      .pipe(
        filter(
          (event) => event instanceof NavigationEnd && isOpen(router.routerState.snapshot.root),
        ),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.onEnter());
  }

  protected abstract onEnter(): void;
}

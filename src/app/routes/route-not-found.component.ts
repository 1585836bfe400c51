import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Never seen: its route refuses every address. */
@Component({ selector: 'nv-404', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class RouteNotFoundComponent {}

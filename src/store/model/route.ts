import { NavigationExtras } from '@angular/router';

/** A path, or its segments and parameters, as the router takes them. */
export type RouteCommands = string | (string | number | object)[];

export interface NavigationOptions extends NavigationExtras {
  /** Which page animation plays. */
  animationDirection?: 'back' | 'forward';
}

import { createAction } from '@ngrx/store';
import { NavigationOptions, RouteCommands } from '../model/route';

export const RouterActions = {
  navigate: createAction(
    '[Router] Navigate',
    (commands: RouteCommands, extras: NavigationOptions = {}) => ({
      commands,
      extras,
    }),
  ),
};

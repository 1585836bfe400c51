/*
 * Gathers the effect classes of the core in one array, so that they can be registered together.
 * Their order carries no meaning.
 */
import { ErrorEffects } from './errors/error.effects';
import { RouterEffects } from './navigation/router.effects';
import { ScreenFocusEffects } from './navigation/screen-focus.effects';
import { WholeFocusEffects } from './navigation/whole-focus.effects';
import { OverlayEffects } from './overlay/overlay.effects';

export const coreEffects = [
  ErrorEffects,
  OverlayEffects,
  RouterEffects,
  ScreenFocusEffects,
  WholeFocusEffects,
];

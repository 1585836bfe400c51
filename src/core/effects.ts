import { ErrorEffects } from './errors/error.effects';
import { RouterEffects } from './navigation/router.effects';
import { OverlayEffects } from './overlay/overlay.effects';

export const coreEffects = [ErrorEffects, OverlayEffects, RouterEffects];

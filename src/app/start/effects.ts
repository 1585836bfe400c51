import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { ErrorEffects } from '../../core/errors/error.effects';
import { RouterEffects } from '../../core/navigation/router.effects';
import { OverlayEffects } from '../../core/overlay/overlay.effects';
import { AuthEffects } from '../../session/data/auth.effects';

/** Every effect of the app, for its whole life. */
export function startEffects(injector: EnvironmentInjector): void {
  createEnvironmentInjector(
    [provideEffects(AuthEffects, ErrorEffects, OverlayEffects, RouterEffects)],
    injector,
  );
}

import { createEnvironmentInjector, EnvironmentInjector, Provider, Type } from '@angular/core';
import { Actions, provideEffects } from '@ngrx/effects';
import { QueryItemEffects } from '../../content/data/query-item.effects';
import { coreEffects } from '../../core/effects';
import { EVENT_SOURCE } from '../../core/ports/event-source';
import { DeepLinkEffects } from '../../device/links/deep-link.effects';
import { EventProvider } from '../../discovery/events/data/event.provider';
import { sessionEffects } from '../../session/effects';
import { RegionEffects } from '../../user/data/region.effects';
import { EarlyActions } from './early-actions';

/** What the home tab needs to show what is on. */
const firstEffects: Type<unknown>[] = [
  ...coreEffects,
  ...sessionEffects,
  DeepLinkEffects,
  QueryItemEffects,
  RegionEffects,
];

/** Nothing is lost on effects that start late: they hear of everything that has happened. */
function start(
  injector: EnvironmentInjector,
  effects: Type<unknown>[],
  ...providers: Provider[]
): void {
  const actions = { provide: Actions, useValue: injector.get(EarlyActions).fromTheStart() };
  createEnvironmentInjector([actions, ...providers, provideEffects(...effects)], injector);
}

export const startFirstEffects = (injector: EnvironmentInjector): void =>
  start(injector, firstEffects);

/** All others that the app has for its whole life. The first cards come before them. */
export async function startOtherEffects(
  injector: EnvironmentInjector,
  firstCards: Promise<void>,
): Promise<void> {
  // Loaded at once: a moment later the network may be gone.
  const [{ allEffects }] = await Promise.all([import('./all-effects'), firstCards]);
  const others = allEffects.filter((effects) => !firstEffects.includes(effects));
  start(injector, others, { provide: EVENT_SOURCE, useExisting: EventProvider });
  injector.get(EarlyActions).forget();
}

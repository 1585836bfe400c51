import {
  createEnvironmentInjector,
  DestroyRef,
  EnvironmentInjector,
  inject,
  Injectable,
  Provider,
  Type,
} from '@angular/core';
import { Actions, provideEffects } from '@ngrx/effects';
import { ContentReloadEffects } from '../../content/data/content-reload.effects';
import { HomeMemoryEffects } from '../../content/data/home-memory.effects';
import { QueryItemEffects } from '../../content/data/query-item.effects';
import { coreEffects } from '../../core/effects';
import { pause } from '../../core/pages/pause';
import { EVENT_SOURCE } from '../../core/ports/event-source';
import { DeepLinkEffects } from '../../device/links/deep-link.effects';
import { EventProvider } from '../../discovery/events/data/event.provider';
import { AuthEffects } from '../../session/data/auth.effects';
import { RegionEffects } from '../../user/data/region.effects';
import { EarlyActions } from './early-actions';

/** What the home tab needs to show what is on. */
const firstEffects: Type<unknown>[] = [
  ...coreEffects,
  AuthEffects,
  DeepLinkEffects,
  QueryItemEffects,
  ContentReloadEffects,
  HomeMemoryEffects,
  RegionEffects,
];

/**
 * Starts them one after the other, so that a touch never waits for all. Nothing is lost on those
 * that start late: they hear of everything that has happened.
 */
@Injectable({ providedIn: 'root' })
export class EffectsStart {
  private readonly injector = inject(EnvironmentInjector);
  private readonly destroyRef = inject(DestroyRef);
  private readonly earlyActions = inject(EarlyActions);

  startFirst(): Promise<void> {
    return this.start(firstEffects);
  }

  /** All others that the app has for its whole life. */
  async startOthers(): Promise<void> {
    const { allEffects } = await import('./all-effects');
    const others = allEffects.filter((effects) => !firstEffects.includes(effects));
    await this.start(others, { provide: EVENT_SOURCE, useExisting: EventProvider });
    this.earlyActions.forget();
  }

  private async start(effects: Type<unknown>[], ...providers: Provider[]): Promise<void> {
    for (const each of effects) {
      if (this.destroyRef.destroyed) return;
      this.earlyActions.startWithPast((actions) =>
        createEnvironmentInjector(
          [{ provide: Actions, useValue: actions }, ...providers, provideEffects(each)],
          this.injector,
        ),
      );
      await pause();
    }
  }
}

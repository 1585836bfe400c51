import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import type { IonRouterOutlet } from '@ionic/angular';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideEffects } from '@ngrx/effects';
import { provideStore, Store } from '@ngrx/store';
import { RouterActions } from '../../store/actions/router.actions';
import { RouterEffects } from './router.effects';
import { RouterService } from './router.service';

@Component({ selector: 'nv-any', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
class AnyPage {}

describe('navigation', () => {
  let router: Router;
  let routerService: RouterService;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        provideRouter([
          { path: 'old', redirectTo: 'app/home' },
          { path: 'app', children: [{ path: '**', component: AnyPage }] },
          { path: '**', component: AnyPage, canActivate: [RouterService] },
        ]),
        provideStore(),
        provideEffects(RouterEffects),
      ],
    });
    router = TestBed.inject(Router);
    routerService = TestBed.inject(RouterService);
  });

  it('remembers where the visitor came from', async () => {
    await router.navigateByUrl('/old');
    expect(routerService.previousUrl).toBe('');
    await router.navigateByUrl('/app/cart');
    expect(routerService.previousUrl).toBe('/app/home');
    await router.navigateByUrl('/app/checkout', { replaceUrl: true });
    expect(routerService.previousUrl).toBe('/app/home');
    await router.navigateByUrl('/app/done');
    expect(routerService.previousUrl).toBe('/app/checkout');
  });

  it.each([
    ['/app/calendar', './'],
    ['/', './'],
    ['/app/calendar/performances/5/6', '../../../'],
  ])('leads from %s to the root of the tab with %s', async (url, prefix) => {
    await router.navigateByUrl(url);
    expect(routerService.getPrefix()).toBe(prefix);
  });

  it('stays where it is for an address without a screen', async () => {
    await router.navigateByUrl('/app/home');
    expect(await router.navigateByUrl('/nowhere')).toBe(false);
    expect(routerService.currentUrl).toBe('/app/home');
  });

  it('goes back in the stack, else to the given address, else nowhere', async () => {
    const outlet = (canGoBack: boolean) => {
      const pop = vi.fn().mockResolvedValue(true);
      return { canGoBack: () => canGoBack, pop } as Partial<IonRouterOutlet> as IonRouterOutlet;
    };
    await router.navigateByUrl('/app/cart');
    const filled = outlet(true);
    await routerService.goBack(filled, 'app/home');
    expect(filled.pop).toHaveBeenCalledOnce();
    await routerService.goBack(outlet(false));
    expect(routerService.currentUrl).toBe('/app/cart');
    await routerService.goBack(outlet(false), 'app/home');
    expect(routerService.currentUrl).toBe('/app/home');
  });

  it('follows the store', async () => {
    const store = TestBed.inject(Store);
    store.dispatch(RouterActions.navigate(['app', 'events', 7], { state: { from: 'home' } }));
    await vi.waitFor(() => expect(routerService.currentUrl).toBe('/app/events/7'));
    expect(router.lastSuccessfulNavigation()?.extras.state).toEqual({ from: 'home' });
    store.dispatch(RouterActions.navigate('app/home', { animationDirection: 'back' }));
    await vi.waitFor(() => expect(routerService.currentUrl).toBe('/app/home'));
  });

  it('knows the tab, home at first', () => {
    expect(routerService.currentTab).toBe('home');
    routerService.setCurrentTab({ tab: 'calendar' });
    expect(routerService.currentTab).toBe('calendar');
  });
});

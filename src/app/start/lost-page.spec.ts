import { provideEnvironmentInitializer } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { watchLostPages } from './lost-page';

it.each([
  { name: 'comes with a new one, also to who has logged in for it', from: '/home' },
  { name: 'brings none to whoever has tapped on, and may be paying', from: '/home', tapsOn: true },
  { name: 'comes with a new one when nothing else is there', from: undefined, tapsOn: true },
])('a lost page $name', async ({ from, tapsOn = false }) => {
  const assign = vi.spyOn(window.location, 'assign').mockReturnValue();
  vi.stubGlobal('navigator', { userActivation: { hasBeenActive: true } });
  const lose = async () => {
    if (tapsOn) document.body.click();
    throw new TypeError('error loading dynamically imported module');
  };
  const logIn = () => {
    document.body.click();
    return true;
  };
  const routes = [
    { path: 'home', children: [] },
    { path: 'hosts', canActivate: [logIn], loadComponent: lose },
  ];
  TestBed.configureTestingModule({
    providers: [provideRouter(routes), provideEnvironmentInitializer(watchLostPages)],
  });
  const router = TestBed.inject(Router);
  if (from) await router.navigateByUrl(from);
  await expect(router.navigateByUrl('/hosts')).rejects.toThrow();
  await new Promise((resolve) => setTimeout(resolve));
  expect(assign.mock.calls).toEqual(from && tapsOn ? [] : [['/hosts']]);
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

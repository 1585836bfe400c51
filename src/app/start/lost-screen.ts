import { inject } from '@angular/core';
import { NavigationError, Router } from '@angular/router';
import { loadPageAnew } from '../../core/navigation/lost-file';

/** See there. The first page has just been loaded: once more would be no better. */
export function openLostScreen({ error, url }: NavigationError): void {
  const router = inject(Router);
  if (router.navigated) loadPageAnew(error, url, () => router.url);
}

import { NavigationCancel, NavigationEnd, NavigationError, Router } from '@angular/router';
import { filter, firstValueFrom } from 'rxjs';

const ENDS = [NavigationEnd, NavigationCancel, NavigationError];

/** Once the way that is under way has led somewhere, or nowhere. */
export async function navigationEnd(router: Router): Promise<void> {
  if (!router.currentNavigation()) return;
  await firstValueFrom(
    router.events.pipe(filter((event) => ENDS.some((end) => event instanceof end))),
  );
}

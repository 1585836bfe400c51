import { Observable } from 'rxjs';
import { Overlays } from '../../core/overlay/overlays';
import { ObtainUserResult } from './obtain-user-result';

/** Opens the sheet that finds a person. Undefined when it was closed on the way. */
export async function findPerson(
  overlays: Overlays,
  { canAddCurrentUser = false } = {},
  until$?: Observable<unknown>,
): Promise<ObtainUserResult | undefined> {
  const { data } = await overlays.openSheet<ObtainUserResult>({
    component: import('./obtain-other-user.component').then(
      ({ ObtainOtherUserComponent }) => ObtainOtherUserComponent,
    ),
    componentProps: { canAddCurrentUser },
    // Otherwise the device's back button closes the sheet from its second slide, too.
    backdropDismiss: false,
    until$,
  });
  return data;
}

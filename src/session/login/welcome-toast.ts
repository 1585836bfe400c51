import type { ToastOptions } from '@ionic/angular';
import { TokenStates } from '../../store/model/account.enums';
import { User } from '../../store/model/user';

/** Who has an address to confirm is told so, and gets the time to read it. */
export function createWelcomeToast(
  user: User | undefined,
  state: TokenStates | undefined,
  verifiedEmailRequired: boolean,
): ToastOptions {
  const isNew = state === TokenStates.NEWUSER;
  const mustVerify = verifiedEmailRequired && (isNew || !user?.emailAddressConfirmed);
  const texts = isNew ? 'auth.register.toast.success.' : 'auth.login.toast.success.';
  return {
    message: texts + (mustVerify ? 'verify' : 'message'),
    position: 'top',
    duration: mustVerify ? 6000 : 3000,
  };
}

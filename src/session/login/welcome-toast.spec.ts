/*
 * Checks createWelcomeToast with a table: token state, whether confirmation is required, whether
 * the address is confirmed, and the expected text key.
 */
import { TokenStates } from '../../store/model/account.enums';
import { createWelcomeToast } from './welcome-toast';

const { NEWUSER, NEWUSER_PASSWORD, USEREXIST } = TokenStates;

it.each([
  [NEWUSER, true, false, 'auth.register.toast.success.verify'],
  [NEWUSER, true, true, 'auth.register.toast.success.verify'],
  [NEWUSER, false, false, 'auth.register.toast.success.message'],
  [NEWUSER_PASSWORD, true, false, 'auth.login.toast.success.verify'],
  [USEREXIST, true, true, 'auth.login.toast.success.message'],
  [undefined, false, false, 'auth.login.toast.success.message'],
])('after %s, address to be confirmed %s, confirmed %s: %s', (state, required, confirmed, text) => {
  const toast = createWelcomeToast({ id: 7, emailAddressConfirmed: confirmed }, state, required);
  // The duration follows from the key, so a row needs no column for it: '….verify' expects 6000,
  // '….message' 3000.
  expect(toast).toMatchObject({ message: text, duration: text.endsWith('verify') ? 6000 : 3000 });
});

/** For the visitor when a card processor can't be asked. */
export const UNREACHABLE = {
  header: 'user.payment.addcc.payone.title',
  message: 'user.payment.addcc.payone.message',
  buttons: ['OK'],
};

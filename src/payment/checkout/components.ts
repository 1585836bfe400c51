/** The checkout of each edition; most have the one for all. */
export const components = {
  default: () =>
    import('./payment-default.page').then(({ PaymentDefaultPage }) => PaymentDefaultPage),
  hollin: () => import('./hollin/hollin-payment.page').then((file) => file.HollinPaymentPage),
};

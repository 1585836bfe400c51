import { EditionConfig } from '../../store/model/config';

export const PAYPAL_HOST = 'https://www.paypal.com';
const STRIPE_HOSTS = ['https://js.stripe.com', 'https://*.js.stripe.com'];

/** Where the scripts and frames of an edition's payment vendors come from. */
export function vendorHosts({ stripeKey, paypalClientId, payoneScript }: EditionConfig['payment']) {
  const scripts = [
    ...(stripeKey ? STRIPE_HOSTS : []),
    ...(paypalClientId ? [PAYPAL_HOST] : []),
    // A path alone is the page's own server.
    ...(payoneScript?.startsWith('https:') ? [new URL(payoneScript).origin] : []),
  ];
  // Where the bank asks, and where the wallet's window begins.
  const frames = [
    ...scripts,
    ...(stripeKey ? ['https://hooks.stripe.com'] : []),
    ...(paypalClientId ? ['https://*.paypal.com'] : []),
  ];
  return { scripts, frames };
}

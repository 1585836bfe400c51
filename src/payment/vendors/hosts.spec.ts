/*
 * Checks which script and frame origins vendorHosts returns: a path adds none, and a full address
 * is cut down to its origin.
 */
import { vendorHosts } from './hosts';

it.each([
  [{ payoneScript: '/card-fields/client.js', stripeKey: '' }, '', ''],
  [
    { payoneScript: 'https://cards.test/client.js?v=2' },
    'https://cards.test',
    'https://cards.test',
  ],
  [
    { paypalClientId: 'x' },
    'https://www.paypal.com',
    'https://www.paypal.com https://*.paypal.com',
  ],
])('lets in nobody but the vendors of the edition: %j', (payment, scripts, frames) => {
  const hosts = vendorHosts(payment);
  // Joined into strings, so the order of the hosts counts too.
  expect([hosts.scripts.join(' '), hosts.frames.join(' ')]).toEqual([scripts, frames]);
});

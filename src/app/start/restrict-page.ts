import { identityHosts } from '../../memberships/identity/hosts';
import { PROGRAMME_HOSTS } from '../../orders/ticket/page/programme';
import { vendorHosts } from '../../payment/vendors/hosts';
import { EditionConfig } from '../../store/model/config';

const MAP_HOSTS = ['https://maps.googleapis.com', 'https://maps.gstatic.com'];

/**
 * From now on only the hosts that the edition works with may bring scripts, styles and frames. The
 * page's own policy is the same for all editions; a browser keeps to the stricter of the two.
 */
export function restrictPage(config: EditionConfig): void {
  const vendors = vendorHosts(config.payment);
  const identity = identityHosts(config);
  const maps = config.GOOGLE_MAPS_KEY ? MAP_HOSTS : [];
  const scripts = ["'self'", ...vendors.scripts, ...identity.scripts, ...maps];
  const styles = ["'self'", "'unsafe-inline'", ...identity.styles];
  const { videoPlayerLink } = config.APP_CONFIG;
  const frames = [
    "'self'",
    ...vendors.frames,
    ...identity.frames,
    // A path alone is the page's own server.
    ...(videoPlayerLink?.startsWith('https:') ? [new URL(videoPlayerLink).origin] : []),
    ...PROGRAMME_HOSTS,
  ];
  const policy = document.createElement('meta');
  policy.httpEquiv = 'Content-Security-Policy';
  policy.content = [
    `script-src ${scripts.join(' ')}`,
    `style-src ${styles.join(' ')}`,
    `frame-src ${frames.join(' ')}`,
  ].join('; ');
  document.head.append(policy);
}

import { identityHosts } from '../../memberships/identity/hosts';
import { PROGRAMME_HOSTS } from '../../orders/ticket/page/programme';
import { vendorHosts } from '../../payment/vendors/hosts';
import { EditionConfig } from '../../store/model/config';

const MAP_HOSTS = ['https://maps.googleapis.com', 'https://maps.gstatic.com'];

/** A path alone is the page's own server. */
const hostOf = (address?: string) =>
  address?.startsWith('https:') ? [new URL(address).origin] : [];

/**
 * From now on only the hosts that the edition works with may bring scripts, styles and frames. The
 * page's own policy is the same for all editions; a browser keeps to the stricter of the two.
 */
export function restrictPage(config: EditionConfig): void {
  const vendors = vendorHosts(config.payment);
  const identity = identityHosts(config);
  const maps = config.GOOGLE_MAPS_KEY ? MAP_HOSTS : [];
  const { videoPlayerLink, brightcovePlayerLink } = config.APP_CONFIG;
  const scripts = [
    "'self'",
    ...vendors.scripts,
    ...identity.scripts,
    ...maps,
    ...hostOf(brightcovePlayerLink),
  ];
  const styles = ["'self'", "'unsafe-inline'", ...identity.styles];
  const frames = [
    "'self'",
    ...vendors.frames,
    ...identity.frames,
    ...hostOf(videoPlayerLink),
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

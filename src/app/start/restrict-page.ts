import { PROGRAMME_HOSTS } from '../../orders/ticket/page/programme';
import { vendorHosts } from '../../payment/vendors/hosts';
import { EditionConfig } from '../../store/model/config';

/**
 * From now on only the hosts that the edition works with may bring scripts and frames. The page's
 * own policy is the same for all editions; a browser keeps to the stricter of the two.
 */
export function restrictPage({ payment }: Pick<EditionConfig, 'payment'>): void {
  const { scripts, frames } = vendorHosts(payment);
  const framed = ["'self'", ...frames, ...PROGRAMME_HOSTS];
  const policy = document.createElement('meta');
  policy.httpEquiv = 'Content-Security-Policy';
  policy.content = `script-src ${["'self'", ...scripts].join(' ')}; frame-src ${framed.join(' ')}`;
  document.head.append(policy);
}

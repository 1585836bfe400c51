import { Environment } from '../../store/model/config';

/** What whoever hands out the page has written into it. */
const inPage = (name: string): string | undefined =>
  document.querySelector<HTMLMetaElement>(`meta[name=${name}]`)?.content;

/** The page's own server. A native shell has none: its page names the ticketing server. */
const server = inPage('server') ?? location.origin;

export const environment: Environment = {
  production: true,
  ENV: 'prod',
  BASE_API_URL: `${server}/api`,
  BASE_WWW_URL: `${server}/www`,
  SALESCHANNEL: inPage('edition') ?? 'lmapp',
  VERSION: '2024.8.3.3',
  SIMULATOR: 'false',
};

import { Environment } from '../../store/model/config';

/** The page's own server. A native shell has none: its page names the ticketing server. */
const server =
  document.querySelector<HTMLMetaElement>('meta[name=server]')?.content ?? location.origin;

export const environment: Environment = {
  production: true,
  ENV: 'prod',
  BASE_API_URL: `${server}/api`,
  BASE_WWW_URL: `${server}/www`,
  SALESCHANNEL: 'lmapp',
  VERSION: '2024.8.3.3',
  SIMULATOR: 'false',
};

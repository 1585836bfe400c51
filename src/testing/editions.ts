import hollin from '../assets/config/config.hollin.json';
import lmapp from '../assets/config/config.lmapp.json';
import tarsk from '../assets/config/config.tarsk.json';
import { SalesChannelConfig } from '../store/model/config';
import { overlay } from '../store/model/overlay';

const start = (SALESCHANNEL: string, changes: object): SalesChannelConfig => ({
  ...overlay(lmapp as unknown as SalesChannelConfig, changes),
  SALESCHANNEL,
  BASE_API_URL: '/api',
});

/** The configuration of a house as the app has it, for what differs between them. */
export const editions = {
  lmapp: start('lmapp', {}),
  hollin: start('hollin', hollin),
  tarsk: start('tarsk', tarsk),
};

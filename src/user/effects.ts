import { CustomerFormEffects } from './data/customer-form.effects';
import { ProfileEffects } from './data/profile.effects';
import { RegionEffects } from './data/region.effects';
import { SaleschannelEffects } from './data/saleschannel.effects';
import { SettingsEffects } from './data/settings.effects';

export const userEffects = [
  CustomerFormEffects,
  ProfileEffects,
  RegionEffects,
  SaleschannelEffects,
  SettingsEffects,
];

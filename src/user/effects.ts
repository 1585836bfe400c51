/*
 * Gathers the effect classes for artists, profile, region, sales channel, settings and support in
 * one array, so that they can be registered together; a class left out here has to be registered
 * by other means.
 */
import { ArtistsEffects } from './data/artists.effects';
import { CustomerFormEffects } from './data/customer-form.effects';
import { ProfilePictureEffects } from './data/profile-picture.effects';
import { ProfileEffects } from './data/profile.effects';
import { RegionEffects } from './data/region.effects';
import { SaleschannelEffects } from './data/saleschannel.effects';
import { SettingsEffects } from './data/settings.effects';
import { ZendeskEffects } from './support/zendesk.effects';

export const userEffects = [
  ArtistsEffects,
  CustomerFormEffects,
  ProfileEffects,
  ProfilePictureEffects,
  RegionEffects,
  SaleschannelEffects,
  SettingsEffects,
  ZendeskEffects,
];

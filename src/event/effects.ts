/*
 * Gathers the effect classes for events, favourites, monitoring, performance alerts and ratings in
 * one array, so that they can be registered together.
 */
import { EventsEffects } from './data/events.effects';
import { MonitoringEffects } from './data/monitoring.effects';
import { FavouritesEffects } from './favourite/favourites.effects';
import { RatingEffects } from './ratings/data/rating.effects';
import { PerformanceAlertsEffects } from './reminders/performance-alerts.effects';

export const eventEffects = [
  EventsEffects,
  FavouritesEffects,
  MonitoringEffects,
  PerformanceAlertsEffects,
  RatingEffects,
];

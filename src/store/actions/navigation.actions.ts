/*
 * Defines the actions for a finished intro and a viewed flexi page.
 */
import { createAction, props } from '@ngrx/store';
import { QueryItem } from '../model/query-item';

export const NavigationActions = {
  introFinished: createAction('[INTRO] Finished'),
  viewFlexiPage: createAction('[Navigation] View Flexi Page', props<{ queryItem: QueryItem }>()),
};

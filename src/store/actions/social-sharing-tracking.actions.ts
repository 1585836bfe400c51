import { createAction, props } from '@ngrx/store';
import { EventItem } from '../model/event';

export const SocialSharingTrackingActions = {
  /** `advancedSocialSharing`: with pictures made for a story. */
  track: createAction(
    '[Tracking] Track Social Sharing',
    props<{ target?: string; eventItem: EventItem; advancedSocialSharing: boolean }>(),
  ),
};

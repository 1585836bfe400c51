/*
 * Turns a user from the server into the list of actions to dispatch, leaving out what the user's
 * data doesn't call for.
 */
import { Action } from '@ngrx/store';
import { AuthActions } from '../../store/actions/auth.actions';
import { OrdersActions } from '../../store/actions/orders.actions';
import { ProfileActions } from '../../store/actions/profile.actions';
import { RegionActions } from '../../store/actions/region.actions';
import { SubscriptionActions } from '../../store/actions/subscription.actions';
import { User } from '../../store/model/user';

/** What follows on every user that the server hands over, in this order. */
export function actionsAfterLogin({ privacySettings, regionId, authenticated }: User): Action[] {
  const actions: Action[] = [];
  if (privacySettings)
    actions.push(ProfileActions.fetchPrivacySettingsSuccess({ privacySettings }));
  // The region comes with the user's data, so it isn't marked as a change made by hand.
  if (regionId) actions.push(RegionActions.set({ regionId, userChangedRegion: false }));
  if (authenticated) {
    actions.push(
      OrdersActions.fetchCurrent(),
      SubscriptionActions.fetchMy(),
      ProfileActions.fetchFavouriteArtists(),
    );
  }
  // These three come for a visitor as well, after everything the user's data added.
  return [
    ...actions,
    ProfileActions.fetchDevice(),
    AuthActions.loginSuccess(),
    AuthActions.customerSync(),
  ];
}

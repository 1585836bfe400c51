import { Type } from '@angular/core';
import { InAppComponentType } from '../../store/model/content.enums';
import { SubscriptionViewModel } from '../../store/model/subscription';
import { User } from '../../store/model/user';

/** What is known of the visitor: the memberships are those that the group names. */
interface Visitor {
  user?: User;
  subscriptions: readonly SubscriptionViewModel[];
}

interface InAppComponent {
  load: () => Promise<Type<unknown>>;
  /** Draws the component once for each record of inputs; left out, once and without any. */
  toInputs?: (visitor: Visitor) => Record<string, unknown>[];
}

/**
 * What the app builds itself and the server only names, in its place among the contents. To add one:
 * a line here, with the component's own `import()`. A name without a line takes no space.
 */
export const inAppComponents: Partial<Record<InAppComponentType, InAppComponent>> = {
  [InAppComponentType.FriendList]: {
    load: async () =>
      (await import('../../people/friends/friends-block.component')).FriendsBlockComponent,
  },
  [InAppComponentType.FavouriteArtists]: {
    load: async () =>
      (await import('../../event/artists/favourite-artists.component')).FavouriteArtistsComponent,
  },
  [InAppComponentType.FavouriteEvents]: {
    load: async () => (await import('../../event/favourites/favourites-list.page')).default,
    toInputs: () => [{ embedded: true }],
  },
  [InAppComponentType.SubscriptionVisualisation]: {
    load: async () =>
      (await import('../../memberships/card/subscription-visualisation-loader.component'))
        .SubscriptionVisualisationLoaderComponent,
    toInputs: ({ user, subscriptions }) =>
      subscriptions.map((subscription) => ({ user, subscription })),
  },
};

/*
 * Maps store actions about browsing, favourites, search, sharing, login and membership to the
 * messages that the tracking services receive. A row pairs an action with a function that takes
 * the action's payload, and where needed a view of the store, and answers with at most one entry
 * per service. A service without an entry in the answer hears nothing, and an undefined answer
 * silences all three. The rows keep no state and send nothing themselves: the tracking effects
 * listen for the actions, wait for the answer and pass it on.
 */
import { AuthActions } from '../../store/actions/auth.actions';
import { BranchActions } from '../../store/actions/branch.actions';
import { EventsActions } from '../../store/actions/events.actions';
import { FavouritesActions } from '../../store/actions/favourites.actions';
import { HostsActions } from '../../store/actions/hosts.actions';
import { NavigationActions } from '../../store/actions/navigation.actions';
import { OrdersActions } from '../../store/actions/orders.actions';
import { PassbookTrackingActions } from '../../store/actions/passbook-tracking.actions';
import { QueryItemActions } from '../../store/actions/query-item.actions';
import { RatingActions } from '../../store/actions/rating.actions';
import { ReferralActions } from '../../store/actions/referral.actions';
import { RegionActions } from '../../store/actions/region.actions';
import { SearchActions } from '../../store/actions/search.actions';
import { SocialSharingTrackingActions } from '../../store/actions/social-sharing-tracking.actions';
import { SubscriptionActions } from '../../store/actions/subscription.actions';
import { OrderItem } from '../../store/model/order';
import { Subscription } from '../../store/model/subscription';
import { extractEventInfo, extractFbEventParams, withoutQuery } from './records';
import { both, on, Tracked, TrackedEvent } from './tracked-event';

/** What visitors look at, keep, share and join: each row is named after what they did. */
export const DISCOVERY_EVENTS: Record<string, TrackedEvent> = {
  showEvent: on(EventsActions.show, ({ eventItem, performanceId }) => {
    if (!eventItem) return undefined;
    // The performance id can name another evening than the selected one; without it the selected
    // evening is reported.
    const record = extractEventInfo(eventItem, performanceId);
    // The social network gets the common record plus its own fb_ keys. The two sets of keys do not
    // overlap, so the order of the spreads changes nothing.
    return {
      ...both('Show Event', record),
      appEvents: ['fb_mobile_content_view', { ...record, ...extractFbEventParams([eventItem]) }],
    };
  }),
  openExternalLink: on(EventsActions.openExternalLink, ({ eventItem }) => {
    if (!eventItem) return undefined;
    // An event without a link gives undefined here, and the message still goes out with the rest
    // of the record.
    const externalLink = withoutQuery(eventItem.additionalEventInfo?.externalLink);
    return both('Open External Link', { ...extractEventInfo(eventItem), externalLink });
  }),
  showPlaylist: on(EventsActions.openPlaylist, ({ eventItem }) => ({
    marketing: ['Show Playlist', extractEventInfo(eventItem)],
  })),
  showVideo: on(EventsActions.showVideo, ({ eventItem }) => ({
    marketing: ['Show Video', extractEventInfo(eventItem)],
  })),
  favouriteSelection: on(FavouritesActions.selectFavourite, ({ eventItem }) => {
    // A missing event does not stop this message, unlike the deselection below: both helpers
    // answer an empty object for undefined, so the services hear the name with no properties.
    const record = extractEventInfo(eventItem);
    // The helper takes a list, so the event is wrapped in one. An undefined event is passed on as
    // it is and falls to the helper's empty default.
    const parameters = extractFbEventParams(eventItem && [eventItem]);
    return {
      ...both('Add to Wishlist', record),
      appEvents: ['fb_mobile_add_to_wishlist', { ...record, ...parameters }],
    };
  }),
  favouriteDeselection: on(FavouritesActions.deselectFavourite, ({ eventItem }) =>
    eventItem ? both('Remove from Wishlist', extractEventInfo(eventItem)) : undefined,
  ),
  clickCategory: on(QueryItemActions.clicked, ({ queryItem }) => {
    if (!queryItem) return undefined;
    const { id, title } = queryItem;
    // The social network gets its own keys instead of the shared record: a category with id 5 goes
    // out as categoryId 5 to the first two services and as fb_content_id 5 to the third.
    return {
      ...both('Click Category', { categoryId: id, categoryName: title }),
      appEvents: [
        'Click Category',
        { fb_content_id: id, fb_description: title, fb_content_type: 'category' },
      ],
    };
  }),
  viewFlexiPage: on(NavigationActions.viewFlexiPage, ({ queryItem }) =>
    both('View Flexipage', { flexipageId: queryItem.id, flexipageLabel: queryItem.title }),
  ),
  clickedHost: on(HostsActions.clicked, ({ host }) => {
    // Covers a missing host as well as a host without basic info, because the next line
    // destructures that info and would throw on undefined.
    if (!host?.hostBasicInfo) return undefined;
    const { id, name, partnerId } = host.hostBasicInfo;
    const record = { name, host_id: id, partner_id: partnerId };
    return {
      ...both('Click Host', record),
      appEvents: ['Click Host', { ...record, fb_content_id: id, fb_description: name }],
    };
  }),
  saveRating: on(RatingActions.addRatingSuccess, async ({ rating, eventId }, known) => {
    // The store is asked first and the event is fetched only when the store has none, so this
    // answer may come well after the action. If the fetch fails, the promise rejects and nothing
    // is sent for the rating.
    const event = known.event(eventId) ?? (await known.fetchEvent(eventId));
    // The social network takes the rating as the third element of its entry, the value to sum,
    // while the other two get it as a property.
    return {
      ...both('Rate Event', { ...extractEventInfo(event), rating: rating?.rating }),
      appEvents: ['fb_mobile_rate', extractFbEventParams([event]), rating?.rating],
    };
  }),

  searchSuccessful: on(SearchActions.successful, ({ resultItem }, known) => {
    // The action brings one result item; the term and the number of results come from the store at
    // the moment this row runs.
    const { searchTerm, results } = known.search();
    const record = {
      searchTerm,
      appRoute: withoutQuery(resultItem.appRoute),
      line1: resultItem.subLabels?.[0] ?? '',
      resultSource: resultItem.resultsource,
      resultCount: results.length,
    };
    return {
      ...both('Search Successful', record),
      appEvents: ['fb_mobile_search', { ...record, fb_search_string: searchTerm }],
    };
  }),
  searchUnsuccessful: on(SearchActions.unsuccessful, (_, known) => {
    const { searchTerm, results } = known.search();
    // An empty term is treated like a missing one, and neither is told as a failed search.
    if (!searchTerm) return undefined;
    return both('Search Unsuccessful', { searchTerm, resultCount: results.length });
  }),

  viewedOrderItem: on(OrdersActions.viewed, ({ order }) => trackTicket('Show Ticket', order)),
  openPassbook: on(PassbookTrackingActions.openPassbook, ({ orderItem }) =>
    trackTicket('Send to Passbook', orderItem),
  ),

  changeRegion: on(RegionActions.hasBeenChanged, ({ userChangedRegion }, known) => {
    const region = known.region();
    // A region change that the visitor did not make tells nothing, and neither does a change after
    // which the store has no selected region.
    if (!userChangedRegion || !region) return undefined;
    return both('Change Region', { regionId: region.id, regionName: region.label });
  }),
  loggedInExistingUser: on(AuthActions.loginExistingUserSuccess, () => ({ links: ['Login'] })),
  registration: on(AuthActions.registerSuccess, () => ({
    ...both('Registration completed'),
    appEvents: ['fb_mobile_complete_registration'],
  })),
  branchOpen: on(BranchActions.openByBranch, ({ deepLinkData }) => {
    // Picks six fields by name, so whatever else the link data carries stays behind.
    const { firstSession, channel, feature, title, campaign, partner } = deepLinkData;
    return both('Branch open', { firstSession, channel, feature, title, campaign, partner });
  }),

  subscriptionSuccessful: on(SubscriptionActions.subscribeSuccess, ({ subscription }) =>
    both('Add Subscription', subscription && toMembership(subscription, 'SubscriptionName')),
  ),
  subscriptionFailed: on(SubscriptionActions.subscribeError, ({ subscription }) =>
    both('Subscription Error', subscription && toMembership(subscription, 'SubscriptionLabel')),
  ),
  referralRegister: on(ReferralActions.register, () => both('Accept Invitation')),
  skipReferralRegister: on(ReferralActions.skip, () => both('Decline Invitation')),
  socialSharing: on(
    SocialSharingTrackingActions.track,
    ({ target: channel, eventItem, advancedSocialSharing }) =>
      both('Social Sharing', {
        channel,
        ...extractEventInfo(eventItem),
        advancedSocialSharing,
      }),
  ),
  sendInvite: on(ReferralActions.sendInvite, ({ shareChannel }) =>
    both('Send Invite', { channel: shareChannel }),
  ),
};

/**
 * Serves both ticket rows. It may stand below the table although it is a const, because the rows
 * call it when an action arrives, after the module has been evaluated. An item without an event is
 * told with its orderItemId alone.
 */
const trackTicket = (name: string, { id, eventItem }: OrderItem): Tracked =>
  both(name, { ...extractEventInfo(eventItem), orderItemId: id });

/**
 * The two subscription rows name the label differently, so the caller chooses the key: id 4 and
 * label 'Gold' with 'SubscriptionLabel' give SubscriptionId 4 and SubscriptionLabel 'Gold'. The
 * membership state gets a key only when there is a membership.
 */
const toMembership = (
  { id, label, subscriptionMembership }: Subscription,
  labelName: 'SubscriptionName' | 'SubscriptionLabel',
) => ({
  SubscriptionId: id,
  [labelName]: label,
  ...(subscriptionMembership && {
    SubscriptionMembershipState: subscriptionMembership.subscriptionState,
  }),
});

import { createSelector } from '@ngrx/store';
import { Id, toKey } from '../model/key';
import { InboxState } from '../state/content.state';
import { RootState } from '../state/root.state';
import { EventItemsSelectors } from './event-items.selectors';
import { memoizeByJson } from './memoize-by-json';
import { pick } from './pick';

/** An inbox may be called empty only once the server has said so. */
export type InboxLoadState = 'loading' | 'failed' | 'loaded';

function toLoadState({ polling, fetching, loaded, fetchedAll }: InboxState): InboxLoadState {
  if (loaded || fetchedAll) return 'loaded';
  return polling && !fetching ? 'failed' : 'loading';
}

function inboxSelectors(selectSlice: (state: RootState) => InboxState) {
  const selectAll = createSelector(selectSlice, ({ messages }) => messages);
  const selectOne = memoizeByJson((messageId: Id) =>
    createSelector(selectAll, (messages) => messages.get(toKey(messageId))),
  );
  return {
    selectAll,
    selectOpen: createSelector(selectAll, (messages) => messages.filter((item) => !item.archived)),
    selectLoadState: createSelector(selectSlice, toLoadState),
    selectCountNew: createSelector(selectSlice, ({ countNew }) => countNew),
    selectPagination: createSelector(
      createSelector(selectSlice, ({ pageIndex }) => pageIndex),
      createSelector(selectSlice, ({ pageSize }) => pageSize),
      (pageIndex, pageSize) => ({ pageIndex, pageSize }),
    ),
    selectFetchedAll: createSelector(selectSlice, ({ fetchedAll }) => fetchedAll),
    selectOne,
    selectEvents: memoizeByJson((messageId: Id) =>
      createSelector(selectOne(messageId), EventItemsSelectors.selectEvents, (message, events) =>
        pick(
          events,
          (message?.embeddedEvents ?? []).map(({ eventId }) => toKey(eventId)),
        ),
      ),
    ),
  };
}

const messages = inboxSelectors((state) => state.messages);
const recommendations = inboxSelectors((state) => state.recommendations);

/** For whoever does the same with both. */
export const selectorsOfInbox = { messages, recommendations };

export const InboxSelectors = {
  selectMessages: messages.selectOpen,
  selectCountNewMessages: messages.selectCountNew,
  selectMessagesPagination: messages.selectPagination,
  selectFetchedAllMessages: messages.selectFetchedAll,
  selectMessage: messages.selectOne,
  selectMessageEvents: messages.selectEvents,
  selectRecommendations: recommendations.selectOpen,
  selectCountNewRecommendations: recommendations.selectCountNew,
  selectRecommendationsPagination: recommendations.selectPagination,
  selectFetchedAllRecommendations: recommendations.selectFetchedAll,
  selectRecommendation: recommendations.selectOne,
  selectRecommendationEvents: recommendations.selectEvents,
};

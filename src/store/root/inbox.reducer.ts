import { createReducer, on } from '@ngrx/store';
import { OrderedMap } from 'immutable';
import { createInboxActions } from '../actions/inbox.actions';
import { toKey } from '../model/key';
import { Message } from '../model/message';
import { initialInboxState } from '../state/content.state';

/** Read and deleted are for good: an answer from before may arrive after the one that said so. */
const newerOf = (held: Message | undefined, received: Message): Message => ({
  ...received,
  clicked: held?.clicked || received.clicked,
  archived: held?.archived || received.archived,
});

const toMap = (messages: Message[]) =>
  OrderedMap(messages.map((message): [string, Message] => [toKey(message.id), message]));

export const createInboxReducer = (group: ReturnType<typeof createInboxActions<string>>) =>
  createReducer(
    initialInboxState,
    on(group.startPolling, (state) => ({ ...state, polling: true })),
    on(group.restartPolling, () => initialInboxState),
    on(group.fetch, group.open, group.archive, (state) => ({
      ...state,
      fetching: true,
      loaded: false,
    })),
    on(group.fetchError, group.openError, group.archiveError, (state) => ({
      ...state,
      fetching: false,
      loaded: false,
    })),
    on(group.fetchSuccess, (state, { fromDate, pageIndex, result }) => {
      const received = toMap(result.items);
      const done = { ...state, fetching: false, loaded: true };
      // Newer messages stand in front. One we hold already may have been opened since: ours stays.
      if (fromDate) return { ...done, messages: received.merge(state.messages) };
      const messages = state.messages.mergeWith(newerOf, received);
      return {
        ...done,
        messages,
        pageIndex: result.resultsCount ? (pageIndex ?? state.pageIndex) : state.pageIndex,
        // The server no longer counts what is archived.
        fetchedAll: messages.count(({ archived }) => !archived) === result.totalCount,
      };
    }),
    on(group.openSuccess, group.archiveSuccess, (state, { result }) => ({
      ...state,
      fetching: false,
      loaded: true,
      messages: state.messages.update(toKey(result.id), (held) => newerOf(held, result)),
    })),
    on(group.countNew, (state) => ({ ...state, fetchingCountNew: true, loadedCountNew: false })),
    on(group.countNewSuccess, (state, { result }) => ({
      ...state,
      fetchingCountNew: false,
      loadedCountNew: true,
      countNew: result.resultsCount,
    })),
    on(group.countNewError, (state) => ({
      ...state,
      fetchingCountNew: false,
      loadedCountNew: false,
    })),
  );

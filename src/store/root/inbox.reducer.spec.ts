import { MessagesActions } from '../actions/inbox.actions';
import { Message } from '../model/message';
import { createInboxReducer } from './inbox.reducer';

const reduce = createInboxReducer(MessagesActions);
const { archiveSuccess, fetchSuccess, openSuccess, restartPolling } = MessagesActions;

const messages = (...ids: number[]): Message[] => ids.map((id) => ({ id, dateSent: '2031-05-03' }));
const page = (pageIndex: number, totalCount: number, items: Message[]) =>
  fetchSuccess({ pageIndex, result: { items, totalCount, resultsCount: items.length } });
const newer = (...items: Message[]) =>
  fetchSuccess({
    fromDate: '2031-05-03',
    result: { items, totalCount: items.length, resultsCount: items.length },
  });

describe('inbox', () => {
  const first = reduce(undefined, page(0, 4, messages(3, 2)));
  const idsOf = ({ messages: held }: typeof first) => held.valueSeq().map(({ id }) => id);

  it('puts new messages in front and further pages behind', () => {
    const state = reduce(reduce(first, newer(...messages(4))), page(1, 4, messages(2, 1)));
    expect([...idsOf(state)]).toEqual([4, 3, 2, 1]);
    expect(state).toMatchObject({ pageIndex: 1, fetchedAll: true, fetching: false, loaded: true });
  });

  it('keeps a message read that arrives again', () => {
    const [message] = messages(3);
    const opened = reduce(
      first,
      openSuccess({ messageId: 3, result: { ...message, clicked: true } }),
    );
    expect(reduce(opened, newer(message)).messages.get('3')?.clicked).toBe(true);
  });

  it('keeps a message deleted when older answers arrive late', () => {
    const [message] = messages(3);
    const deleted = reduce(
      first,
      archiveSuccess({ messageId: 3, result: { ...message, archived: true } }),
    );
    const opened = openSuccess({ messageId: 3, result: { ...message, clicked: true } });
    for (const late of [opened, page(0, 4, [message])])
      expect(reduce(deleted, late).messages.get('3')?.archived).toBe(true);
  });

  it('stays where it is when nothing new has come', () => {
    expect(reduce(first, newer())).toEqual(first);
    expect(reduce(first, page(1, 4, []))).toEqual(first);
  });

  it('starts afresh for another visitor', () => {
    expect(reduce(first, restartPolling()).messages.isEmpty()).toBe(true);
  });
});

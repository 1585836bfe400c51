import {
  createInboxActions,
  MessagesActions,
  RecommendationsActions,
} from '../../../store/actions/inbox.actions';
import { MessageType } from '../../../store/model/account.enums';
import { selectorsOfInbox } from '../../../store/selectors/inbox.selectors';

export type InboxKey = 'messages' | 'recommendations';

export interface InboxGroup {
  actions: ReturnType<typeof createInboxActions<string>>;
  selectors: (typeof selectorsOfInbox)[InboxKey];
  types: MessageType[];
}

/** What the theatres have to tell, and what they would like to sell: one inbox each. */
export const INBOX_GROUPS: Record<InboxKey, InboxGroup> = {
  messages: {
    actions: MessagesActions,
    selectors: selectorsOfInbox.messages,
    types: [MessageType.Service, MessageType.Support, MessageType.Operational],
  },
  recommendations: {
    actions: RecommendationsActions,
    selectors: selectorsOfInbox.recommendations,
    types: [MessageType.Marketing],
  },
};

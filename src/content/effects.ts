import { QueryItemEffects } from './data/query-item.effects';
import { InboxEffects } from './inbox/data/inbox.effects';

export const contentEffects = [InboxEffects, QueryItemEffects];

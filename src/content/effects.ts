import { ContentReloadEffects } from './data/content-reload.effects';
import { HomeMemoryEffects } from './data/home-memory.effects';
import { QueryItemEffects } from './data/query-item.effects';
import { InboxEffects } from './inbox/data/inbox.effects';

export const contentEffects = [
  ContentReloadEffects,
  HomeMemoryEffects,
  InboxEffects,
  QueryItemEffects,
];

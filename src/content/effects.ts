import { QueryItemEffects } from './data/query-item.effects';

export const contentEffects = [QueryItemEffects];

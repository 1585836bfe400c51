import { provideEffects } from '@ngrx/effects';
import { SearchEffects } from './search/search.effects';

/** For the search page. */
export const lateSearchEffects = provideEffects(SearchEffects);

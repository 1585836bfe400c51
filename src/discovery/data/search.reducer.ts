import { createReducer, on } from '@ngrx/store';
import { List } from 'immutable';
import { initAction } from '../../store/actions/init.actions';
import { SearchResult } from '../../store/model/query-item';
import { StorageKeys } from '../../store/model/storage-keys';
import { isRecordList, readStored } from '../../store/model/stored';
import { initialSearchState } from '../../store/state/content.state';

export const searchReducer = createReducer(
  initialSearchState,
  on(initAction, (state, stored) => {
    const results = readStored<SearchResult[]>(
      stored[StorageKeys.KEY_SEARCH_RESULTS],
      isRecordList,
    );
    return results ? { ...initialSearchState, previousSearchTerms: List(results) } : state;
  }),
);

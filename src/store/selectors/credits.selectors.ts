import { createSelector } from '@ngrx/store';
import { Id, toKey } from '../model/key';
import { RootState } from '../state/root.state';
import { memoizeByJson } from './memoize-by-json';

const selectSlice = (state: RootState) => state.credits;
const selectOpenCredits = createSelector(selectSlice, ({ credits }) => credits);
const selectSelectedIds = createSelector(selectSlice, ({ selectedCredits }) => selectedCredits);

export const CreditsSelectors = {
  selectOpenCredits,
  isCreditSelected: memoizeByJson((creditId: Id) =>
    createSelector(selectSelectedIds, (selected) => selected.has(toKey(creditId))),
  ),
  selectSelectedCredits: createSelector(selectOpenCredits, selectSelectedIds, (credits, selected) =>
    credits.filter((_credit, key) => selected.has(key)),
  ),
};

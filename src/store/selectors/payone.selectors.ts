import { createSelector } from '@ngrx/store';
import { RootState } from '../state/root.state';

const selectSlice = (state: RootState) => state.payone;

export const PayoneSelectors = {
  selectCreditCards: createSelector(selectSlice, ({ creditCards }) => creditCards),
  selectShouldCheck: createSelector(selectSlice, ({ payoneResponse }) => payoneResponse.checking),
  selectCreditCardObserver: createSelector(
    selectSlice,
    ({ payoneResponse }) => payoneResponse.response,
  ),
};

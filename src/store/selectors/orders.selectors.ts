import { createSelector } from '@ngrx/store';
import { Id, isSameId } from '../model/key';
import { RootState } from '../state/root.state';
import { memoizeByJson } from './memoize-by-json';

const selectSlice = (state: RootState) => state.orders;
const selectCurrent = createSelector(selectSlice, ({ current }) => current);
const selectArchive = createSelector(selectSlice, ({ archive }) => archive);
const listOf = (archive: boolean) => (archive ? selectArchive : selectCurrent);

export const OrdersSelectors = {
  selectCurrent,
  selectArchive,
  selectOwner: createSelector(selectSlice, ({ owner }) => owner),
  isFetching: memoizeByJson((archive: boolean) =>
    createSelector(listOf(archive), ({ fetching }) => fetching),
  ),
  hasOrders: memoizeByJson((archive: boolean) =>
    createSelector(listOf(archive), ({ hasOrders }) => hasOrders),
  ),
  hasFailed: memoizeByJson((archive: boolean) =>
    createSelector(listOf(archive), ({ hasFailed }) => !!hasFailed),
  ),
  selectOrders: memoizeByJson((archive: boolean) =>
    createSelector(listOf(archive), ({ orderList }) => orderList),
  ),
  fetchedAll: memoizeByJson((archive: boolean) =>
    createSelector(listOf(archive), ({ fetchedAll }) => fetchedAll),
  ),
  selectNumberOfTickets: memoizeByJson((archive: boolean) =>
    createSelector(listOf(archive), ({ orderList }) => orderList.length),
  ),
  selectOrderItem: memoizeByJson((orderItemId: Id) =>
    createSelector(selectCurrent, selectArchive, (current, archive) =>
      [...current.orderList, ...archive.orderList].find(({ id }) => isSameId(id, orderItemId)),
    ),
  ),
};

import { inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { ContentEntry } from '../../store/model/content-entry';
import { QueryItem } from '../../store/model/query-item';
import { QueryItemsSelectors } from '../../store/selectors/query-items.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';

/**
 * What a page gets from the card that opens it. A record of the last visit stays behind: it would
 * ask for the evenings of that day. The page finds the new one by its id.
 */
export function injectTakeAlong() {
  const store = inject<Store<RootState>>(Store);
  return (item: QueryItem, items?: readonly ContentEntry[]) => {
    const isOld = readNow(store, QueryItemsSelectors.isRemembered(item.id));
    return { noSearchbar: true, ...(!isOld && { item, items }) };
  };
}

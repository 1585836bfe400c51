/*
 * Carries the data of a deep link opened through Branch.
 */
import { createAction, props } from '@ngrx/store';
import { DeepLinkData } from '../model/deep-link';

export const BranchActions = {
  openByBranch: createAction(
    '[Branch] Open by Branch Link',
    props<{ deepLinkData: DeepLinkData }>(),
  ),
};

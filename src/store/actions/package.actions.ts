/*
 * Defines the actions for loading packages, the events of their items and a single performance,
 * and for tracking how a package is used. The three loads have their own success and error
 * actions.
 */
import { createAction, props } from '@ngrx/store';
import { EventItem } from '../model/event';
import { PerformanceRequest } from '../model/event-query';
import { Id } from '../model/key';
import { Package } from '../model/package';

/**
 * fetch takes a query item or a package, so a handler has to check which key is there. The success
 * brings a list in both cases, and its `queryItemId` is optional because a fetch by package has
 * none to pass on. fetchEventsSuccess names the package item, but fetchEventsError has no payload
 * and can't say which item failed.
 */
export const PackageActions = {
  fetch: createAction('[Packages] Fetch', props<{ queryItemId: Id } | { packageId: Id }>()),
  fetchSuccess: createAction(
    '[Package] Fetch Success',
    props<{ packages: Package[]; queryItemId?: Id }>(),
  ),
  fetchError: createAction('[Package] Fetch Error'),
  fetchEvents: createAction('[Package] Fetch Events', props<{ packageItemId: Id }>()),
  fetchEventsSuccess: createAction(
    '[Package] Fetch Events Success',
    props<{ packageItemId: Id; events: EventItem[] }>(),
  ),
  fetchEventsError: createAction('[Package] Fetch Events Error'),
  fetchPerformanceForPackage: createAction(
    '[Package] Fetch Performance For Package',
    props<{ packageId: Id; eventId: Id; queryData: Partial<PerformanceRequest> }>(),
  ),
  fetchPerformanceForPackageSuccess: createAction(
    '[Package] Fetch Performance For Package Success',
    props<{ eventItem: EventItem; performanceId?: Id }>(),
  ),
  fetchPerformanceForPackageError: createAction(
    '[Package] Fetch Performance For Package Error',
    /** `isUnknown`: the package doesn't have the event any more. */
    props<{ packageId: Id; eventId: Id; performanceId?: Id; isUnknown?: boolean }>(),
  ),
  openedPackageInfo: createAction('[Tracking] Openend Package Info', props<{ pkg: Package }>()),
  openedPackageSelectPeople: createAction(
    '[Tracking] Opened Package Select People',
    props<{ pkg: Package }>(),
  ),
  openedPackageSelectSlots: createAction(
    '[Tracking] Opened Package Select Slots',
    props<{ pkg: Package }>(),
  ),
  dismissedPackagePrompt: createAction(
    '[Tracking] Dismissed Package Prompt',
    props<{ eventItem: EventItem; performanceId?: Id }>(),
  ),
  dismissedPackagePromptForever: createAction('[Tracking] Dismissed Package Prompt Forever'),
};

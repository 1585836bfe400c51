/*
 * Listens to store actions and passes what the event tables tell of them to the marketing service,
 * the link service and the social network. The state shared by all effects is one consent flag,
 * set from each privacy record that arrives; it decides whether a row runs and whether its answer
 * is still sent. Effects that bring a privacy record update the flag before they touch the profile
 * or the identity. The tables read the store through a small object built here, and no effect
 * dispatches an action of its own.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { filter, firstValueFrom, merge } from 'rxjs';
import { carryOut } from '../../core/errors/carry-out';
import { ErrorProvider } from '../../core/errors/error.provider';
import { EVENT_SOURCE } from '../../core/ports/event-source';
import { AuthActions } from '../../store/actions/auth.actions';
import { ProfileActions } from '../../store/actions/profile.actions';
import { RegionActions } from '../../store/actions/region.actions';
import { ErrorContext } from '../../store/model/api-error';
import { PrivacySettings } from '../../store/model/user';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { EventItemsSelectors } from '../../store/selectors/event-items.selectors';
import { PackageSelectors } from '../../store/selectors/package.selectors';
import { RegionsSelectors } from '../../store/selectors/regions.selectors';
import { SearchSelectors } from '../../store/selectors/search.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { BranchProvider } from '../links/branch.provider';
import { APP_EVENTS_PLUGIN } from '../plugins/app-events.plugin';
import { ROLLBAR } from '../plugins/error-reporter.plugin';
import { BOOKING_EVENTS } from './booking-events';
import { CleverTapProvider } from './clever-tap.provider';
import { DISCOVERY_EVENTS } from './discovery-events';
import { Known, Tracked } from './tracked-event';

/** Tells the services what visitors do, unless these have said no. */
@Injectable()
export class TrackingEffects {
  private readonly actions$ = inject(Actions);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly marketing = inject(CleverTapProvider);
  private readonly links = inject(BranchProvider);
  private readonly appEvents = inject(APP_EVENTS_PLUGIN);
  private readonly errorProvider = inject(ErrorProvider);
  private readonly eventSource = inject(EVENT_SOURCE);
  private readonly rollbar = inject(ROLLBAR);
  /**
   * True stands for a no. Until a privacy record has arrived the value stays false, which means
   * that events are told.
   */
  private disableTracking = false;

  /**
   * What the table rows get to see of the store. Each call reads at that moment, so a row that
   * waits for something sees the state at the time of its call, not at the time of the action.
   */
  private readonly known: Known = {
    event: (eventId) =>
      eventId === undefined
        ? undefined
        : readNow(this.store, EventItemsSelectors.selectEventItem(eventId)),
    // Takes the first value and ends the subscription; a source that fails or completes without a
    // value rejects the promise, and the row that asked gives no answer.
    fetchEvent: (eventId) =>
      firstValueFrom(
        this.eventSource.fetchEvent$(eventId, {
          includeBasicInfo: true,
          includeAdditonalInfo: true,
        }),
      ),
    package: (packageId) => readNow(this.store, PackageSelectors.selectPackage(packageId)),
    region: () => readNow(this.store, RegionsSelectors.selectSelectedRegion),
    search: () => ({
      searchTerm: readNow(this.store, SearchSelectors.selectSearchTerm),
      results: readNow(this.store, SearchSelectors.selectResults),
    }),
    describe: (error) => this.errorProvider.getErrorMessage(error, ErrorContext.SEATPLAN, {}, true),
  };

  /**
   * Field initialisers run before this body, including those of the effects further down, so the
   * store and the services are there when the consent is read.
   */
  constructor() {
    // Whoever said no before is not asked anew by a restart.
    this.updateConsent(readNow(this.store, AuthSelectors.selectUser)?.privacySettings);
  }

  readonly updateTrackingSetting$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(
          ProfileActions.updateTrackingSettingsSuccess,
          ProfileActions.fetchPrivacySettingsSuccess,
        ),
        carryOut(async ({ privacySettings }) => {
          // Has to come first, because the check below reads the flag that this call sets: a fresh
          // no skips the profile, a fresh yes sends it.
          this.updateConsent(privacySettings);
          // What is told from now on belongs to whoever has just agreed.
          if (!this.disableTracking) await this.marketing.updateProfile();
        }),
      ),
    { dispatch: false },
  );

  /** Others send the profile at this very moment: the services have to know first. */
  readonly requestCookiesSuccess$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AuthActions.requestCookiesSuccess),
        carryOut(async ({ user }) => this.updateConsent(user?.privacySettings)),
      ),
    { dispatch: false },
  );

  /**
   * Makes one stream for each row of both tables and merges them. Row names must differ between
   * the tables: the later spread wins, so a repeated name would drop the booking row. The filter
   * stands before the row is run, which spares a refused visitor's action any fetch of an event.
   */
  readonly track$ = createEffect(
    () =>
      merge(
        ...Object.values({ ...BOOKING_EVENTS, ...DISCOVERY_EVENTS }).map(({ actions, track }) =>
          this.actions$.pipe(
            ofType(...actions),
            filter(() => !this.disableTracking),
            carryOut(async (action) => this.send(await track(action as never, this.known))),
          ),
        ),
      ),
    { dispatch: false },
  );

  readonly setIdentity$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AuthActions.persistLogin),
        carryOut(async ({ user }) => {
          // The consent that comes with the login counts for the lines below. A login with a no,
          // or without a user, ends right after it.
          this.updateConsent(user?.privacySettings);
          if (!user || this.disableTracking) return;
          await this.marketing.updateProfile();
          // A rejected identity becomes a warning and goes no further, so it does not count as a
          // failure of the effect.
          await this.links
            .setIdentity$(String(user.id))
            .catch((error: unknown) => this.rollbar.warning('The identity was not taken.', error));
        }),
      ),
    { dispatch: false },
  );

  /**
   * The discovery table has a row for the same action that tells of the change itself; here the
   * profile is renewed. Unlike that row, this does not ask whether the visitor made the change.
   */
  readonly updateProfile$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(RegionActions.hasBeenChanged),
        filter(() => !this.disableTracking),
        carryOut(() => this.marketing.updateProfile()),
      ),
    { dispatch: false },
  );

  /** A record without consent is a no; no record changes nothing. */
  private updateConsent(privacySettings?: PrivacySettings): void {
    if (!privacySettings) return;
    this.disableTracking = !privacySettings.allowTracking;
    // Two services take the refusal and the third takes the permission, hence the negation:
    // allowTracking false sends true, true and false.
    this.marketing.setOptOut(this.disableTracking);
    this.links.setTrackingDisabled(this.disableTracking);
    // Nobody waits for this promise, so it needs its own catch; a failure would otherwise surface
    // as an unhandled rejection.
    void this.appEvents.setAdvertiserTracking(!this.disableTracking).catch(() => undefined);
  }

  /**
   * The default turns a row's undefined answer into an empty one, for which no service is called.
   * The entries are tuples, spread into the arguments in the order name, properties and, for the
   * social network, the value to sum.
   */
  private async send({ marketing, links, appEvents }: Tracked = {}): Promise<void> {
    // The answer may have come after the visitor's no.
    if (this.disableTracking) return;
    if (marketing) this.marketing.recordEvent(...marketing);
    if (links) this.links.sendBranchEvent(...links);
    if (appEvents) await this.appEvents.logEvent(...appEvents);
  }
}

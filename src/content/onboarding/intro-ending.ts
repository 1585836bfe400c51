import { ErrorHandler, inject, Injectable } from '@angular/core';
import { createSelector, Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { filter, firstValueFrom, fromEvent, map, merge, take, timer } from 'rxjs';
import { Overlays } from '../../core/overlay/overlays';
import { REGION_SELECTION } from '../../core/ports/region-selection';
import { NavigationActions } from '../../store/actions/navigation.actions';
import { escapeHtml } from '../../store/format/escape-html';
import { AppSelectors } from '../../store/selectors/app.selectors';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { CookiesSelectors } from '../../store/selectors/cookies.selectors';
import { RegionsSelectors } from '../../store/selectors/regions.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';

/** The regions and the user come with the session, which a quick visitor overtakes. */
const SESSION_WAIT = 4000;

const selectIsVisitorKnown = createSelector(
  CookiesSelectors.cookiesInitialized,
  AuthSelectors.selectUserInitialized,
  (hasSession, hasUser) => hasSession && hasUser,
);

/** What lies between the last slide and the app: a greeting, or the question for the city. */
@Injectable({ providedIn: 'root' })
export class IntroEnding {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly loadRegionSelection = inject(REGION_SELECTION);

  /** Ends once the greeting or the question is there. The question stays over the next screen. */
  async greet(): Promise<void> {
    const isKnown$ = this.store.select(selectIsVisitorKnown).pipe(filter(Boolean), take(1));
    const isInTime = await firstValueFrom(
      merge(isKnown$, timer(SESSION_WAIT).pipe(map(() => false))),
    );
    if (!isInTime) {
      // Nothing loads without a region: the question follows, wherever the visitor is by then.
      isKnown$.subscribe(() => {
        const hasRegion = !!readNow(this.store, RegionsSelectors.selectSelectedRegion);
        if (this.hasChoice() && !hasRegion) void this.askForRegion();
      });
    } else if (readNow(this.store, AuthSelectors.authenticated)) {
      await this.welcomeBack().catch((error: unknown) => this.errorHandler.handleError(error));
    } else if (this.hasChoice()) {
      const isShown = firstValueFrom(fromEvent(document, 'ionModalDidPresent'));
      return void (await Promise.race([isShown, this.askForRegion()]));
    }
    this.finish();
  }

  /** The question does it itself, unless the device's back button has closed it. */
  finish(): void {
    if (readNow(this.store, AppSelectors.selectIntroFinished)) return;
    this.store.dispatch(NavigationActions.introFinished());
  }

  private hasChoice(): boolean {
    const isLoggedIn = readNow(this.store, AuthSelectors.authenticated);
    return !isLoggedIn && readNow(this.store, RegionsSelectors.selectAvailableRegions).length > 1;
  }

  private async welcomeBack(): Promise<void> {
    const name = readNow(this.store, AuthSelectors.selectUser)?.firstname;
    if (!name) return;
    const message = this.translate.instant('intro.toast.welcome', { name: escapeHtml(name) });
    await this.overlays.tell({ message, duration: 3000 });
  }

  private async askForRegion(): Promise<void> {
    try {
      await this.overlays.openSheet({
        component: this.loadRegionSelection(),
        componentProps: {
          isModal: true,
          fromIntro: !readNow(this.store, AppSelectors.selectIntroFinished),
        },
        cssClass: 'modal-wrapper-intro-region-selection',
        // Without a region the next page would stay empty.
        outlastsPage: true,
      });
    } catch (error) {
      this.errorHandler.handleError(error);
    } finally {
      this.finish();
    }
  }
}

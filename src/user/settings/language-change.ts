import { inject, Injectable } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { firstValueFrom, map, take } from 'rxjs';
import { ErrorProvider } from '../../core/errors/error.provider';
import { reloadApp } from '../../core/navigation/initial-href';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { StorageService } from '../../core/storage/storage.service';
import { ProfileActions } from '../../store/actions/profile.actions';
import { StorageKeys } from '../../store/model/storage-keys';
import { User } from '../../store/model/user';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { RegionsSelectors } from '../../store/selectors/regions.selectors';
import { UserSelectors } from '../../store/selectors/user.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';

/** Another language takes a new start of the app, and the server's leave. */
@Injectable({ providedIn: 'root' })
export class LanguageChange {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly actions$ = inject(Actions);
  private readonly storage = inject(StorageService);
  private readonly loadingProvider = inject(LoadingProvider);
  private readonly errorProvider = inject(ErrorProvider);

  /** Answers whether the app is about to start anew. */
  async run(locale: string): Promise<boolean> {
    await this.loadingProvider.present();
    const isKept = await this.keep(locale).catch((error: unknown) => {
      void this.errorProvider.presentErrorAlert(error);
      return false;
    });
    if (isKept) reloadApp();
    else await this.loadingProvider.dismiss();
    return isKept;
  }

  private async keep(locale: string): Promise<boolean> {
    const user = readNow(this.store, AuthSelectors.selectUser);
    if (user?.authenticated && !(await this.save({ ...user, locale }))) return false;
    await this.storage.set(StorageKeys.KEY_LANGUAGE, locale);
    // Its words are in the language of before.
    await this.storage.remove(StorageKeys.KEY_HOME);
    return true;
  }

  /** Of a failure the visitor hears from the profile's own effect. */
  private save(user: User): Promise<boolean> {
    const { updateProfile, updateProfileSuccess, updateProfileError } = ProfileActions;
    const isSaved = firstValueFrom(
      this.actions$.pipe(
        ofType(updateProfileSuccess, updateProfileError),
        take(1),
        map(({ type }) => type === updateProfileSuccess.type),
      ),
    );
    // The record of the login is older than what was changed since: consents, and the region.
    const privacySettings = readNow(this.store, UserSelectors.selectPrivacySettings);
    const regionId = readNow(this.store, RegionsSelectors.selectSelectedRegionId) ?? user.regionId;
    this.store.dispatch(updateProfile({ user: { ...user, privacySettings, regionId } }));
    return isSaved;
  }
}

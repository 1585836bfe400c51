import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { filter, fromEvent } from 'rxjs';
import { StorageService } from '../../core/storage/storage.service';
import { isNativePlatform } from '../../device/plugins/runtime';
import { CookiesActions } from '../../store/actions/cookies.actions';
import { isSameId } from '../../store/model/key';
import { SessionCookies } from '../../store/model/session';
import { StorageKeys } from '../../store/model/storage-keys';
import { isRecord, readStored } from '../../store/model/stored';
import { User } from '../../store/model/user';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';

/**
 * A browser keeps whole pages for its way back. By then somebody else may have logged in, or nobody
 * is left: the page shows itself only to the user whom it knows, and loads anew for others.
 */
@Injectable({ providedIn: 'root' })
export class ReturningPage {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly storage = inject(StorageService);
  private readonly destroyRef = inject(DestroyRef);

  watch(): void {
    if (isNativePlatform()) return;
    const hear = (name: string) =>
      fromEvent<PageTransitionEvent>(window, name).pipe(takeUntilDestroyed(this.destroyRef));
    // Not `hidden`: the page would lose where it was scrolled to.
    hear('pagehide').subscribe(() => (document.body.style.opacity = '0'));
    hear('pageshow')
      .pipe(filter(({ persisted }) => persisted))
      .subscribe(() => void this.showToItsUser());
  }

  private async showToItsUser(): Promise<void> {
    const known = readNow(this.store, AuthSelectors.selectUser);
    const [user, cookies] = await Promise.all([
      this.read<User>(StorageKeys.KEY_USER),
      this.read<SessionCookies>(StorageKeys.KEY_COOKIES),
    ]);
    const isSame = isSameId(known?.id, user?.id) && known?.authenticated === user?.authenticated;
    // Without a server there is no user at all, and nothing to load either.
    if (!isSame && (known || user)) {
      window.location.reload();
      return;
    }
    // After another login the session that the page knows is over.
    if (cookies) this.store.dispatch(CookiesActions.setCookies({ cookies }));
    document.body.style.opacity = '';
  }

  private async read<Kind extends object>(key: string): Promise<Kind | undefined> {
    return readStored<Kind>(await this.storage.get(key).catch(() => undefined), isRecord);
  }
}

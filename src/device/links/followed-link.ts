import { inject, Injectable } from '@angular/core';
import { StorageService } from '../../core/storage/storage.service';
import { StorageKeys } from '../../store/model/storage-keys';

/** The login link that has brought the present user, who may well tap it again. */
@Injectable({ providedIn: 'root' })
export class FollowedLink {
  private readonly storage = inject(StorageService);

  /** Without a place to keep it, the server refuses the second login. */
  async remember(secureToken: string): Promise<void> {
    await this.storage
      .set(StorageKeys.KEY_FOLLOWED_LINK, toMark(secureToken))
      .catch(() => undefined);
  }

  async isFollowed(secureToken: string): Promise<boolean> {
    const mark = await this.storage.get(StorageKeys.KEY_FOLLOWED_LINK).catch(() => undefined);
    return mark === toMark(secureToken);
  }
}

/** Tells links apart. The token itself would open the account to whoever reads it. */
const toMark = (token: string): number =>
  [...token].reduce((mark, sign) => (mark * 31 + sign.charCodeAt(0)) % 4_294_967_291, 7);

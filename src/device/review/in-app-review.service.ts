import { inject, Injectable } from '@angular/core';
import { StorageService } from '../../core/storage/storage.service';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { StorageKeys } from '../../store/model/storage-keys';
import { ROLLBAR } from '../plugins/error-reporter.plugin';
import { REVIEW_PLUGIN } from '../plugins/review.plugin';

interface ReviewRecord {
  majorAppVersion: string;
  dialogShown: boolean;
}

/** Asks for a rating in the store, once for each major version. */
@Injectable({ providedIn: 'root' })
export class InAppReviewService {
  private readonly review = inject(REVIEW_PLUGIN);
  private readonly storage = inject(StorageService);
  private readonly rollbar = inject(ROLLBAR);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  async showRating(): Promise<void> {
    const { launchAppStoreReview } = this.saleschannelConfig().APP_CONFIG;
    if (!launchAppStoreReview || !this.review.isSupported()) return;
    try {
      if (await this.getDialogShown()) return;
      await this.review.request();
      await this.setDialogShown();
    } catch (error) {
      this.rollbar.error('The rating dialog failed.', error);
    }
  }

  async getDialogShown(): Promise<boolean> {
    const record = await this.storage.get<ReviewRecord>(StorageKeys.KEY_IN_APP_REVIEW);
    return !!record?.dialogShown && record.majorAppVersion === this.majorAppVersion;
  }

  async setDialogShown(): Promise<void> {
    const { majorAppVersion } = this;
    if (!majorAppVersion) return;
    const record: ReviewRecord = { majorAppVersion, dialogShown: true };
    await this.storage.set(StorageKeys.KEY_IN_APP_REVIEW, record);
  }

  private get majorAppVersion(): string {
    return this.saleschannelConfig().VERSION.split('.')[0];
  }
}

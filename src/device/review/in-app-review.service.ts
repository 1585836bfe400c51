/*
 * Starts the store's rating dialog if the configuration and the platform allow it and the stored
 * record doesn't name the current major version. The record is written only after an answer from
 * the review plugin: on iOS once the dialog is shown, elsewhere on what the plugin emits. Failures
 * of storage or dialog go to the error reporter and don't reach the caller.
 */
import { inject, Injectable } from '@angular/core';
import { StorageService } from '../../core/storage/storage.service';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { StorageKeys } from '../../store/model/storage-keys';
import { ROLLBAR } from '../plugins/error-reporter.plugin';
import { RatingStatus, REVIEW_PLUGIN } from '../plugins/review.plugin';
import { platformName } from '../plugins/runtime';

const MAX_DIALOG_WAIT_TIME = 5000;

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
    if (launchAppStoreReview !== true || !this.review.isRatingSupported()) return;
    const report = (error: unknown) => this.rollbar.error('The rating dialog failed.', error);
    try {
      // If the record can't be read, no dialog opens, since the visitor may have had it already.
      if (await this.getDialogShown()) return;
    } catch (error) {
      return report(error);
    }
    // Nobody waits for this write. If it fails, that is reported, and a later call can ask again.
    const record = () => void this.setDialogShown().catch(report);
    // Android tells only that it was asked; iOS may leave the dialog out without a word.
    if (platformName() === 'ios') this.followDialog(record, report);
    else this.review.rating$().subscribe({ next: record, error: report });
  }

  async getDialogShown(): Promise<boolean> {
    const record = await this.storage.get<ReviewRecord>(StorageKeys.KEY_IN_APP_REVIEW);
    const { majorAppVersion } = this;
    // With "4" stored, version "4.9.1" gives true and "5.0.0" gives false, so a new major version
    // asks again.
    return !!record?.dialogShown && !!majorAppVersion && record.majorAppVersion === majorAppVersion;
  }

  async setDialogShown(): Promise<void> {
    const { majorAppVersion } = this;
    if (!majorAppVersion) return;
    const record: ReviewRecord = { majorAppVersion, dialogShown: true };
    await this.storage.set(StorageKeys.KEY_IN_APP_REVIEW, record);
  }

  private followDialog(record: () => void, report: (error: unknown) => void): void {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const steps: Record<RatingStatus, () => void> = {
      requested: () => {
        console.info('Requested display of rating dialog');
        // The timer only warns. Nothing is recorded, so the next showRating tries again.
        timer = setTimeout(
          () => console.warn(`Rating dialog was not shown (after ${MAX_DIALOG_WAIT_TIME}ms)`),
          MAX_DIALOG_WAIT_TIME,
        );
      },
      shown: () => {
        console.info('Rating dialog displayed');
        // Without an earlier "requested" the timer is undefined, which clearTimeout accepts.
        clearTimeout(timer);
        record();
      },
      dismissed: () => console.info('Rating dialog dismissed'),
    };
    this.review.rating$().subscribe({
      next: (status) => steps[status]?.(),
      error: (error: unknown) => {
        clearTimeout(timer);
        report(error);
      },
    });
  }

  private get majorAppVersion(): string {
    return this.saleschannelConfig().VERSION.split('.')[0];
  }
}

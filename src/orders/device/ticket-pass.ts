/*
 * Downloads the pass of a ticket and hands it to the phone, by the pass plugin on iOS and by
 * opening the saved file elsewhere. Each way ends in either nothing more to show or a function
 * that shows one of three alerts, which DeviceWork receives as the result of the work.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { DeviceWork } from '../../core/overlay/device-work';
import { Overlays } from '../../core/overlay/overlays';
import { ROLLBAR } from '../../device/plugins/error-reporter.plugin';
import { SavedFile } from '../../device/plugins/files.plugin';
import { PASS_PLUGIN } from '../../device/plugins/pass.plugin';
import { platformName } from '../../device/plugins/runtime';
import { PassbookTrackingActions } from '../../store/actions/passbook-tracking.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { OrderItem } from '../../store/model/order';
import { FileProvider } from '../files/file.provider';

const PASS_TYPE = 'application/vnd.apple.pkpass';
/** The device has no app for the file. */
const NO_VIEWER = 8;

/** Puts a ticket into the wallet of the phone. */
@Injectable({ providedIn: 'root' })
export class TicketPass {
  private readonly store = inject(Store);
  private readonly fileProvider = inject(FileProvider);
  private readonly pass = inject(PASS_PLUGIN);
  private readonly overlays = inject(Overlays);
  private readonly rollbar = inject(ROLLBAR);
  private readonly work = inject(DeviceWork);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  async openPassbook(ticketId: number, orderItem: OrderItem): Promise<void> {
    // Dispatched before the work begins, so an attempt is tracked even if its download fails
    // later.
    this.store.dispatch(PassbookTrackingActions.openPassbook({ orderItem }));
    await this.work.run(() => this.fetchAndOpen(ticketId), { backdropDismiss: true });
  }

  /**
   * Resolves to what is left to show: a function for an alert, or undefined when the visitor needs
   * no word from the app. Expected failures are turned into one of these and do not reject.
   */
  private async fetchAndOpen(ticketId: number) {
    const { BASE_API_URL, SALESCHANNEL } = this.saleschannelConfig();
    const address = `${BASE_API_URL}/mytickets/${ticketId}/sendpassbook?channel=${SALESCHANNEL}`;
    let file: SavedFile;
    try {
      // A refused answer, a timeout and a failed save all reject here and share one alert.
      file = await this.fileProvider.download(address, 'ticket.pkpass');
    } catch {
      return () => this.tell('errorDownload');
    }
    // The wallet of the iPhone says itself what is wrong with a pass.
    if (platformName() === 'ios') {
      await this.pass.downloadPass(file.nativeURL).catch(() => undefined);
      return undefined;
    }
    try {
      await this.fileProvider.open(file, PASS_TYPE);
      return undefined;
    } catch (error) {
      const { code, message } = error as { code?: unknown; message?: string };
      // The code may be a number or a text: 8 and '8' both match. A missing code becomes NaN,
      // matches nothing and goes on to the log and the general alert.
      if (Number(code) === NO_VIEWER) return () => this.tell('noViewer');
      this.rollbar.info(`Passbook Android Error: ${code} Message:${message}`);
      return () => this.tell('errorOpen');
    }
  }

  /**
   * The argument is part of the translation keys, so 'noViewer' reads passbook.noViewer.title and
   * passbook.noViewer.subTitle. A new kind needs both texts.
   */
  private tell(what: 'errorDownload' | 'errorOpen' | 'noViewer'): Promise<unknown> {
    return this.overlays.ask({
      header: `passbook.${what}.title`,
      subHeader: `passbook.${what}.subTitle`,
      buttons: ['OK'],
    });
  }
}

/*
 * Fetches the files of a ticket, makes a link to the event and passes both with a translated
 * message to the share plugin. The steps run one after the other inside DeviceWork, and the plugin
 * comes last because it needs the saved files and the finished link. A failure at any step leads
 * to the same alert, returned as a function for DeviceWork to show.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom, timeout } from 'rxjs';
import { DeviceWork } from '../../core/overlay/device-work';
import { Overlays } from '../../core/overlay/overlays';
import { BranchProvider, LinkObject } from '../../device/links/branch.provider';
import { toLinkPaths } from '../../device/links/link-paths';
import { SHARE_PLUGIN } from '../../device/plugins/share.plugin';
import { formatDate } from '../../store/format/date';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { EventItem } from '../../store/model/event';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { OrderProvider } from '../data/order.provider';
import { FileProvider } from '../files/file.provider';

const FILES_TIMEOUT = 15_000;

/** Hands the files of a ticket on to somebody. */
@Injectable({ providedIn: 'root' })
export class TicketShare {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly orderProvider = inject(OrderProvider);
  private readonly fileProvider = inject(FileProvider);
  private readonly branchProvider = inject(BranchProvider);
  private readonly sharePlugin = inject(SHARE_PLUGIN);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly work = inject(DeviceWork);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  share(ticketId: number, eventItem: EventItem): Promise<void> {
    return this.work.run(async () => {
      try {
        // Must be awaited here: a promise returned without await would reject past the catch
        // below, and the alert would not appear.
        await this.fetchAndShare(ticketId, eventItem);
        return undefined;
      } catch {
        return () => this.presentShareErrorAlert();
      }
    });
  }

  async presentShareErrorAlert(): Promise<void> {
    await this.overlays.ask({
      header: 'share.ticket.error.title',
      subHeader: 'share.ticket.error.subTitle',
      buttons: ['OK'],
    });
  }

  private async fetchAndShare(ticketId: number, eventItem: EventItem): Promise<void> {
    // The limit covers only the list of files, not their download, which FileProvider limits for
    // each file. A stream that ends without a value rejects as well.
    const shareables = await firstValueFrom(
      this.orderProvider.getTicketShareables$(ticketId).pipe(timeout(FILES_TIMEOUT)),
    );
    // Thrown for the catch in share, so that nobody sends a message about tickets with no ticket
    // in it.
    if (!shareables?.files?.length) throw new Error('This ticket has no files.');
    // The downloads run side by side, and one failure rejects them all: a ticket of three files is
    // shared with three or not at all.
    const files = await this.fileProvider.downloadMulti(shareables.files);
    // The message contains the link, so a failure here ends the share, whereas the calendar entry
    // goes on without one. The inner await runs first, as the short link is made from the object
    // it yields.
    const { url } = await this.branchProvider.generateShortUrl(
      await this.createBranchUniversalObject(eventItem),
      'share-ticket',
      this.branchProvider.createDesktopUrl(eventItem),
    );
    const { name: eventName, timeZoneId } = eventItem.basicEventInfo;
    const { AppName: appName, websiteUrl } = this.saleschannelConfig();
    // The time of the performance is formatted in the zone of the event. Without a user in the
    // store the name of the sender is empty, so the text has to read well without it.
    await this.sharePlugin.share({
      subject: this.translate.instant('share.ticket.subject', { eventName }),
      message: this.translate.instant('share.ticket.message', {
        eventName,
        performanceTime: formatDate(eventItem.selectedPerformance?.date, timeZoneId, 'EEE, ff'),
        link: url,
        senderName: readNow(this.store, AuthSelectors.selectUser)?.firstname ?? '',
        appName,
        websiteUrl,
      }),
      files,
    });
  }

  /**
   * For event 5 with performance 51 the link leads to performances/5/51. The image is largeFull if
   * there is one, else full; with neither, src is undefined and the spread adds no contentImageUrl
   * key at all.
   */
  private createBranchUniversalObject(eventItem: EventItem): Promise<LinkObject> {
    const { id, selectedPerformance, basicEventInfo } = eventItem;
    const { name, hostName, largeFull, full } = basicEventInfo;
    const { src } = largeFull ?? full ?? {};
    return this.branchProvider.createBranchUniversalObject(
      {
        canonicalIdentifier: `${this.saleschannelConfig().SALESCHANNEL}/ticket`,
        title: name,
        contentDescription: hostName,
        contentMetadata: {
          userId: readNow(this.store, AuthSelectors.selectUserId),
          ...toLinkPaths(`performances/${id}/${selectedPerformance?.id}`),
        },
        ...(src && { contentImageUrl: src }),
      },
      true,
    );
  }
}

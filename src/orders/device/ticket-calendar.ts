/*
 * Turns an order into a calendar entry that carries a short link back to the ticket. The
 * preparation first builds the link, then asks whether the calendar may be written, and resolves
 * to a function for DeviceWork: either the permission alert or the creation of the entry. A link
 * that fails or takes too long costs only the link, while an order without a performance ends
 * before any work starts.
 */
import { inject, Injectable } from '@angular/core';
import { firstValueFrom, from, timeout } from 'rxjs';
import { DeviceWork } from '../../core/overlay/device-work';
import { PermissionAlert } from '../../core/overlay/permission-alert';
import { BranchProvider } from '../../device/links/branch.provider';
import { toLinkPaths } from '../../device/links/link-paths';
import { Appointment, CALENDAR_PLUGIN } from '../../device/plugins/calendar.plugin';
import { ROLLBAR } from '../../device/plugins/error-reporter.plugin';
import { parseInZone } from '../../store/format/date';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { EventItem } from '../../store/model/event';
import { OrderItem } from '../../store/model/order';
import { Performance } from '../../store/model/performance';

const TWO_HOURS = 7_200_000;
/**
 * In milliseconds, for the whole chain in createLink: its two awaited steps share these five
 * seconds.
 */
const LINK_TIMEOUT = 5000;

/** Puts an evening into the visitor's calendar, with the way back to the ticket. */
@Injectable({ providedIn: 'root' })
export class TicketCalendar {
  private readonly calendar = inject(CALENDAR_PLUGIN);
  private readonly permissionAlert = inject(PermissionAlert);
  private readonly branchProvider = inject(BranchProvider);
  private readonly rollbar = inject(ROLLBAR);
  private readonly work = inject(DeviceWork);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  async openICal(order: OrderItem): Promise<void> {
    const { eventItem } = order;
    const performance = eventItem?.selectedPerformance;
    if (!performance) {
      this.rollbar.error('Exporting to Calendar failed: Event or Performance is undefined.');
      return;
    }
    const prepare = async () => {
      const url = await this.createLink(order);
      // A check that rejects counts as a refusal, so both lead to the same alert instead of
      // failing the whole work.
      const mayWrite = await this.calendar.mayWrite().catch(() => false);
      if (!mayWrite) return () => this.permissionAlert.show('permissions.calendar');
      // An entry that cannot be created is only logged; the visitor gets no alert for it.
      return () =>
        this.calendar
          .create({ ...toAppointment(eventItem, performance), url })
          .catch((error: unknown) => this.rollbar.info('The calendar did not open.', error));
    };
    await this.work.run(prepare, { backdropDismiss: true });
  }

  /** The evening is worth an entry without it, too. */
  private async createLink({ id, eventItem }: OrderItem): Promise<string | undefined> {
    const { SALESCHANNEL } = this.saleschannelConfig();
    const create = async () => {
      const link = await this.branchProvider.createBranchUniversalObject({
        canonicalIdentifier: `${SALESCHANNEL}/calendar`,
        contentMetadata: toLinkPaths(`myticket/${id}`),
      });
      const desktopUrl = this.branchProvider.createDesktopUrl(eventItem);
      return this.branchProvider.generateShortUrl(link, 'calendar', desktopUrl);
    };
    try {
      // The timeout ends the waiting, not the work: the promises behind it run on, and a late link
      // is dropped.
      return (await firstValueFrom(from(create()).pipe(timeout(LINK_TIMEOUT)))).url;
    } catch {
      return undefined;
    }
  }
}

/**
 * A missing address is filtered out, so the location is then the host name without a trailing
 * comma.
 */
function toAppointment(
  { basicEventInfo: { name, hostName, timeZoneId }, eventDetails }: EventItem,
  { date, durationInMs }: Performance,
): Appointment {
  // The date is read on the clock of the venue, not of the phone: 20:00 in Asia/Tokyo becomes
  // 11:00 UTC. Without a duration, or with one of 0, the entry then ends 7,200,000 ms later, at
  // 13:00 UTC.
  const start = parseInZone(date, timeZoneId).toJSDate();
  return {
    title: name,
    location: [hostName, eventDetails?.address].filter(Boolean).join(', '),
    start,
    end: new Date(start.getTime() + (durationInMs || TWO_HOURS)),
    reminder: 120,
  };
}

import { inject, Injectable } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { RouterService } from '../../core/navigation/router.service';
import { Overlays } from '../../core/overlay/overlays';
import { ROLLBAR } from '../../device/plugins/error-reporter.plugin';
import { SCREEN_READER_PLUGIN } from '../../device/plugins/screen-reader.plugin';
import { getSignUpRoute } from '../../memberships/data/membership-rules';
import { formatDate, parseInZone } from '../../store/format/date';
import { EventItem } from '../../store/model/event';
import { ESpecialSubscription } from '../../store/model/event.enums';
import { Id } from '../../store/model/key';
import { Performance } from '../../store/model/performance';
import { Subscription } from '../../store/model/subscription';
import {
  didPresaleEndForPerformance,
  hasSpecialPresaleStart,
  isPerformanceFull,
  isPerformancePresaleStartInFuture,
  preOrderAvailable,
} from '../data/performance-rules';
import { AtWork } from './at-work';

/** The places a booking leads to. */
@Injectable({ providedIn: 'root' })
export class BookingService {
  private readonly navController = inject(NavController);
  private readonly routerService = inject(RouterService);
  private readonly overlays = inject(Overlays);
  private readonly atWork = inject(AtWork);
  private readonly translate = inject(TranslateService);
  private readonly screenReader = inject(SCREEN_READER_PLUGIN);
  private readonly rollbar = inject(ROLLBAR);

  async openSeatPlanOrBestSeat(place: { eventId: Id; performance: Performance }): Promise<void> {
    await firstValueFrom(this.atWork.show$(() => this.openSeats(place)));
  }

  private async openSeats({
    eventId,
    performance,
  }: {
    eventId: Id;
    performance: Performance;
  }): Promise<void> {
    const screen = await this.findSeatScreen(performance);
    await this.navController.navigateForward([screen, eventId, performance.id]);
  }

  /** A screen reader can't read a plan: its users get the best seats of a category instead. */
  async findSeatScreen({ seatPlanActive }: Performance): Promise<'seatplan' | 'bestseat'> {
    const isRead = await this.screenReader.isEnabled().catch((error: unknown) => {
      this.rollbar.info('Reading the state of the screen reader failed.', error);
      return false;
    });
    return seatPlanActive && !isRead ? 'seatplan' : 'bestseat';
  }

  async showPresalesAlert(date = '', special = false): Promise<void> {
    const text = special
      ? 'performance.alert.presaleInFuture.special'
      : 'performance.alert.presaleInFuture.text';
    await this.overlays.ask({
      subHeader: this.sayWhen(date, text, 'performance.alert.presaleInFuture.at'),
      buttons: ['Ok'],
    });
  }

  async routeToSubscriptionSignUp({
    subscriptionOptions,
    specialType,
    specialPresales = {},
    route,
  }: {
    subscriptionOptions: Subscription[];
    specialType: ESpecialSubscription;
    specialPresales?: Performance['specialPresaleStarts'];
    route: ActivatedRoute;
  }): Promise<void> {
    const [option, ...others] = subscriptionOptions;
    if (others.length || option.activationPossible === false) {
      await this.openInTab(['subscription-options'], route, {
        subscriptionOptions,
        specialType,
        specialPresales,
      });
    } else {
      await this.openInTab(getSignUpRoute(option), route);
    }
  }

  /** The booking of editions that also raffle tickets. */
  async checkPresaleAndOpenSeatPlanOrBestSeat({
    eventItem,
    performance,
    route,
  }: {
    eventItem: EventItem;
    performance: Performance;
    route: ActivatedRoute;
  }): Promise<void> {
    const hasOptions =
      preOrderAvailable(performance) ||
      performance.activePreOrder ||
      hasSpecialPresaleStart(performance);
    if (hasOptions) {
      await this.openInTab(['booking', eventItem.id, performance.id], route);
    } else if (isOff(eventItem, performance)) {
      await this.refuse('performance.notbookable.only');
    } else if (isPerformancePresaleStartInFuture(performance)) {
      await this.overlays.ask({
        header: 'performance.presale.title',
        message: this.sayWhen(
          performance.presalesStart,
          'performance.presale.text',
          'performance.presale.at',
          eventItem.basicEventInfo.timeZoneId,
        ),
        buttons: ['OK'],
      });
    } else if (isPerformanceFull(performance)) {
      await this.refuse('performance.notbookable.performancesoldout');
    } else {
      await this.openSeatPlanOrBestSeat({ eventId: eventItem.id, performance });
    }
  }

  private async refuse(subHeader: string): Promise<void> {
    await this.overlays.ask({ subHeader, buttons: ['OK'] });
  }

  private sayWhen(presalesStart = '', dateKey: string, timeKey: string, zone?: string): string {
    const start = parseInZone(presalesStart, zone);
    const date: string = this.translate.instant(dateKey, { date: start.toFormat('DDD') });
    return `${date} ${this.translate.instant(timeKey, { time: formatDate(start, zone, 't') })}`;
  }

  private openInTab(path: Id[], relativeTo: ActivatedRoute, state?: object): Promise<boolean> {
    return this.navController.navigateForward([this.routerService.getPrefix(), ...path], {
      relativeTo,
      state,
    });
  }
}

/** Cancelled or over. A list may say nothing of it. */
const isOff = (
  { basicEventInfo: { eventState = 'ACTIVE' } }: EventItem,
  { performanceState = 'OK', ...performance }: Performance,
): boolean =>
  eventState !== 'ACTIVE' || performanceState !== 'OK' || didPresaleEndForPerformance(performance);

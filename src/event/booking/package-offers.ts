import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { Overlays } from '../../core/overlay/overlays';
import { PackageActions } from '../../store/actions/package.actions';
import { EventItem } from '../../store/model/event';
import { Performance } from '../../store/model/performance';
import { BookingService } from './booking.service';

/** Tells the visitor in time that an event is also, or only, sold together with others. */
@Injectable({ providedIn: 'root' })
export class PackageOffers {
  private readonly store = inject(Store);
  private readonly overlays = inject(Overlays);
  private readonly bookingService = inject(BookingService);

  /** Whether there is something on sale that the visitor should know before booking. */
  areWorthAPrompt({ packages, additionalEventInfo }: EventItem): boolean {
    const isOnSale = (start?: string) => !start || Date.parse(start) < Date.now();
    return (
      packages?.some(({ showPopup, presalesStart }) => showPopup && isOnSale(presalesStart)) ||
      !!additionalEventInfo?.purchasableEvents?.length
    );
  }

  async prompt(eventItem: EventItem, performance: Performance): Promise<void> {
    const choice = await this.ask(findPrompt(eventItem), ['gotoalternative', 'continue']);
    if (choice === 'gotoalternative') await this.show(eventItem);
    if (choice !== 'continue') return;
    this.store.dispatch(
      PackageActions.dismissedPackagePrompt({ eventItem, performanceId: performance.id }),
    );
    await this.bookingService.openSeatPlanOrBestSeat({ eventId: eventItem.id, performance });
  }

  async explainPackageOnly(eventItem: EventItem): Promise<void> {
    const texts = 'performance.package-info.alert-package-only';
    const choice = await this.ask(texts, ['cancel', 'continue']);
    if (choice === 'continue') await this.show(eventItem);
  }

  async show({ id, additionalEventInfo, ...event }: EventItem): Promise<void> {
    const packages = event.packages ?? [];
    const purchasableEvents = additionalEventInfo?.purchasableEvents ?? [];
    if (!packages.length && !purchasableEvents.length) return;
    await this.overlays.openSheet({
      component: import('../packages/modal/event-package-info-modal.component').then(
        ({ EventPackageInfoModalComponent }) => EventPackageInfoModalComponent,
      ),
      componentProps: { packages, purchasableEvents, eventId: id },
    });
  }

  /** Its texts stand together: "text", and one for each button. */
  private async ask(texts: string, choices: string[]): Promise<string | undefined> {
    const { role } = await this.overlays.ask({
      subHeader: `${texts}.text`,
      buttons: choices.map((role) => ({ text: `${texts}.${role}`, role })),
    });
    return role;
  }
}

function findPrompt({ packages, additionalEventInfo }: EventItem): string {
  if (!additionalEventInfo?.purchasableEvents?.length) return 'performance.package-info.alert';
  return packages?.length
    ? 'performance.alternatives.alert'
    : 'performance.purchasable-event-info.alert';
}

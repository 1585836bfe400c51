/*
 * Draws a chip only while there is something to offer: the computed offer weighs the visitor's
 * alerts, the seats of the performance and the promotions, and picks icon and text. Alerts and
 * memberships come from the store as signals, so the chip changes when they do. A tap goes to
 * EventService whichever text is shown, and AtWork swaps the icon for a spinner.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { notificationsOffOutline, notificationsOutline } from 'ionicons/icons';
import { checkIfUserHasPromotionAlertSubscription } from '../../../memberships/data/membership-rules';
import { EventItem } from '../../../store/model/event';
import { Performance } from '../../../store/model/performance';
import { PerformanceAlertSelectors } from '../../../store/selectors/performance-alert.selectors';
import { SubscriptionsSelectors } from '../../../store/selectors/subscriptions.selectors';
import { RootState } from '../../../store/state/root.state';
import { AtWork } from '../../booking/at-work';
import { EventService } from '../../data/event.service';
import { isEventInPast, isPerformanceFull } from '../../data/performance-rules';

const TEXTS = 'performance.performance-alerts.';

/** Offers to say when seats are free again, or a promotion is there. */
@Component({
  selector: 'nv-alert-chip',
  template: `
    @if (offer(); as offer) {
      <button type="button" (click)="toggle()">
        @if (isAtWork()) {
          <ion-spinner aria-hidden="true" />
        } @else {
          <ion-icon [name]="offer.icon" aria-hidden="true" />
        }
        {{ offer.text | translate: { promotionLabel: promotion()?.promotionLabel } }}
      </button>
    }
  `,
  styleUrl: './alert-chip.component.scss',
  imports: [IonIcon, IonSpinner, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AlertChipComponent {
  readonly eventItem = input.required<EventItem>();
  readonly performance = input.required<Performance>();
  private readonly store = inject<Store<RootState>>(Store);
  private readonly eventService = inject(EventService);
  private readonly memberships = this.store.selectSignal(
    SubscriptionsSelectors.selectMySubscriptions,
  );
  /**
   * The selector depends on the id of the event, so it is made inside the computed and follows a
   * change of event. An undefined list and an empty one both count as no alerts.
   */
  private readonly hasAlerts = computed(() => {
    const select = PerformanceAlertSelectors.selectPerformanceAlertsForEvent(this.eventItem().id);
    return !!this.store.selectSignal(select)()?.length;
  });
  protected readonly isAtWork = inject(AtWork).isAtWork;
  protected readonly promotion = computed(() => this.performance().promotionAlerts?.[0]);

  protected readonly offer = computed(() => {
    // Existing alerts win over the cases below, so the chip offers to edit them even when seats
    // are free.
    if (this.hasAlerts())
      return { icon: 'notifications-off-outline', text: `${TEXTS}editReminder` };
    const icon = 'notifications-outline';
    // A full performance of a past event gets no seat reminder, but the promotion check below
    // still runs for it.
    if (isPerformanceFull(this.performance()) && !isEventInPast(this.eventItem()))
      return { icon, text: `${TEXTS}seatReminder` };
    return checkIfUserHasPromotionAlertSubscription(this.performance(), this.memberships())
      ? { icon, text: `${TEXTS}promotionReminder` }
      : undefined;
  });

  constructor() {
    // An ion-icon finds its picture by the registered name; notificationsOffOutline also answers
    // to notifications-off-outline, the form used in offer.
    addIcons({ notificationsOffOutline, notificationsOutline });
  }

  protected toggle(): void {
    this.eventService.togglePerformanceAlerts(this.eventItem().id, this.performance().id);
  }
}

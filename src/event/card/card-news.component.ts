/*
 * Gathers what the line below a card says: how many people attend or are interested, and whether
 * the visitor has an alert for the event. The counts come from the event and the configured
 * indicators, the alert from the store by the event's id. Text, number and the right to edit all
 * derive from that one alert. A tap doesn't change it here but dispatches an action.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { notificationsOffOutline, notificationsOutline } from 'ionicons/icons';
import { checkIfUserHasPromotionAlertSubscription } from '../../memberships/data/membership-rules';
import { PerformanceAlertsActions } from '../../store/actions/performance-alerts.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { EventItem } from '../../store/model/event';
import { PerformanceAlertType } from '../../store/model/event.enums';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { PerformanceAlertSelectors } from '../../store/selectors/performance-alert.selectors';
import { SubscriptionsSelectors } from '../../store/selectors/subscriptions.selectors';
import { follow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { countPeople } from '../attendance/attendance';
import { PeopleCountComponent } from '../attendance/people-count.component';
import { FavouriteButtonComponent } from '../favourite/favourite-button.component';

/** Below an event's card: who else goes there, and what the visitor is reminded of. */
@Component({
  selector: 'nv-card-news',
  templateUrl: './card-news.component.html',
  styleUrl: './card-news.component.scss',
  imports: [FavouriteButtonComponent, IonIcon, PeopleCountComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardNewsComponent {
  readonly eventItem = input.required<EventItem>();
  readonly showPerformanceAlerts = input(false, { transform: booleanAttribute });
  private readonly store = inject<Store<RootState>>(Store);
  /**
   * Read once, when the component is created: a later change of the configuration doesn't reach
   * this instance.
   */
  protected readonly config = inject(SALESCHANNEL_CONFIG)().APP_CONFIG;
  private readonly isLoggedIn = this.store.selectSignal(AuthSelectors.authenticated);
  private readonly memberships = this.store.selectSignal(
    SubscriptionsSelectors.selectMySubscriptions,
  );
  /**
   * The selector depends on a required input, which throws if it is read while the fields are
   * being set up. Hence a function, which can be called later and again for another event.
   */
  private readonly alerts = follow(this.store, () =>
    PerformanceAlertSelectors.selectPerformanceAlertsForEvent(this.eventItem().id),
  );

  protected readonly attending = computed(() =>
    countPeople('attending', this.config.attendingIndicator, this.eventItem().additionalEventInfo),
  );
  protected readonly interested = computed(() =>
    countPeople('interested', this.config.wishlistIndicator, this.eventItem().additionalEventInfo),
  );
  /**
   * The first alert of the event stands for all of them. Without the flag or without a login it is
   * undefined, and the values below then fall back to their defaults.
   */
  protected readonly alert = computed(() =>
    this.showPerformanceAlerts() && this.isLoggedIn() ? this.alerts()?.[0] : undefined,
  );
  protected readonly alertCount = computed(() => this.alert()?.performanceIds?.length ?? 0);
  /**
   * `anyPerformance` goes before the number. Otherwise one id gives 'singular', and 0 or several
   * give 'plural': for performanceIds [71] the key is
   * performance.performance-alerts.singular.alert-dates-active.
   */
  protected readonly alertText = computed(() => {
    const number = this.alertCount() === 1 ? 'singular' : 'plural';
    const scope = this.alert()?.anyPerformance ? 'all' : number;
    return `performance.performance-alerts.${scope}.alert-dates-active`;
  });
  /** An alert for a promotion belongs to a membership. */
  protected readonly canEdit = computed(() => {
    // Alerts of another type can be edited freely, and so can the case of no alert, whose type is
    // undefined. One for a promotion needs a selected performance and a membership that fits it.
    const { selectedPerformance } = this.eventItem();
    return (
      this.alert()?.alertType !== PerformanceAlertType.PromoAvailable ||
      (!!selectedPerformance &&
        checkIfUserHasPromotionAlertSubscription(selectedPerformance, this.memberships()))
    );
  });

  /**
   * Registers the icons under their names, so that the template can refer to them by name.
   */
  constructor() {
    addIcons({ notificationsOffOutline, notificationsOutline });
  }

  /** The card around it leads to the event: this tap must not. */
  protected toggleAlert(tap: Event): void {
    tap.stopPropagation();
    // The action carries ids and not the wanted state, so it is the same for switching on and off.
    const { id: eventId, selectedPerformance } = this.eventItem();
    const performanceId = selectedPerformance?.id ?? '';
    this.store.dispatch(
      PerformanceAlertsActions.togglePerformanceAlert({ eventId, performanceId }),
    );
  }
}

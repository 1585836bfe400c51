import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { QueryItemEffects } from '../../content/data/query-item.effects';
import { ErrorEffects } from '../../core/errors/error.effects';
import { RouterEffects } from '../../core/navigation/router.effects';
import { OverlayEffects } from '../../core/overlay/overlay.effects';
import { EventsEffects } from '../../event/data/events.effects';
import { MonitoringEffects } from '../../event/data/monitoring.effects';
import { FavouritesEffects } from '../../event/favourite/favourites.effects';
import { PerformanceAlertsEffects } from '../../event/reminders/performance-alerts.effects';
import { SubscriptionEffects } from '../../memberships/data/subscription.effects';
import { BookabilityEffects } from '../../payment/data/bookability.effects';
import { PerformanceReservationEffects } from '../../reservation/data/performance-reservation.effects';
import { RefusalsAndQuestionsEffects } from '../../reservation/data/refusals-and-questions.effects';
import { TicketHoldersEffects } from '../../reservation/data/ticket-holders.effects';
import { ReservationHooksEffects } from '../../reservation/hooks/reservation-hooks.effects';
import { PricesEffects } from '../../reservation/prices/prices.effects';
import { PromotionEffects } from '../../reservation/promotions/promotion.effects';
import { CartEffects } from '../../seatplan/data/cart.effects';
import { QuotaEffects } from '../../seatplan/quota/quota.effects';
import { AuthEffects } from '../../session/data/auth.effects';
import { ProfileEffects } from '../../user/data/profile.effects';
import { RegionEffects } from '../../user/data/region.effects';
import { SaleschannelEffects } from '../../user/data/saleschannel.effects';
import { SettingsEffects } from '../../user/data/settings.effects';

/** Every effect of the app, for its whole life. */
export function startEffects(injector: EnvironmentInjector): void {
  createEnvironmentInjector(
    [
      provideEffects(
        AuthEffects,
        BookabilityEffects,
        CartEffects,
        ErrorEffects,
        EventsEffects,
        FavouritesEffects,
        MonitoringEffects,
        OverlayEffects,
        PerformanceAlertsEffects,
        PerformanceReservationEffects,
        PricesEffects,
        ProfileEffects,
        PromotionEffects,
        QueryItemEffects,
        QuotaEffects,
        RegionEffects,
        RefusalsAndQuestionsEffects,
        ReservationHooksEffects,
        RouterEffects,
        SaleschannelEffects,
        SettingsEffects,
        SubscriptionEffects,
        TicketHoldersEffects,
      ),
    ],
    injector,
  );
}

import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { QueryItemEffects } from '../../content/data/query-item.effects';
import { ErrorEffects } from '../../core/errors/error.effects';
import { RouterEffects } from '../../core/navigation/router.effects';
import { OverlayEffects } from '../../core/overlay/overlay.effects';
import { EventsEffects } from '../../event/data/events.effects';
import { FavouritesEffects } from '../../event/data/favourites.effects';
import { MonitoringEffects } from '../../event/data/monitoring.effects';
import { PerformanceAlertsEffects } from '../../event/data/performance-alerts.effects';
import { SubscriptionEffects } from '../../memberships/data/subscription.effects';
import { BookabilityEffects } from '../../seatplan/data/bookability.effects';
import { CartEffects } from '../../seatplan/data/cart.effects';
import { PerformanceReservationEffects } from '../../seatplan/data/performance-reservation.effects';
import { PricesEffects } from '../../seatplan/data/prices.effects';
import { PromotionEffects } from '../../seatplan/data/promotion.effects';
import { ReservationAlertsEffects } from '../../seatplan/data/reservation-alerts.effects';
import { TicketHoldersEffects } from '../../seatplan/data/ticket-holders.effects';
import { ReservationHooksEffects } from '../../seatplan/hooks/reservation-hooks.effects';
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
        ReservationAlertsEffects,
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

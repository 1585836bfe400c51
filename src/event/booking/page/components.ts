/** What an edition offers beside the normal booking; most have nothing. */
export const components = {
  default: () => import('./booking-options.page').then((file) => file.BookingOptionsPage),
  hollin: () =>
    import('./hollin-booking-options.page').then((file) => file.HollinBookingOptionsPage),
};

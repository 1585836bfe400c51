/** The event page of each edition that has one of its own, by the edition's key. */
export const components = {
  default: () => import('./event.page').then(({ EventPage }) => EventPage),
  hollin: () => import('./hollin/hollin-event.page').then((file) => file.HollinEventPage),
};

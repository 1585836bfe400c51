/** What an order ends on comes with each checkout: behind "Buy" the network may go away. */
export const withOrderEnds =
  <Screen>(load: () => Promise<Screen>) =>
  async (): Promise<Screen> => {
    const [screen] = await Promise.all([
      load(),
      import('@ionic/angular/modal-controller'),
      import('../../payment/progress/order-progress.component'),
      import('../../orders/finished/finished-order.page'),
      import('../../orders/finished/finished-order-subscription.page'),
    ]);
    return screen;
  };

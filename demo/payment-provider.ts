// Stands in for the pages of wallets and banks, where a visitor pays outside the app.
import { endWaiting, findOrder } from './box-office/orders';
import { Reply } from './reply';

/** The address of an order; with "/paid" or "/aborted" behind it the visitor has decided. */
export function answerProvider(path: string): Reply {
  const [, , , id, decision] = path.split('/');
  const order = findOrder(Number(id));
  if (!order) return page('There is no such order.');
  const { totalAmount, paymentProcessingType } = order.request;
  if (!decision)
    return page(
      `${paymentProcessingType}: ${totalAmount.toFixed(2)} EUR`,
      `<a href="${order.id}/paid">Pay</a> <a href="${order.id}/aborted">Abort</a>`,
    );
  const isInTime = endWaiting(order, decision === 'paid');
  return page(
    isInTime ? 'Thank you. You can close this page.' : 'This order is not open any more.',
  );
}

const page = (heading: string, links = ''): Reply => ({
  type: 'text/html; charset=utf-8',
  body: `<!doctype html><html lang="en"><meta name="viewport" content="width=device-width">
    <title>Payment provider</title>
    <style>body { margin: 48px 16px; font: 18px system-ui; text-align: center } a { margin: 12px }</style>
    <h1>${heading}</h1><p>${links}</p></html>`,
});

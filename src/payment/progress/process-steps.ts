import { OrderProcessState, ProcessStep, ProcessStepStatus } from '../../store/model/payment';

const { Cancelled, Completed, Failed, InProgress, New, WaitingExternalRedirected } =
  ProcessStepStatus;

/** How much of the way is done when a step begins, in per cent. */
const BASES: Partial<Record<ProcessStep, number>> = {
  [ProcessStep.ReservationLM]: 0,
  [ProcessStep.ReservationPartner]: 0,
  [ProcessStep.PreAuthorizePayment]: 20,
  [ProcessStep.OrderLM]: 40,
  [ProcessStep.OrderPartner]: 40,
  [ProcessStep.FinalizePayment]: 60,
  [ProcessStep.SendTickets]: 80,
  [ProcessStep.Completed]: 100,
};

const SHARES: Partial<Record<ProcessStepStatus, number>> = {
  [New]: 0,
  [InProgress]: 10,
  [WaitingExternalRedirected]: 10,
  [Completed]: 20,
  [Failed]: 10,
  [Cancelled]: 10,
};

export const hasFailed = (state?: OrderProcessState): boolean =>
  state?.currentProcessStepStatus === Failed || state?.currentProcessStepStatus === Cancelled;

export const isWaitingOutside = (state?: OrderProcessState): boolean =>
  state?.currentProcessStepStatus === WaitingExternalRedirected;

/** The length of the bar. 0 for a step or status that the app doesn't know. */
export function progressOf(state?: OrderProcessState): number {
  if (!state) return 0;
  const base = BASES[state.currentProcessStep];
  const share = SHARES[state.currentProcessStepStatus];
  if (base === undefined || share === undefined) return 0;
  // An order that failed at its very end is not complete.
  return Math.min(base + share, hasFailed(state) ? 90 : 100);
}

/** The payment provider has yet to ask for the money. */
export const isBeforePayment = (state: OrderProcessState): boolean =>
  !hasFailed(state) && progressOf(state) < BASES[ProcessStep.OrderLM]!;

export const isKnown = (state: OrderProcessState): boolean =>
  state.currentProcessStep in BASES && state.currentProcessStepStatus in SHARES;

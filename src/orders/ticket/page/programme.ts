import { EventItem } from '../../../store/model/event';
import { EEventProgramType } from '../../../store/model/event.enums';

/** The service that publishes the programmes. The page lets frames of few others in. */
export const PROGRAMME_HOSTS = ['https://issuu.com', 'https://*.issuu.com'];
const PROGRAMME = /^https:\/\/([\w-]+\.)*issuu\.com(?=[/?#]|$)/i;

/**
 * The address of an event's programme, for a frame that may run scripts and keep its own origin:
 * a page of the app itself would be let out of the frame by these.
 */
export function findProgramme(event?: EventItem): string | undefined {
  const { type, src } = event?.additionalEventInfo?.program ?? {};
  return type === EEventProgramType.Issuu && src && PROGRAMME.test(src) ? src : undefined;
}

import { EventItem } from '../../../store/model/event';
import { EEventProgramType } from '../../../store/model/event.enums';

/**
 * The address of an event's programme, for a frame that may run scripts and keep its own origin:
 * a page of the app itself would be let out of the frame by these.
 */
export function findProgramme(event?: EventItem): string | undefined {
  const { type, src } = event?.additionalEventInfo?.program ?? {};
  if (type !== EEventProgramType.Issuu || !src || !URL.canParse(src)) return undefined;
  const { protocol, host } = new URL(src);
  return protocol === 'https:' && host !== location.host ? src : undefined;
}

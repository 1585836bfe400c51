import { InjectionToken } from '@angular/core';
import { Observable } from 'rxjs';
import { EventItem } from '../../store/model/event';
import { Id } from '../../store/model/key';

/** Fetches an event that the store does not hold. */
export interface EventSource {
  fetchEvent$(eventId: Id, options: object): Observable<EventItem>;
}

export const EVENT_SOURCE = new InjectionToken<EventSource>('EVENT_SOURCE');

import { inject, Injectable } from '@angular/core';
import { GEOLOCATION_PLUGIN, Position, PositionListener } from '../plugins/geolocation.plugin';

const POSITION_OPTIONS: PositionOptions = { timeout: 15_000, maximumAge: 4500 };

/** Where the visitor is. What goes wrong is for the page to say, by its `PositionErrorCode`. */
@Injectable({ providedIn: 'root' })
export class LocationService {
  private readonly geolocation = inject(GEOLOCATION_PLUGIN);

  getCurrentPosition(): Promise<Position> {
    return this.geolocation.getCurrentPosition(POSITION_OPTIONS);
  }

  /** Answers the id that ends it. */
  watchPosition(listener: PositionListener): Promise<string> {
    return this.geolocation.watchPosition(POSITION_OPTIONS, listener);
  }

  clearWatch(watchId: string): Promise<void> {
    return this.geolocation.clearWatch(watchId);
  }
}

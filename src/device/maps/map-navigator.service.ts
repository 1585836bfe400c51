import { inject, Injectable } from '@angular/core';
import { LinkService } from '../../core/navigation/link.service';

/** Shows the way to a place. On a phone the address opens the maps app, where there is one. */
@Injectable({ providedIn: 'root' })
export class MapNavigatorService {
  private readonly links = inject(LinkService);

  async openMap(destination: string): Promise<void> {
    const query = encodeURIComponent(destination);
    await this.links.open(`https://www.google.com/maps/search/?api=1&query=${query}`);
  }
}

/*
 * Backs the cards that show one venue: signals derive its details and picture from the item, and
 * opening it navigates to the host route unless the parent has its own.
 */
import { computed, Directive, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { HostItem } from '../../store/model/host';
import { Card } from '../item/card';

export const DEFAULT_HOST_PICTURE = 'assets/images/host/default_host_item.jpg';

/** A venue that leads to its page. */
@Directive()
export abstract class HostItemBase extends Card<HostItem> {
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  protected readonly info = computed(() => this.item()?.hostBasicInfo);
  /**
   * An empty src falls back to the default picture as well, hence no ?? here.
   */
  protected readonly picture = computed(() => this.info()?.full?.src || DEFAULT_HOST_PICTURE);

  protected open(host: HostItem): void {
    if (this.customRoute()) return this.nvClick.emit(host);
    void this.router.navigate(['host', host.id], {
      relativeTo: this.route,
      state: { host, route: 'events' },
    });
  }
}

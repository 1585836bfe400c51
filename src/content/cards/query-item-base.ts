/*
 * Gives the cards for query items their picture, their colours and their way of opening. The
 * colours are bound as inline style on the host element, so a subclass gets them without code of
 * its own. Opening tries the external link first, then the parent's own handling, then a route
 * inside the app, and does nothing if none of them applies.
 */
import { computed, Directive, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { LinkService } from '../../core/navigation/link.service';
import { RouterService } from '../../core/navigation/router.service';
import { isLight } from '../../store/format/colour';
import { ActionType } from '../../store/model/content.enums';
import { AppearanceInApp, QueryItem } from '../../store/model/query-item';
import { Card } from '../item/card';
import { injectTakeAlong } from '../item/take-along';

/** A piece of curated content: its words, its picture, its colour, and where it leads. */
@Directive({ host: { '[style]': 'colours()' } })
export abstract class QueryItemBase extends Card<QueryItem> {
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly routerService = inject(RouterService);
  private readonly links = inject(LinkService);
  private readonly takeAlong = injectTakeAlong();
  protected readonly picture = computed(() => this.item()?.images?.[0]);
  protected readonly look = computed((): AppearanceInApp => this.item()?.appearanceInApp ?? {});
  /** Named after the item, for stylesheets that dress one item only. */
  protected readonly colours = computed((): Record<string, string> => {
    // The names carry the id: for item 5 with a light background this sets --backgroundColor-5 and
    // --color-5, and the two --card variables point at them. If the background is not light,
    // --color-5 is left out here and the contrast colour serves as fallback.
    const id = this.item()?.id;
    const { backgroundColor } = this.look();
    if (!backgroundColor) return {};
    return {
      [`--backgroundColor-${id}`]: backgroundColor,
      ...(isLight(backgroundColor) && { [`--color-${id}`]: 'var(--ion-text-color)' }),
      '--card-background': `var(--backgroundColor-${id})`,
      '--card-color': `var(--color-${id}, var(--ion-color-primary-contrast))`,
    };
  });

  protected open(): void {
    const item = this.item();
    if (!item) return;
    const { id, actionType, appRoute } = item;
    if (actionType === ActionType.ExternalRoute) {
      void this.links.open(item.externalRoute);
    } else if (this.customRoute()) {
      this.nvClick.emit(item);
    } else if (appRoute) {
      const path = this.routerService.getPrefix() + appRoute;
      const relativeTo = this.route;
      // A route with a slash is taken as complete. Any other gets the id as its next segment,
      // together with the state from takeAlong.
      if (appRoute.includes('/')) void this.router.navigate([path], { relativeTo });
      else
        void this.router.navigate([path, id], {
          relativeTo,
          state: this.takeAlong(item, this.items()),
        });
    }
  }
}

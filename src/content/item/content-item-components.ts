/*
 * Turns the name in a card's configuration into the component class that draws it. findCard looks
 * the name up and calls the entry, which answers with a class or, as its type allows, with
 * undefined; ContentItemComponent then creates the class or leaves its place empty. Cards imported
 * at the top are ready at once, while the Hollin event card comes through a dynamic import.
 */
import { Type } from '@angular/core';
import { late } from '../../core/pages/late';
import { ContentItemComponentName } from '../../store/model/config';
import {
  CalendarListEventItemComponentType,
  EventItemComponentType,
  HostItemComponentType,
  InterstitialType,
} from '../../store/model/content.enums';
import { calendarListEventItemComponents } from '../cards/calendar-list-cards';
import { QueryItemArticleComponent } from '../cards/article/query-item-article.component';
import { EventItemFullSizeComponent } from '../cards/event-full-size/event-item-full-size.component';
import { EventItemTextInsideComponent } from '../cards/event-text-inside/event-item-text-inside.component';
import { EventItemTextOutsideComponent } from '../cards/event-text-outside/event-item-text-outside.component';
import { QueryItemFullComponent } from '../cards/full/query-item-full.component';
import { QueryItemHalfComponent } from '../cards/half/query-item-half.component';
import { QueryItemHostCardComponent } from '../cards/host-card/query-item-host-card.component';
import { HostItemTextInsideComponent } from '../cards/host-text-inside/host-item-text-inside.component';
import { HostItemTextOutsideComponent } from '../cards/host-text-outside/host-item-text-outside.component';
import { QueryItemSalutationComponent } from '../cards/salutation/query-item-salutation.component';
import { QueryItemStackedComponent } from '../cards/stacked/query-item-stacked.component';
import { QueryItemTextOutsideComponent } from '../cards/text-outside/query-item-text-outside.component';
import { QueryItemTextOverComponent } from '../cards/text-over/query-item-text-over.component';
import { QueryItemTextComponent } from '../cards/text/query-item-text.component';

/** What draws each card. Those of single editions load where one is shown. */
const cards: Record<ContentItemComponentName, (() => Type<unknown> | undefined) | undefined> = {
  // The entry is a function, so that findCard can call ready and late cards alike. The Record type
  // demands an entry for each possible name: a new name does not compile until it has a card here
  // or an explicit undefined.
  [EventItemComponentType.EventItemTextInside]: () => EventItemTextInsideComponent,
  [EventItemComponentType.EventItemTextOutside]: () => EventItemTextOutsideComponent,
  [EventItemComponentType.EventItemFullSize]: () => EventItemFullSizeComponent,
  // A venue does not choose by its own data: findCardConfig takes the one configuration that the
  // edition holds for the content type, and the name in it leads here unless overrideConfig names
  // another card.
  [HostItemComponentType.HostItemTextInside]: () => HostItemTextInsideComponent,
  [HostItemComponentType.HostItemTextOutside]: () => HostItemTextOutsideComponent,
  // A query item gets here in two steps. Its interstitialType picks a configuration in
  // findCardConfig, and the name in that configuration picks the entry. Without an
  // interstitialType, legacyQueryItemFallback takes its place.
  [InterstitialType.QueryItemTextOutside]: () => QueryItemTextOutsideComponent,
  [InterstitialType.QueryItemTextOver]: () => QueryItemTextOverComponent,
  [InterstitialType.QueryItemFull]: () => QueryItemFullComponent,
  [InterstitialType.QueryItemHalf]: () => QueryItemHalfComponent,
  [InterstitialType.QueryItemArticle]: () => QueryItemArticleComponent,
  [InterstitialType.QueryItemHostCard]: () => QueryItemHostCardComponent,
  [InterstitialType.QueryItemStacked]: () => QueryItemStackedComponent,
  [InterstitialType.QueryItemSalutation]: () => QueryItemSalutationComponent,
  [InterstitialType.QueryItemText]: () => QueryItemTextComponent,
  [EventItemComponentType.EventItemHollin]: late(() =>
    import('../cards/event-hollin/event-item-hollin.component').then(
      (file) => file.EventItemHollinComponent,
    ),
  ),
  [CalendarListEventItemComponentType.CalendarListEventItemHollin]:
    calendarListEventItemComponents['hollin'],
  [CalendarListEventItemComponentType.CalendarListEventItemTarsk]:
    calendarListEventItemComponents['tarsk'],
  [CalendarListEventItemComponentType.CalendarListEventItemFask]:
    calendarListEventItemComponents['fask'],
  // Its edition is still to come.
  [EventItemComponentType.EventItemTextOver]: undefined,
};

/** A name without a card draws nothing. */
export const findCard = (name: ContentItemComponentName): Type<unknown> | undefined =>
  cards[name]?.();

import { Directive, input, output } from '@angular/core';
import { DateTime } from 'luxon';
import { ContentItemConfig } from '../../store/model/config';
import { ContentEntry } from '../../store/model/content-entry';

/**
 * What every card takes from the place that shows it. A card sizes itself by the properties
 * `--width`, `--height` and `--ratio`; without an item it shows the shape of what is loading.
 */
@Directive()
export abstract class Card<Item extends ContentEntry> {
  readonly config = input<ContentItemConfig>();
  readonly item = input<Item>();
  /** The list that the item stands in. */
  readonly items = input<readonly ContentEntry[]>();
  /** Hands a tap to the place that shows the card, which opens something else. */
  readonly customRoute = input(false);
  /** For cards that count down to something. */
  readonly now = input<DateTime>();
  readonly nvClick = output<Item>();
}

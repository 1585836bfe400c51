/*
 * Picks a card for an item, creates it inside itself and sets the sizes that the card is laid out
 * by. The inputs flow through a chain of computed signals: the item is completed, place joins it
 * with its type and surroundings, config finds the settings, and from those come the card class
 * and the size. An effect turns the class into a live component. Without a configuration or a
 * matching card the element stays empty.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  inputBinding,
  output,
  outputBinding,
  viewChild,
} from '@angular/core';
import { DateTime } from 'luxon';
import { ContentItemConfig, SALESCHANNEL_CONFIG } from '../../store/model/config';
import { ContentEntry, isQueryItem } from '../../store/model/content-entry';
import { ActionType, ContentItemTypes } from '../../store/model/content.enums';
import { DynamicComponentDirective } from '../../ui/directives/dynamic-component.directive';
import { QueryItemProvider } from '../data/query-item.provider';
import { CardPlace, findCardConfig, sizeCard } from './card-config';
import { findCard } from './content-item-components';

/**
 * Actions that are not listed have no content type. Unless contentItemType or overrideConfig steps
 * in, a card is then found just for a query item, which is recognised by the item itself.
 */
export const actionTypeToContentItemType: Partial<Record<ActionType, ContentItemTypes>> = {
  [ActionType.HostAction]: ContentItemTypes.HostItem,
  [ActionType.EventAction]: ContentItemTypes.EventItem,
  [ActionType.CalendarListEventAction]: ContentItemTypes.CalendarListEventItem,
  [ActionType.QueryItemAction]: ContentItemTypes.QueryItem,
};

/** Draws an event, a venue or a query item with the card that the edition has chosen for it. */
@Component({
  selector: 'nv-content-item',
  template: `<ng-container nvDynamicComponent />`,
  styles: `
    :host {
      display: block;
    }
  `,
  host: {
    '[style.--width]': 'size().width',
    '[style.--height]': 'size().height',
    '[style.--ratio]': 'size().ratio',
  },
  imports: [DynamicComponentDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContentItemComponent {
  readonly actionType = input<ActionType>();
  /** Wins over the type that the action stands for. */
  readonly contentItemType = input<ContentItemTypes>();
  readonly item = input<ContentEntry>();
  readonly items = input<readonly ContentEntry[]>();
  readonly inSlider = input(false, { transform: booleanAttribute });
  readonly inList = input(false, { transform: booleanAttribute });
  readonly customRoute = input(false, { transform: booleanAttribute });
  readonly overrideConfig = input<ContentItemConfig>();
  readonly now = input<DateTime>();
  readonly nvClick = output<ContentEntry>();

  private readonly slot = viewChild.required(DynamicComponentDirective);
  private readonly queryItems = inject(QueryItemProvider);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  /** A record that came without its display data gets them here, or its card would change shape. */
  private readonly completed = computed(() => {
    const item = this.item();
    const isBare = isQueryItem(item) && !item.appearanceInApp && item.appearanceInAppJson;
    // Parsing gets a shallow copy, so fields set on it do not reach the object that was passed in.
    // Other items, and records without the JSON, go through as the same object.
    return isBare ? this.queryItems.parseAppearanceInAppJson({ ...item }) : item;
  });
  private readonly place = computed((): CardPlace => {
    const actionType = this.actionType();
    return {
      type: this.contentItemType() ?? (actionType && actionTypeToContentItemType[actionType]),
      item: this.completed(),
      inSlider: this.inSlider(),
      inList: this.inList(),
    };
  });
  private readonly config = computed(
    () =>
      this.overrideConfig() ??
      findCardConfig(this.saleschannelConfig().APP_CONFIG.pages.dynamicContentPage, this.place()),
  );
  /**
   * Yields the class and not the configuration, so a new configuration that leads to the same
   * class leaves the drawn card in place and reaches it through its binding.
   */
  private readonly card = computed(() => {
    const name = this.config()?.name;
    return name && findCard(name);
  });
  protected readonly size = computed(() => {
    const config = this.config();
    return config ? sizeCard(config, this.place()) : {};
  });

  constructor() {
    effect(() => {
      const { viewContainerRef } = this.slot();
      const card = this.card();
      // Comes before the check, so that an old card also disappears when the new state has none.
      viewContainerRef.clear();
      if (!card) return;
      // The signals themselves are bound, so a later change of item or items reaches the card
      // without building it again. The names are those that Card declares.
      viewContainerRef.createComponent<unknown>(card, {
        bindings: [
          inputBinding('config', this.config),
          inputBinding('item', this.completed),
          inputBinding('items', this.items),
          inputBinding('customRoute', this.customRoute),
          inputBinding('now', this.now),
          outputBinding<ContentEntry>('nvClick', (item) => this.nvClick.emit(item)),
        ],
      });
    });
  }
}

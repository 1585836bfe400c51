import { TabsButtonConfig } from '../../store/model/config';

export interface SuperTabsConfig {
  /** Pixels that a finger travels before it can drag. */
  dragThreshold?: number;
  /** Lets others hear a movement that drags the tabs. */
  allowElementScroll?: boolean;
  /** Degrees off the horizontal at which a movement is no drag any more. */
  maxDragAngle?: number;
  /** Pixels at an edge that belong to a side menu. */
  sideMenuThreshold?: number;
  sideMenu?: 'left' | 'right' | 'both';
  transitionDuration?: number;
  /** Milliseconds in which a drag always leads to the next tab; 0 for never. */
  shortSwipeDuration?: number;
  nativeSmoothScroll?: boolean;
  /** Leaves touches alone that begin in an element with a value for "avoid-super-tabs". */
  avoidElements?: boolean;
  debug?: boolean;
  tabsButtonConfig?: TabsButtonConfig | null;
}

const defaults: SuperTabsConfig = {
  dragThreshold: 20,
  allowElementScroll: false,
  maxDragAngle: 40,
  sideMenuThreshold: 50,
  transitionDuration: 150,
  shortSwipeDuration: 300,
  avoidElements: false,
  debug: false,
  tabsButtonConfig: { width: 'full', tabBarLocation: 'bottom', alwaysShowTabBar: true },
};

const isGiven = ([, value]: [string, unknown]) => value !== undefined;
const lay = <T extends object>(over: T, base: T): T => ({
  ...base,
  ...Object.fromEntries(Object.entries(over).filter(isGiven)),
});

/** What is left out, or has no value, is as usual. Null is a value. */
export const withDefaults = (config: SuperTabsConfig = {}): SuperTabsConfig => ({
  ...lay(config, defaults),
  tabsButtonConfig:
    config.tabsButtonConfig === null
      ? null
      : lay(config.tabsButtonConfig ?? {}, defaults.tabsButtonConfig!),
});

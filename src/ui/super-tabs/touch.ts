import { SuperTabsConfig } from './super-tabs.config';

export interface Point {
  x: number;
  y: number;
}

/** After this many pixels up or down the finger scrolls the page, whatever it does next. */
const VERTICAL_LIMIT = 100;

export function readTouchPoint(event: TouchEvent | MouseEvent): Point {
  if ('changedTouches' in event) {
    const [touch] = event.changedTouches;
    return touch ? { x: touch.clientX, y: touch.clientY } : { x: 0, y: 0 };
  }
  return { x: event.pageX, y: event.pageY };
}

/** Whether the finger has gone far enough, and sideways rather than up or down. */
export function isSwipeGesture(point: Point, start?: Point, config?: SuperTabsConfig): boolean {
  if (!start || !config) return false;
  const { maxDragAngle = 1, dragThreshold = 0 } = config;
  const [dx, dy] = [point.x - start.x, point.y - start.y];
  return (
    Math.hypot(dx, dy) >= dragThreshold &&
    Math.abs(Math.cos(Math.atan2(dy, dx))) > Math.cos((maxDragAngle * Math.PI) / 180)
  );
}

export const isScrollGesture = (point: Point, start: Point): boolean =>
  Math.abs(point.y - start.y) > VERTICAL_LIMIT;

/** Pixels at the two edges where a side menu is pulled out. */
export function edgeZones({ sideMenu, sideMenuThreshold = 0 }: SuperTabsConfig = {}) {
  const zone = (side: 'left' | 'right') =>
    sideMenu === side || sideMenu === 'both' ? sideMenuThreshold : 0;
  return { left: zone('left'), right: zone('right') };
}

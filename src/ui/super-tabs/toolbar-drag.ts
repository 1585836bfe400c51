/*
 * Turns touches on an element into sideways scrolling of a row of buttons. A touchstart outside
 * the edge zones notes where the finger began; the moves after it either pass the swipe test and
 * begin the drag, or give the touch up as vertical. The state holds until the next touchstart, and
 * `end` removes both listeners for good.
 */
import { SuperTabsConfig } from './super-tabs.config';
import { edgeZones, isScrollGesture, isSwipeGesture, Point, readTouchPoint } from './touch';

interface Toolbar {
  /** Undefined when all buttons fit. */
  row(): HTMLElement | undefined;
  config(): SuperTabsConfig;
  onStart(): void;
}

/** Scrolls a row of buttons that is wider than the screen with the finger. */
export class ToolbarDrag {
  private start?: Point;
  private lastX = 0;
  private isDragging = false;
  private readonly listeners = new AbortController();

  constructor(
    element: HTMLElement,
    private readonly toolbar: Toolbar,
  ) {
    const options = { passive: true, signal: this.listeners.signal };
    element.addEventListener('touchstart', (event) => this.onTouchStart(event), options);
    element.addEventListener('touchmove', (event) => this.onTouchMove(event), options);
  }

  end(): void {
    this.listeners.abort();
  }

  private onTouchStart(event: TouchEvent): void {
    const row = this.toolbar.row();
    const point = readTouchPoint(event);
    const { left, right } = edgeZones(this.toolbar.config());
    // With a row 400 pixels wide and zones of 50 at both edges, touches from 50 to 350 count.
    const isFree = row && point.x >= left && point.x <= row.clientWidth - right;
    this.isDragging = false;
    this.start = isFree ? point : undefined;
    this.lastX = point.x;
  }

  private onTouchMove(event: TouchEvent): void {
    const row = this.toolbar.row();
    if (!row || !this.start) return;
    const point = readTouchPoint(event);
    if (!this.isDragging) {
      if (!isSwipeGesture(point, this.start, this.toolbar.config())) {
        // Without a start the remaining moves are ignored until the next touchstart.
        if (isScrollGesture(point, this.start)) this.start = undefined;
        return;
      }
      this.isDragging = true;
      this.toolbar.onStart();
    }
    event.stopImmediatePropagation();
    // `lastX` still holds the touchstart here on the first step, so the distance up to the
    // threshold is made up: from 200 to 170 scrolls by 30.
    row.scrollLeft += this.lastX - point.x;
    this.lastX = point.x;
  }
}

/*
 * Turns touches on an element into a sideways scroll of it and reports the start, the position and
 * the final tab to its owner. A touchstart is recorded unless the config, an avoided element or an
 * edge zone rules it out. The moves then wait until the touch counts as a swipe, and from there on
 * pull the strip along. The end picks a tab but leaves the strip where the finger did: gliding to
 * the tab is up to the owner's onEnd.
 */
import { SuperTabsConfig } from './super-tabs.config';
import { edgeZones, isScrollGesture, isSwipeGesture, Point, readTouchPoint } from './touch';

interface Strip {
  /** Undefined while nobody may swipe. */
  config(): SuperTabsConfig | undefined;
  activeIndex(): number;
  onStart(): void;
  onMove(position: number): void;
  onEnd(index: number): void;
}

/**
 * An element inside an avoided one counts as well. The attribute with an empty value does not.
 */
const isAvoided = (target: EventTarget | null): boolean =>
  target instanceof Element && !!target.closest('[avoid-super-tabs]:not([avoid-super-tabs=""])');

/** Moves a strip of tabs with the finger. */
export class StripDrag {
  private start?: Point & { time: number };
  /**
   * Where the finger was when the strip last moved, not where it was last seen.
   */
  private lastX = 0;
  private isDragging = false;
  private position?: number;
  /**
   * One abort removes all five listeners.
   */
  private readonly listeners = new AbortController();

  constructor(
    private readonly element: HTMLElement,
    private readonly strip: Strip,
  ) {
    const options = { passive: true, signal: this.listeners.signal };
    element.addEventListener('touchstart', (event) => this.onTouchStart(event), options);
    element.addEventListener('touchmove', (event) => this.onTouchMove(event), options);
    element.addEventListener('touchend', (event) => this.onTouchEnd(event), options);
    // A call or another app takes the finger away: the strip must not stay between two tabs.
    element.addEventListener('touchcancel', (event) => this.onTouchEnd(event), options);
    // In the capture phase, so that a click can be stopped before it reaches what lies in the
    // tabs. Not passive, because onClick calls preventDefault.
    element.addEventListener('click', (event) => this.onClick(event), {
      capture: true,
      signal: this.listeners.signal,
    });
  }

  end(): void {
    this.listeners.abort();
  }

  private onTouchStart(event: TouchEvent): void {
    const config = this.strip.config();
    if (!config || (config.avoidElements && isAvoided(event.target))) return;
    const point = readTouchPoint(event);
    const { left, right } = edgeZones(config);
    if (point.x < left || point.x > this.element.clientWidth - right) return;
    this.start = { ...point, time: event.timeStamp };
    this.lastX = point.x;
  }

  private onTouchMove(event: TouchEvent): void {
    const config = this.strip.config();
    if (!config || !this.start) return;
    const point = readTouchPoint(event);
    if (!this.isDragging) {
      if (!isSwipeGesture(point, this.start, config)) {
        // A touch taken for a scroll loses its start, so the rest of it can't become a drag. One
        // that is neither yet waits for the next move.
        if (isScrollGesture(point, this.start)) this.start = undefined;
        return;
      }
      this.isDragging = true;
      this.strip.onStart();
    }
    if (!config.allowElementScroll) event.stopImmediatePropagation();
    const offset = this.clamp(this.element.scrollLeft + this.lastX - point.x);
    // Steps below a pixel add up.
    if (Math.floor(offset) === Math.floor(this.element.scrollLeft)) return;
    // Not reached while the strip is held at an end: a finger that goes from 200 to 260 on the
    // first tab leaves this at 200, and the strip follows again only once the finger is back past
    // 200.
    this.lastX = point.x;
    this.element.scrollLeft = offset;
    const position = Math.round((offset / this.element.clientWidth) * 100) / 100;
    if (position !== this.position) this.strip.onMove(position);
    this.position = position;
  }

  /** A quick drag leads to the next tab, a slow one to the nearest. */
  private onTouchEnd(event: TouchEvent): void {
    const { start } = this;
    this.start = undefined;
    if (!this.isDragging || !start) return;
    const { shortSwipeDuration = 0 } = this.strip.config() ?? {};
    const isShort = shortSwipeDuration > 0 && event.timeStamp - start.time <= shortSwipeDuration;
    // A strip without a width must not lead to a division by zero.
    const width = this.element.clientWidth || 1;
    let position = this.clamp(this.element.scrollLeft) / width;
    // Adds a step only if rounding would stay on the open tab. On tab 0, with tabs 300 pixels
    // wide, a flick of 25 pixels gives 0.08, becomes 1.08 and ends on 1. One of 180 gives 0.6,
    // which rounds to 1 already; another step would skip a tab.
    if (isShort && Math.round(position) === this.strip.activeIndex())
      position += readTouchPoint(event).x > start.x ? -1 : 1;
    // Clamped again for a flick beyond the ends: on the last of three tabs, 2 + 1 becomes 2.
    this.strip.onEnd(Math.round(this.clamp(position * width) / width));
    // The click that some browsers send after a drag still belongs to it.
    setTimeout(() => (this.isDragging = false));
  }

  private onClick(event: Event): void {
    if (!this.isDragging) return;
    event.stopImmediatePropagation();
    event.preventDefault();
  }

  private clamp(offset: number): number {
    const { scrollWidth, clientWidth } = this.element;
    return Math.max(0, Math.min(offset, scrollWidth - clientWidth));
  }
}

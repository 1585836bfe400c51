import { holdPage } from '../../core/pages/hold-page';

/** As far as a finger goes before it drags, and before a drag turns the page. */
const START = 5;
const TURN = 60;
const DURATION = 300;

interface Pages {
  isLocked(): boolean;
  /** Whether there is a page before (-1) or after (1) the one in view. */
  canTurn(direction: number): boolean;
  onTurned(direction: number): void;
}

/** Three pages side by side, the middle one in view. It follows the finger and then snaps. */
export class StripSwipe {
  private start?: { x: number; y: number };
  private isDragging = false;
  private lastTurn = Promise.resolve();
  private readonly listeners = new AbortController();

  constructor(
    private readonly strip: HTMLElement,
    private readonly pages: Pages,
  ) {
    const options = { passive: true, signal: this.listeners.signal };
    strip.addEventListener('touchstart', (event) => this.onStart(event), options);
    strip.addEventListener('touchmove', (event) => this.onMove(event), options);
    strip.addEventListener('touchend', (event) => this.onEnd(event), options);
    strip.addEventListener('touchcancel', () => this.snapBack(), options);
  }

  end(): void {
    this.listeners.abort();
  }

  /** Slides to the next page or the one before. Whoever is quicker ends the slide before it. */
  turn(direction: number): Promise<void> {
    this.settle();
    this.lastTurn = this.lastTurn.then(() => this.slideAway(direction));
    return this.lastTurn;
  }

  private async slideAway(direction: number): Promise<void> {
    if (!this.pages.canTurn(direction)) return;
    // A percentage is of the strip, which is three pages wide.
    await this.slide(`${(-100 / 3) * direction}%`);
    if (this.listeners.signal.aborted) return;
    this.pages.onTurned(direction);
    this.strip.style.translate = '';
  }

  /** Ends whatever still moves. */
  private settle(): void {
    this.strip.getAnimations?.().forEach((animation) => animation.finish());
  }

  private onStart(event: TouchEvent): void {
    const { touches } = event;
    // A second finger ends the drag of the first.
    if (this.start && this.isDragging) return this.snapBack();
    this.settle();
    const [touch] = touches;
    const isFree = touches.length === 1 && !this.pages.isLocked();
    this.start = isFree ? { x: touch.clientX, y: touch.clientY } : undefined;
    this.isDragging = false;
    if (isFree && this.pages.canTurn(-1)) holdPage(event);
  }

  private onMove({ touches: [touch] }: TouchEvent): void {
    if (!this.start) return;
    const [dx, dy] = [touch.clientX - this.start.x, touch.clientY - this.start.y];
    if (!this.isDragging) {
      // Whoever begins by scrolling the page goes on scrolling.
      if (Math.abs(dy) > Math.max(START, Math.abs(dx))) this.start = undefined;
      if (Math.abs(dx) <= START || !this.start) return;
      this.isDragging = true;
    }
    this.strip.style.translate = `${dx}px`;
  }

  private onEnd({ changedTouches: [touch] }: TouchEvent): void {
    if (!this.isDragging || !this.start) return;
    const dx = touch.clientX - this.start.x;
    this.start = undefined;
    const direction = dx > 0 ? -1 : 1;
    if (Math.abs(dx) > TURN && this.pages.canTurn(direction)) void this.turn(direction);
    else this.snapBack();
  }

  private snapBack(): void {
    this.start = undefined;
    void this.slide('0px');
  }

  private async slide(translate: string): Promise<void> {
    const { strip } = this;
    const from = getComputedStyle(strip).translate;
    strip.style.translate = translate;
    const isStill = window.matchMedia('(prefers-reduced-motion: reduce)').matches;
    // The test DOM has no animations.
    if (isStill || !strip.animate) return;
    const frames = [{ translate: from === 'none' ? '0px' : from }, { translate }];
    await strip
      .animate(frames, { duration: DURATION, easing: 'ease-out' })
      .finished.catch(() => undefined);
  }
}

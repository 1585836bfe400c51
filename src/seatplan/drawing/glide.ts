import { select } from 'd3-selection';
import { ZoomBehavior, zoomTransform } from 'd3-zoom';

const DURATION = 800;
/** Pixels a millisecond. A slower finger means to stop here. */
const LEAST_SPEED = 0.25;
/** Only the last moments before the finger leaves tell how fast it was. */
const MEMORY = 80;
/** Who taps within this time after a catch still means the catch. */
const CATCH = 300;

/** Lets a plan run on after a swipe, slower and slower, as everything else on a phone does. */
export class Glide {
  private path: { time: number; x: number; y: number }[] = [];
  private caughtAt = -Infinity;

  constructor(
    private readonly svg: SVGSVGElement,
    private readonly zoomRef: ZoomBehavior<SVGSVGElement, unknown>,
  ) {
    // A finger that stops the running plan doesn't choose the seat below it.
    const swallow = (event: Event) => {
      if (event.timeStamp - this.caughtAt < CATCH) event.stopImmediatePropagation();
    };
    svg.addEventListener('click', swallow, { capture: true });
  }

  /** Two fingers scale the plan; then it stays where they leave it. */
  follow(event?: TouchEvent | Event): void {
    if (!isTouch(event) || event.touches.length !== 1) return void (this.path = []);
    const [{ clientX: x, clientY: y }] = event.touches;
    this.path.push({ time: event.timeStamp, x, y });
  }

  release(event?: Event): void {
    const path = this.path.filter(({ time }) => (event?.timeStamp ?? 0) - time < MEMORY);
    this.path = [];
    if (event?.type !== 'touchend' || path.length < 2) return;
    const [first, last] = [path[0], path[path.length - 1]];
    const time = last.time - first.time;
    const speed = { x: (last.x - first.x) / time, y: (last.y - first.y) / time };
    if (Math.hypot(speed.x, speed.y) > LEAST_SPEED) this.run(speed);
  }

  private run(speed: { x: number; y: number }): void {
    // It starts at the finger's speed: easing out, a third of the way at full speed is the whole way.
    const scale = (this.svg.getScreenCTM()?.a ?? 1) * zoomTransform(this.svg).k;
    const distance = DURATION / 3 / scale;
    select(this.svg)
      .transition()
      .duration(DURATION)
      .ease((time) => 1 - (1 - time) ** 3)
      .on('interrupt.glide', () => (this.caughtAt = performance.now()))
      .call(this.zoomRef.translateBy, speed.x * distance, speed.y * distance);
  }
}

const isTouch = (event?: Event): event is TouchEvent => event?.type === 'touchmove';

import { select } from 'd3-selection';
import { ZoomBehavior, zoomTransform, ZoomTransform } from 'd3-zoom';
import { findZoomLayer } from './picture';

/** Pixels. A finger can't choose between things that are drawn smaller. */
const LEAST_SEAT = 24;
/** As wide as the seats are brought to: large enough to be hit, small enough to see their neighbours. */
const EASY_SEAT = 32;
/** A seat with its rim, in the plan's radius. */
const WIDTH = 2 * (1 / 1.5 + 1 / 4);
const DURATION = 300;
/** Who taps again before the seats have come to rest still means the first tap. */
const DOUBLE_TAP = 500;

export type Place = Pick<MouseEvent, 'clientX' | 'clientY'>;

/** Brings seats that are too small for a finger nearer. Only the next tap chooses one. */
export class Approach {
  private aim?: ZoomTransform;
  private startedAt = -Infinity;

  constructor(
    private readonly svg: SVGSVGElement,
    private readonly zoomRef: ZoomBehavior<SVGSVGElement, unknown>,
    private readonly viewOf: (place: Place, scale: number) => ZoomTransform,
  ) {
    svg.addEventListener('click', (event) => this.answer(event), { capture: true });
  }

  private answer(event: MouseEvent): void {
    // A closed sector opens, also beside the seats of another.
    if ((event.target as Element).matches('[data-type="category"]')) return;
    const isSameTap = event.timeStamp - this.startedAt < DOUBLE_TAP;
    const aim = isSameTap ? this.aim : this.findView(event);
    if (!aim) return;
    event.stopPropagation();
    if (!isSameTap) this.startedAt = event.timeStamp;
    this.aim = aim;
    select(this.svg).transition().duration(DURATION).call(this.zoomRef.transform, aim);
  }

  /** None where a tap chooses: the seats are large enough, or can't come any closer. */
  private findView(place: Place): ZoomTransform | undefined {
    const { k } = zoomTransform(this.svg);
    const radius = Number(findZoomLayer()?.style.getPropertyValue('--nv-seat-radius'));
    const width = WIDTH * radius * k * (this.svg.getScreenCTM()?.a ?? 0);
    if (!width || width >= LEAST_SEAT || !this.hasSeatsAt(place)) return undefined;
    const view = this.viewOf(place, (k * EASY_SEAT) / width);
    return view.k > k ? view : undefined;
  }

  /** Taken ones count, too: whoever taps between them looks for a free one. */
  private hasSeatsAt({ clientX, clientY }: Place): boolean {
    return [...this.svg.querySelectorAll('[id^="seat_"], [id^="occupied_seat_"]')].some((seat) => {
      const { x, y, width, height } = seat.getBoundingClientRect();
      return (
        width > 0 &&
        Math.hypot(x + width / 2 - clientX, y + height / 2 - clientY) < LEAST_SEAT / 2 + width / 2
      );
    });
  }
}

import { select } from 'd3-selection';
import { ZoomBehavior, zoomTransform } from 'd3-zoom';

const DURATION = 250;
/** Pixels between the list and a seat that comes out from below it. */
const GAP = 16;

type ZoomRef = ZoomBehavior<SVGSVGElement, unknown>;

/** Where the newest mark ends, if it stands on the screen and above or below the list. */
function findTapped(svg: SVGSVGElement, right: number): number {
  const mark = [...svg.querySelectorAll('[id^="miniticket_"]')].at(-1)?.getBoundingClientRect();
  const view = svg.parentElement?.getBoundingClientRect();
  if (!mark || !view) return 0;
  const isSeen = mark.top < view.bottom && mark.left < right && mark.right > view.left;
  return isSeen ? mark.bottom : 0;
}

/**
 * The list of chosen seats lies over the lower edge of the plan and grows with each of them. The plan can
 * be pulled out from below it, and the seat that was just tapped comes out by itself.
 */
export class Cover {
  /** How much of the picture lies below the list, in the picture's own units. */
  hidden = 0;
  private top = Infinity;
  private right = Infinity;
  private plan?: { svg: SVGSVGElement; zoomRef: ZoomRef; height: number };

  attach(svg: SVGSVGElement, zoomRef: ZoomRef, height: number): void {
    this.plan = { svg, zoomRef, height };
    this.measure();
  }

  moveTo(top: number, right: number): void {
    const before = this.hidden;
    this.top = top;
    this.right = right;
    this.measure();
    if (!this.plan?.svg.isConnected) return;
    const { svg, zoomRef } = this.plan;
    const overlap = Math.max(findTapped(svg, right) + GAP - top, 0);
    // Where less is hidden, the plan may lie too high now.
    if (!overlap && this.hidden >= before) return;
    const scale = (svg.getScreenCTM()?.d ?? 1) * zoomTransform(svg).k;
    select(svg)
      .transition()
      .duration(DURATION)
      .call(zoomRef.translateBy, 0, -overlap / scale);
  }

  private measure(): void {
    if (!this.plan) return;
    const { d, e, f } = this.plan.svg.getScreenCTM() ?? new DOMMatrix();
    const isBeside = this.right <= e;
    this.hidden = isBeside ? 0 : Math.max(this.plan.height + (f - this.top) / d, 0);
  }
}

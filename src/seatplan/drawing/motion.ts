import { zoomIdentity, ZoomTransform } from 'd3-zoom';
import { findZoomLayer } from './picture';

/** A picture that is shown so much larger than it was drawn looks poor. */
const MOST_STRETCH = 2;
/** The next gesture often follows at once, and should not wait for a drawing. */
const REST = 100;

/** The drawn picture on the screen: its corner in the element, and the element's size. */
interface Frame {
  matrix: DOMMatrix;
  left: number;
  top: number;
  width: number;
  height: number;
}

/**
 * Moves a plan without drawing it anew. Under the visitor's fingers the finished picture is only shifted
 * and stretched, which a slow phone does at full speed. Once it rests, or more of it is needed than was
 * drawn, it is drawn sharply.
 */
export class Motion {
  private drawn = zoomIdentity;
  private frame?: Frame;
  private timer?: ReturnType<typeof setTimeout>;

  constructor(private readonly svg: SVGSVGElement) {
    // The zoom library asks where a finger is on the picture, not on its stretched copy.
    svg.getScreenCTM = () => this.frame?.matrix ?? this.readMatrix();
  }

  move(transform: ZoomTransform): void {
    clearTimeout(this.timer);
    const frame = (this.frame ??= this.measure());
    const stretch = transform.k / this.drawn.k;
    const x = frame.matrix.a * (transform.x - stretch * this.drawn.x);
    const y = frame.matrix.d * (transform.y - stretch * this.drawn.y);
    if (
      stretch > MOST_STRETCH ||
      !fillsView(frame.left * (1 - stretch) + x, frame.width, stretch) ||
      !fillsView(frame.top * (1 - stretch) + y, frame.height, stretch)
    )
      this.draw(transform);
    else this.svg.style.transform = `translate(${x}px, ${y}px) scale(${stretch})`;
  }

  rest(transform: ZoomTransform): void {
    clearTimeout(this.timer);
    // A tap moves nothing.
    if (this.frame) this.timer = setTimeout(() => this.draw(transform), REST);
  }

  private draw(transform: ZoomTransform): void {
    this.drawn = transform;
    this.frame = undefined;
    this.svg.style.transform = '';
    findZoomLayer()?.setAttribute('transform', transform.toString());
  }

  private measure(): Frame {
    const matrix = this.readMatrix();
    const box = this.svg.getBoundingClientRect();
    const [left, top] = [matrix.e - box.left, matrix.f - box.top];
    this.svg.style.transformOrigin = `${left}px ${top}px`;
    return { matrix, left, top, width: box.width, height: box.height };
  }

  private readMatrix(): DOMMatrix {
    return SVGSVGElement.prototype.getScreenCTM.call(this.svg) ?? new DOMMatrix();
  }
}

/** The element is twice as large as the view in its middle, so that there is something to move in. */
const fillsView = (start: number, size: number, stretch: number): boolean =>
  start <= size / 4 && start + size * stretch >= (3 * size) / 4;

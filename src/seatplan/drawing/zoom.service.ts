import { inject, Injectable } from '@angular/core';
import { select } from 'd3-selection';
import 'd3-transition';
import {
  D3ZoomEvent,
  zoom,
  ZoomBehavior,
  zoomIdentity,
  zoomTransform,
  ZoomTransform,
} from 'd3-zoom';
import { SeatplanType } from '../../store/model/event.enums';
import { SeatplanLevel, SeatplanLevelOptions } from '../../store/model/seatplan';
import { Approach, Place } from './approach';
import { Cover } from './cover';
import { Glide } from './glide';
import { Motion } from './motion';
import { findSectorPaths, findSvg } from './picture';
import { PlanQuery, SectorService } from './sector.service';

interface Size {
  width: number;
  height: number;
}
type ZoomRef = ZoomBehavior<SVGSVGElement, unknown>;

/** What moves each picture that can be zoomed. */
const moving = new WeakMap<SVGSVGElement, { motion: Motion; glide?: Glide }>();

const STEP = 1.8;
const DURATION = 300;

/** Moves the plan under the visitor's fingers, and never out of their sight. */
@Injectable({ providedIn: 'root' })
export class ZoomService {
  private readonly sectorService = inject(SectorService);
  /** Where the buttons lead; quick presses add up while the plan is still on its way. */
  private aim?: number;
  private readonly cover = new Cover();

  enableZoom(
    svg: string,
    seatPlanType: SeatplanType | undefined,
    query: PlanQuery,
    level?: SeatplanLevel,
  ): SeatplanLevelOptions {
    const dimensions = getDimensions(level?.backgroundSVG ?? svg);
    const maxZoom = calculateMaxZoomLevel(dimensions);
    const onZoom = () => {
      if (seatPlanType === SeatplanType.COMPLEX) this.sectorService.dynamicLoad(query);
    };
    return {
      levelId: level?.id,
      zoomRef: createZoomRef(dimensions, maxZoom, this.cover, onZoom),
      maxZoom,
      dimensions,
    };
  }

  attachZoomRef(options: SeatplanLevelOptions): void {
    const { zoomRef, dimensions } = options;
    const svg = findSvg();
    if (!svg) return;
    const isCalm = matchMedia('(prefers-reduced-motion: reduce)').matches;
    moving.set(svg, {
      motion: new Motion(svg),
      glide: isCalm ? undefined : new Glide(svg, zoomRef as ZoomRef),
    });
    new Approach(svg, zoomRef as ZoomRef, (place, scale) =>
      this.viewOf(svg, place, scale, options),
    );
    select(svg).call(zoomRef as ZoomRef);
    this.cover.attach(svg, zoomRef as ZoomRef, dimensions.height);
  }

  /** The list of chosen seats lies to the left of there and below, in pixels of the screen. */
  coverFrom(top: number, right = Infinity): void {
    this.cover.moveTo(top, right);
  }

  detachZoomRef(): void {
    const svg = findSvg();
    if (svg) select(svg).on('.zoom', null);
  }

  zoomIn(options: SeatplanLevelOptions): void {
    this.scaleBy(STEP, options);
  }

  zoomOut(options: SeatplanLevelOptions): void {
    this.scaleBy(1 / STEP, options);
  }

  resetZoom({ zoomRef }: SeatplanLevelOptions): void {
    const svg = findSvg();
    if (svg) (zoomRef as ZoomRef).scaleTo(select(svg), 1);
  }

  /** Brings a sector close enough to pick a seat in it. A plan that is nearer already stays so. */
  zoomToSector(sectorId: string, tapped: Place, options: SeatplanLevelOptions): void {
    const [svg, [outline]] = [findSvg(), findSectorPaths(sectorId, 'sectorFull')];
    if (!svg || !outline) return;
    const { zoomRef, dimensions, maxZoom } = options;
    const { x, y, width, height } = outline.getBBox();
    const view = measureView(svg);
    const scale = Math.min(0.9 * Math.min(view.width / width, view.height / height), maxZoom);
    const { k } = zoomTransform(svg);
    const aim =
      k > scale
        ? this.viewOf(svg, tapped, k, options)
        : lookAt([x + width / 2, y + height / 2], scale, dimensions);
    select(svg)
      .transition()
      .duration(DURATION)
      .call((zoomRef as ZoomRef).transform, aim);
  }

  /** Shows a place of the screen in the middle, so many times as large as the whole plan. */
  private viewOf(
    svg: SVGSVGElement,
    { clientX, clientY }: Place,
    scale: number,
    { dimensions, maxZoom }: SeatplanLevelOptions,
  ): ZoomTransform {
    const toPicture = svg.getScreenCTM()?.inverse();
    const { x, y } = new DOMPoint(clientX, clientY).matrixTransform(toPicture);
    const place = zoomTransform(svg).invert([x, y]);
    return lookAt(place, Math.min(scale, maxZoom), dimensions, this.cover.hidden);
  }

  private scaleBy(factor: number, { zoomRef, dimensions, maxZoom }: SeatplanLevelOptions): void {
    const svg = findSvg();
    if (!svg) return;
    const aim = (this.aim ?? zoomTransform(svg).k) * factor;
    this.aim = Math.min(Math.max(aim, 1), maxZoom);
    const centre: [number, number] = [dimensions.width / 2, dimensions.height / 2];
    const forget = (reached: number) => () => {
      if (this.aim === reached) this.aim = undefined;
    };
    select(svg)
      .transition()
      .duration(DURATION)
      .on('end interrupt cancel', forget(this.aim))
      .call((zoomRef as ZoomRef).scaleTo, this.aim, centre);
  }
}

function createZoomRef(
  dimensions: Size,
  maxZoom: number,
  cover: Cover,
  onZoom: () => void,
): ZoomRef {
  const { width, height } = dimensions;
  const keep = (transform: ZoomTransform) => keepInside(transform, dimensions, cover.hidden);
  return zoom<SVGSVGElement, unknown>()
    .extent([
      [0, 0],
      [width, height],
    ])
    .scaleExtent([1, maxZoom])
    .constrain(keep)
    .interpolate(goStraight)
    .on('zoom', function ({ transform, sourceEvent }: Zoomed) {
      if (transform.k > 1) onZoom();
      const { motion, glide } = moving.get(this) ?? {};
      motion?.move(keep(transform));
      glide?.follow(sourceEvent);
    })
    .on('end', function ({ transform, sourceEvent }: Zoomed) {
      const { motion, glide } = moving.get(this) ?? {};
      motion?.rest(keep(transform));
      glide?.release(sourceEvent);
    });
}

type Zoomed = D3ZoomEvent<SVGSVGElement, unknown>;
type View = [x: number, y: number, width: number];

/** The library's own way from one view to the next leads over a smaller scale. */
const goStraight = (from: View, to: View) => (time: number) =>
  from.map((value, index) => value + (to[index] - value) * time) as View;

/** In the units of the picture. Its element is twice as large as the view. */
function measureView(svg: SVGSVGElement): Size {
  const scale = 2 * (svg.getScreenCTM()?.a ?? 1);
  return { width: svg.clientWidth / scale, height: svg.clientHeight / scale };
}

/** A place of the picture in the middle of the view, or as near to it as the picture's edges allow. */
function lookAt(
  [x, y]: [number, number],
  scale: number,
  dimensions: Size,
  covered = 0,
): ZoomTransform {
  const { width, height } = dimensions;
  const transform = zoomIdentity
    .translate(width / 2, (height - covered) / 2)
    .scale(scale)
    .translate(-x, -y);
  return keepInside(transform, dimensions, covered);
}

/** The picture's edges never come into the view, whatever pulls at it. A covered part is no view. */
export function keepInside(
  { k, x, y }: ZoomTransform,
  { width, height }: Size,
  covered = 0,
): ZoomTransform {
  const clamp = (value: number, least: number) => Math.max(Math.min(value, 0), least);
  return zoomIdentity
    .translate(clamp(x, (1 - k) * width), clamp(y, (1 - k) * height - covered))
    .scale(k);
}

/** In the units of the picture. */
export function getDimensions(svg: string): Size {
  const [minX = 0, minY = 0, width = 0, height = 0] =
    /viewBox="([\d. ]+)/.exec(svg)?.[1].split(' ').map(Number) ?? [];
  return { width: width + 2 * minX, height: height + 2 * minY };
}

/** Large halls have small seats, so these may grow further. */
export const calculateMaxZoomLevel = ({ width, height }: Size, minimum = 8): number =>
  Math.max(Math.round((width * height) / 100_000), minimum);

const SVG = 'http://www.w3.org/2000/svg';

/** The plan that the visitor sees. A page below it may still hold another one. */
export const findContainer = (): HTMLElement | undefined =>
  [...document.querySelectorAll<HTMLElement>('#seatplanSvgContainer')].at(-1);

export const findSvg = (): SVGSVGElement | null | undefined =>
  findContainer()?.querySelector<SVGSVGElement>('svg');

export const findFigure = (id: string): SVGGraphicsElement | null | undefined =>
  findContainer()?.querySelector<SVGGraphicsElement>(`#${CSS.escape(id)}`);

/** What moves when the visitor pans or zooms. Everything drawn lies in it. */
export const findZoomLayer = () => findFigure('zoomLayer');

export function createFigure<Tag extends keyof SVGElementTagNameMap>(
  tag: Tag,
  attributes: Record<string, string | number>,
): SVGElementTagNameMap[Tag] {
  const figure = document.createElementNS(SVG, tag);
  for (const name in attributes) figure.setAttribute(name, String(attributes[name]));
  return figure;
}

/** Paths that stand for a sector, whole or for one of its price categories. */
export const findSectorPaths = (sectorId?: string, type?: 'sectorFull' | 'category') => [
  ...(findContainer()?.querySelectorAll<SVGPathElement>(
    `g > path[data-sectionid${sectorId === undefined ? '' : `="${CSS.escape(sectorId)}"`}]` +
      (type ? `[data-type="${type}"]` : ''),
  ) ?? []),
];

import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { SeatplanActions } from '../../store/actions/seatplan.actions';
import { Id } from '../../store/model/key';
import { SectorQuery, SeatplanProvider } from '../data/seatplan.provider';
import { createFigure, findContainer, findFigure, findSectorPaths, findZoomLayer } from './picture';

export type PlanQuery = Omit<SectorQuery, 'sectorId'>;

/** The sectors of a hall that is too large to be drawn at once. */
@Injectable({ providedIn: 'root' })
export class SectorService {
  private readonly store = inject(Store);
  private readonly seatplanProvider = inject(SeatplanProvider);

  /** Once its seats are shown, a sector takes no more taps: they are meant for the seats. */
  addSectorClickListener(onClick: (sectorId: string, event: MouseEvent) => void): void {
    for (const path of findSectorPaths())
      path.addEventListener('click', (event) => {
        const sectorId = path.dataset['sectionid']!;
        if (!this.seatplanProvider.getSector(sectorId)?.visible) onClick(sectorId, event);
      });
  }

  /** Loads the sectors that fill the view. One that failed waits for a tap, or it would fail on. */
  dynamicLoad(query: PlanQuery): void {
    const view = findContainer()?.getBoundingClientRect();
    if (!view) return;
    const sectors = this.seatplanProvider.getSectors();
    for (const path of findSectorPaths(undefined, 'sectorFull')) {
      const sectorId = path.dataset['sectionid']!;
      const sector = sectors.get(sectorId);
      const isOpen = !sector || (sector.loaded && !sector.visible);
      if (isOpen && fillsView(path.getBoundingClientRect(), view))
        this.loadSector({ ...query, sectorId: Number(sectorId) });
    }
  }

  /** Shows the seats of a sector, also when they must be fetched first. */
  loadSector(query: SectorQuery): void {
    const sector = this.seatplanProvider.getSector(query.sectorId);
    if (sector?.loaded) {
      if (!sector.visible) this.store.dispatch(SeatplanActions.showSector(query));
    } else if (!sector?.fetching) {
      this.addLoadingIndicator(query.sectorId);
      void this.seatplanProvider.loadSector(query);
    }
  }

  showSeats(sectorId: Id): void {
    this.setVisible(sectorId, true);
  }

  hideSeats(sectorId: Id): void {
    this.setVisible(sectorId, false);
  }

  addLoadingIndicator(sectorId: Id): void {
    const [outline] = findSectorPaths(String(sectorId), 'sectorFull');
    if (!outline) return;
    const box = outline.getBBox();
    const size = Math.min(box.width, box.height) / 3;
    const picture = createFigure('image', {
      id: `loading_${sectorId}`,
      href: 'assets/images/seatplan/loading.svg',
      x: box.x + box.width / 2 - size / 2,
      y: box.y + box.height / 2 - size / 2,
      width: size,
      height: size,
    });
    findZoomLayer()?.append(picture);
  }

  removeLoadingIndicator(sectorId: Id): void {
    findFigure(`loading_${sectorId}`)?.remove();
  }

  /** The coloured areas stand for the seats while these are hidden. */
  private setVisible(sectorId: Id, isVisible: boolean): void {
    for (const area of findSectorPaths(String(sectorId), 'category'))
      area.style.display = isVisible ? 'none' : '';
    const seats = findFigure(`seatGroup${sectorId}`);
    if (seats) seats.style.display = isVisible ? 'initial' : 'none';
  }
}

type Box = Pick<DOMRect, 'top' | 'left' | 'bottom' | 'right'>;

/**
 * Whether a sector is what the visitor looks at: it lies inside the view and covers most of its
 * height or width, or it reaches beyond two opposite edges. One that only peeks in doesn't count.
 */
export function fillsView(sector: Box, view: Box): boolean {
  const [height, width] = [view.bottom - view.top, view.right - view.left];
  const top = sector.top - view.top;
  const bottom = view.bottom - sector.bottom;
  const left = sector.left - view.left;
  const right = view.right - sector.right;
  const isInsideVertically = top >= 0 && bottom >= 0;
  const isInsideHorizontally = left >= 0 && right >= 0;
  const overflowsVertically = top < 0 && bottom < 0;
  const overflowsHorizontally = left < 0 && right < 0;
  if (isInsideVertically && isInsideHorizontally)
    return (
      (top < 0.2 * height && bottom < 0.2 * height) || (left < 0.2 * width && right < 0.2 * width)
    );
  return (
    (overflowsVertically && (overflowsHorizontally || isInsideHorizontally)) ||
    (overflowsHorizontally && isInsideVertically)
  );
}

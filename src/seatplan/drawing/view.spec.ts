/*
 * Checks the arithmetic behind the view of a plan: its size and largest zoom, how far it can be
 * pulled, and when a sector counts as filling the view. Plain numbers and d3 transforms go in, so
 * no DOM is set up.
 */
import { zoomIdentity } from 'd3-zoom';
import { fillsView } from './sector.service';
import { calculateMaxZoomLevel, getDimensions, keepInside } from './zoom.service';

// 1600 by 1200 is 1,920,000, which divided by 100,000 rounds to 19. 800 by 600 would give 5, so
// the minimum of 8 holds. An origin of 10 20 is added twice: 1000 + 20 and 500 + 40.
it.each([
  ['0 0 800 600', { width: 800, height: 600 }, 8],
  ['0 0 1600 1200', { width: 1600, height: 1200 }, 19],
  ['10 20 1000 500', { width: 1020, height: 540 }, 8],
])('a plan of %s may grow %j to %i times', (viewBox, dimensions, zoom) => {
  expect(getDimensions(`<svg a="1" viewBox="${viewBox}">`)).toEqual(dimensions);
  expect(calculateMaxZoomLevel(dimensions)).toBe(zoom);
});

// At scale 2 the left edge may lie between (1 - 2) * 1600 = -1600 and 0, the top between -1200 and
// 0.
it.each([
  [100, 50, 0, 0],
  [-500, -300, -500, -300],
  [-9000, -9000, -1600, -1200],
])('a plan pulled to %i, %i stays at %i, %i', (x, y, left, top) => {
  const pulled = zoomIdentity.translate(x, y).scale(2);
  const kept = keepInside(pulled, { width: 1600, height: 1200 });
  expect([kept.x, kept.y, kept.k]).toEqual([left, top, 2]);
});

// At scale 1 an uncovered plan can't move at all; 300 covered units lower the limit to 0 - 300.
it('a plan can be pulled out from below what covers it', () => {
  const pulled = zoomIdentity.translate(0, -9000);
  expect(keepInside(pulled, { width: 1600, height: 1200 }, 300).y).toBe(-300);
});

it.each([
  // From the top, left, bottom and right edge of the view, in its percents.
  ['covers most of the height', [15, 40, 85, 60], true],
  ['covers most of the width', [40, 15, 60, 85], true],
  ['lies at the top', [0, 40, 70, 60], false],
  ['lies in the middle', [25, 40, 75, 60], false],
  ['is larger than the view', [-5, -5, 105, 105], true],
  ['is wider than the view', [40, -5, 60, 105], true],
  ['is higher than the view', [-5, 40, 105, 60], true],
  ['peeks in from the top', [-50, 20, 90, 80], false],
])('a sector that %s: %j', (_, [top, left, bottom, right], isLoaded) => {
  // The view is 100 by 100, so percents equal units. Its top of 200 exposes a calculation that
  // forgets the offset.
  const view = { top: 200, left: 0, bottom: 300, right: 100 };
  const sector = { top: 200 + top, left, bottom: 200 + bottom, right };
  expect(fillsView(sector, view)).toBe(isLoaded);
});

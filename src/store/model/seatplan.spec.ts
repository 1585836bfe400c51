/*
 * Runs preprocessSeatplanSvg on small pictures and compares the whole result.
 */
import { preprocessSeatplanSvg } from './seatplan';

// The second row has a > inside quotes, which must not end the opening tag.
it.each([
  ['<svg viewBox="0 0 9 9"><g/></svg>', '<svg viewBox="0 0 9 9"><g id="zoomLayer"><g/></g></svg>'],
  ['<svg a="x > y"><g/></svg>', '<svg a="x > y"><g id="zoomLayer"><g/></g></svg>'],
  ['<svg a="1"><g id="zoomLayer"/></svg>', '<svg a="1"><g id="zoomLayer"/></svg>'],
  ['<path fill="#c8c8c8"/>', '<path fill="#e0e0e0"/>'],
  [undefined, ''],
])('prepares the plan %s', (svg, prepared) => {
  expect(preprocessSeatplanSvg(svg)).toBe(prepared);
});

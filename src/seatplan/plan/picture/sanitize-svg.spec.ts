/*
 * Runs a table of markup through the sanitizer, each case wrapped in an svg element, and compares
 * what is left inside.
 */
import { sanitizeSvg } from './sanitize-svg';

it.each([
  [
    'the shapes of a choice',
    '<switch><foreignObject><p>Hi</p></foreignObject><g><path/></g></switch>',
    '<switch><g><path></path></g></switch>',
  ],
  [
    'the shapes of a link, not where it leads',
    '<a href="https://elsewhere.test" xlink:href="#x" fill="red"><path/></a>',
    '<a fill="red"><path></path></a>',
  ],
  [
    'nothing that runs or loads',
    '<g onclick="run()" style="fill:url(//elsewhere.test)"><image href="javascript:run()"/></g><script>run()</script>',
    '<g><image></image></g>',
  ],
])('keeps %s', (_, content, kept) => {
  // The result is serialized anew, so `<path/>` comes back with a closing tag. Without an svg the
  // value is undefined and the comparison fails.
  expect(sanitizeSvg(`<svg>${content}</svg>`)?.innerHTML).toBe(kept);
});

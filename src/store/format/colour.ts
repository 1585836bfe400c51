import { memoizeByJson } from '../selectors/memoize-by-json';

/** Red, green and blue of any CSS colour, from 0 to 255. What cannot be read is black. */
function toChannels(colour: string): number[] {
  const canvas = document.createElement('canvas').getContext('2d');
  if (!canvas) return [0, 0, 0];
  canvas.fillStyle = colour;
  // Read back it is "#rrggbb", or "rgba(r, g, b, a)" when something shines through.
  const text = String(canvas.fillStyle);
  return text.startsWith('#')
    ? [1, 3, 5].map((at) => parseInt(text.slice(at, at + 2), 16))
    : (text.match(/[\d.]+/g) ?? []).map(Number);
}

/** Whether dark words stand well on it, by the brightness that an eye sees. */
export const isLight = memoizeByJson((colour: string): boolean => {
  const [red = 0, green = 0, blue = 0] = toChannels(colour);
  return (299 * red + 587 * green + 114 * blue) / 1000 >= 128;
});

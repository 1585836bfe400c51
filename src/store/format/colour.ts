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

/** As an eye sees it, from 0 to 255. */
const brightnessOf = memoizeByJson((colour: string): number => {
  const [red = 0, green = 0, blue = 0] = toChannels(colour);
  return (299 * red + 587 * green + 114 * blue) / 1000;
});

/** Whether dark words stand well on it. */
export const isLight = (colour: string): boolean => brightnessOf(colour) >= 128;

/** Whether it is lost on a white page. */
export const isFaint = (colour: string): boolean => brightnessOf(colour) > 235;

/** The same colour, lighter by so many percentage points. */
export const lighten = memoizeByJson((colour: string, points: number): string => {
  const [red = 0, green = 0, blue = 0] = toChannels(colour).map((channel) => channel / 255);
  const [most, least] = [Math.max(red, green, blue), Math.min(red, green, blue)];
  const lightness = (most + least) / 2;
  const wanted = Math.min(1, lightness + points / 100);
  // Saturation stays, so each channel keeps its part of the distance that this lightness allows.
  const room = (value: number) => 1 - Math.abs(2 * value - 1);
  const factor = room(lightness) ? room(wanted) / room(lightness) : 0;
  const toHex = (channel: number) =>
    Math.round((wanted + (channel - lightness) * factor) * 255)
      .toString(16)
      .padStart(2, '0');
  return `#${[red, green, blue].map(toHex).join('')}`;
});

import { isLight } from './colour';

it.each([
  ['#808080', true],
  ['#7f7f7f', false],
  // Channels weigh as much as an eye gives them.
  ['#00ff00', true],
  ['#ff00ff', false],
  ['rgba(255, 255, 255, 0.5)', true],
])('%s carries dark words: %s', (colour, expected) => {
  // The test DOM cannot draw; a browser reads every notation back as one of these two.
  const canvas = { fillStyle: '#000000' } as CanvasRenderingContext2D;
  vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue(canvas as never);
  expect(isLight(colour)).toBe(expected);
  vi.restoreAllMocks();
});

import { isSoon, OrderItem } from './order';

afterEach(() => vi.useRealTimers());

it.each([
  ['14:59', false],
  ['15:00', true],
  ['19:10', true],
  ['19:59', true],
  ['20:00', false],
])('at %s the visitor of 19:30 is on the way: %s', (time, isOnTheWay) => {
  vi.useFakeTimers({ now: new Date(`2030-05-14T${time}:00+02:00`) });
  const selectedPerformance = { id: '7', date: '2030-05-14T19:30:00+02:00' };
  expect(isSoon({ eventItem: { selectedPerformance } } as OrderItem)).toBe(isOnTheWay);
});

import { delay, of } from 'rxjs';
import { runThenPass, snapshotOf } from './stream';

it('reads what a stream holds now', () => {
  expect(snapshotOf(of(1, 2))).toBe(1);
  expect(snapshotOf(of(1).pipe(delay(1)))).toBeUndefined();
});

it('passes values on in their order, each when its work is done', async () => {
  const seen: string[] = [];
  const work = async (time: number) => {
    await new Promise((resolve) => setTimeout(resolve, time));
    seen.push(`done ${time}`);
  };
  await of(5, 1)
    .pipe(runThenPass(work))
    .forEach((time) => seen.push(`passed ${time}`));
  expect(seen).toEqual(['done 5', 'passed 5', 'done 1', 'passed 1']);
});

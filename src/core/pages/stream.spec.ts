import { of } from 'rxjs';
import { runThenPass } from './stream';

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

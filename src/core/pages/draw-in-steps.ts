import { effect, inject, PendingTasks, Signal, signal } from '@angular/core';
import { FirstRest } from './first-rest';
import { pause } from './pause';

/**
 * How much of a list is drawn. It grows one by one, so that no touch is in vain, until the screen is
 * full. What is out of sight has time until the first screen rests.
 */
export function drawInSteps(
  length: () => number,
  isFull: (drawn: number) => boolean,
  atOnce = 0,
): Signal<number> {
  const firstRest = inject(FirstRest);
  const tasks = inject(PendingTasks);
  const count = signal(atOnce);
  effect((onCleanup) => {
    const drawn = count();
    if (drawn >= length()) return;
    let isLeft = false;
    onCleanup(() => (isLeft = true));
    const drawNext = () => isLeft || count.set(drawn + 1);
    void tasks.run(async () => {
      await pause();
      // To measure later on would lay out each time what nobody sees yet.
      if (!firstRest.hasCome() && isFull(drawn)) void firstRest.comes.then(drawNext);
      else drawNext();
    });
  });
  return count.asReadonly();
}

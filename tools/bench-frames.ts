import { CDPSession, Page } from '@playwright/test';
import { setTimeout as sleep } from 'node:timers/promises';

type Noting = Window & typeof globalThis & { frameTimes?: number[] };

/** Milliseconds from one frame to the next while the visitor does something. */
export async function timeFrames(page: Page, gesture: () => Promise<unknown>): Promise<number> {
  await page.evaluate(() => {
    const frames: number[] = ((window as Noting).frameTimes = []);
    requestAnimationFrame(function note(time) {
      if ((window as Noting).frameTimes !== frames) return;
      frames.push(time);
      requestAnimationFrame(note);
    });
  });
  await gesture();
  const frames = await page.evaluate(() => {
    const { frameTimes = [] } = window as Noting;
    delete (window as Noting).frameTimes;
    return frameTimes;
  });
  return (frames.at(-1)! - frames[0]) / (frames.length - 1);
}

/** A finger that goes around in a circle for two seconds. It sets out sideways. */
export async function drag(devtools: CDPSession, middle: { x: number; y: number }): Promise<void> {
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', angle: number) =>
    devtools.send('Input.dispatchTouchEvent', {
      type,
      touchPoints:
        type === 'touchEnd'
          ? []
          : [{ x: middle.x + 100 * Math.sin(angle), y: middle.y + 100 * Math.cos(angle) }],
    });
  const start = performance.now();
  await touch('touchStart', 0);
  for (let time = 0; time < 2000; time = performance.now() - start) {
    void touch('touchMove', time / 250);
    await sleep(8);
  }
  await touch('touchEnd', 0);
}

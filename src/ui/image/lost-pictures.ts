import { NEXT_TRY } from '../../core/server/next-try';

/** What is not there by then is left alone until it is shown again, or the network is back. */
const PATIENCE = 60_000;
/** Since when each picture has been without which file. */
const lost = new WeakMap<HTMLImageElement, { src: string; since: number }>();

const askAgain = (picture: HTMLImageElement, src: string) => {
  if (picture.isConnected && picture.src === src) picture.src = src;
};

const watch = (event: 'load' | 'error', react: (picture: HTMLImageElement) => void) =>
  document.addEventListener(
    event,
    ({ target }) => {
      if (target instanceof HTMLImageElement) react(target);
    },
    { capture: true },
  );

/** A browser never asks again for a picture that the network has lost. */
watch('error', (picture) => {
  const { src } = picture;
  const before = lost.get(picture);
  const loss = before?.src === src ? before : { src, since: Date.now() };
  lost.set(picture, loss);
  const age = Date.now() - loss.since;
  if (age >= PATIENCE) return;
  // Each pause is about twice as long as the one before.
  setTimeout(() => {
    // Meanwhile it may be there, or asked for by the network's return.
    if (lost.get(picture) === loss) askAgain(picture, src);
  }, NEXT_TRY + age);
});
watch('load', (picture) => lost.delete(picture));
addEventListener('online', () => {
  for (const picture of document.querySelectorAll('img'))
    if (lost.delete(picture)) askAgain(picture, picture.src);
});

import { askForFile, askUntilThere, NEXT_TRY } from './next-try';

/** So often a part may be lost although there is a server to load it from. */
const TRIES = 5;
/** What is missing for good must not load a page again and again that nobody touches. */
const UNTOUCHED = 10_000;

const pause = (time: number) => new Promise((resolve) => setTimeout(resolve, time));

/** In the words of each browser. Whatever else a part fails with is a fault of its own. */
const isLost = (error: unknown): error is TypeError =>
  error instanceof TypeError &&
  /dynamically imported module|^Importing a module script failed/.test(error.message);

/**
 * A part of the app that loads later. Whoever waits for it waits longer when the network is gone, and
 * hears of nothing else. The build lets each `import()` pass through here: tools/group.js
 */
export async function loadPart<Part>(load: () => Promise<Part>): Promise<Part> {
  for (let tries = 1; ; tries++) {
    try {
      return await load();
    } catch (error) {
      // Some browsers never ask twice for the same file.
      if (!isLost(error) || tries === TRIES || !(await isServed(error))) throw error;
      if (tries > 1) await pause(NEXT_TRY);
    }
  }
}

/** Waits for the server. It no longer knows a file when another release has taken its place. */
async function isServed({ message }: TypeError): Promise<boolean> {
  // Safari doesn't name the file.
  const [file] = /https?:\S+/.exec(message) ?? [document.baseURI];
  const options = { method: 'HEAD', cache: 'no-store' } as const;
  return (await askUntilThere(() => askForFile(file, options))).ok;
}

/** What is lost for good comes with a new page. It costs what was typed or chosen, but nothing unread. */
export async function openAnew(error: unknown, url: string): Promise<void> {
  if (!isLost(error)) return;
  await pause(navigator.userActivation?.hasBeenActive ? 0 : UNTOUCHED);
  // By now the router has taken back the address that led nowhere.
  const { href } = location;
  const messages = [...document.querySelectorAll('ion-alert')];
  await Promise.all(messages.map((message) => message.onDidDismiss()));
  // Whoever has gone elsewhere meanwhile stays there.
  if (location.href === href) location.assign(url);
}

/** Grows with each tap, and when a frame takes over: that of a wallet keeps its taps to itself. */
let taps = 0;
addEventListener('click', () => taps++, { capture: true });
addEventListener('blur', () => taps++);

/** Tells whether the visitor still waits for what they have tapped. Who has tapped on may be paying. */
export function watchTaps(): () => boolean {
  const tap = taps;
  return () => taps === tap;
}

/** For whoever opens a sheet. One that opens by itself would load the page for ever. */
export function orOpenAnew<Sheet>(loading: Promise<Sheet>): Promise<Sheet> {
  const isTapped = navigator.userActivation?.isActive;
  const isAwaited = watchTaps();
  const { href } = location;
  return loading.catch((error: unknown) => {
    if (isTapped && isAwaited() && location.href === href) void openAnew(error, href);
    throw error;
  });
}

Object.assign(globalThis, { loadPart });

import { askUntilThere } from '../server/next-try';

/** In the words of each browser. */
export const isLost = (error: unknown): error is TypeError =>
  error instanceof TypeError && /\bmodule\b/.test(error.message);

/**
 * A file of the app that could not be loaded is asked for once more, where there is a server to load
 * it from. Some browsers never ask twice: there only the whole page brings it, which costs what was
 * typed or chosen.
 */
export async function bringLost(
  error: unknown,
  url: string,
  isAwaited: () => boolean,
  askAgain: () => Promise<unknown>,
  isPatient = false,
): Promise<void> {
  if (!isLost(error)) return;
  const reach = () => fetch(url, { cache: 'no-store' });
  const isServed = await (isPatient ? askUntilThere(reach) : reach()).then(
    ({ ok }) => ok,
    () => false,
  );
  if (!isServed || !isAwaited()) return;
  await askAgain().catch((reason: unknown) => {
    if (isLost(reason) && isAwaited()) location.assign(url);
  });
}

/** Safari doesn't name the file, but asks for it again at the next tap. Lost then, too, it is gone. */
let isSecondTap = false;

/** For whoever opens a sheet: its file is there for the next tap. */
export async function orBringLost<Sheet>(loading: Promise<Sheet>): Promise<Sheet> {
  try {
    const sheet = await loading;
    isSecondTap = false;
    return sheet;
  } catch (error) {
    const { href } = location;
    const askAgain = async () => {
      const [file] = /https?:\S+/.exec(String(error)) ?? [];
      if (file) return import(file);
      if (isSecondTap) throw error;
      isSecondTap = true;
    };
    // Only after a tap: one that opens by itself and is lost for good would load the page for ever.
    if (navigator.userActivation?.isActive)
      void bringLost(error, href, () => location.href === href, askAgain);
    throw error;
  }
}

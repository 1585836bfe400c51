/** Where a sheet was lost whose file has no name. */
let lostAt = '';

/** In the words of each browser. */
const isLost = (error: unknown): error is TypeError =>
  error instanceof TypeError && /\bmodule\b/.test(error.message);

/**
 * A file of the app that could not be loaded is asked for once more, as soon as there is a server to
 * load it from. Some browsers never ask twice: there only the whole page brings it, which costs what
 * was typed or chosen.
 */
export async function bringLost(
  error: unknown,
  url: string,
  whereabouts: () => string,
  askAgain: () => Promise<unknown>,
): Promise<void> {
  if (!isLost(error)) return;
  const from = whereabouts();
  const isServed = await fetch(url, { cache: 'no-store' }).then(
    ({ ok }) => ok,
    () => false,
  );
  // Whoever has gone elsewhere meanwhile stays there.
  if (!isServed || whereabouts() !== from) return;
  await askAgain().catch((reason: unknown) => {
    if (isLost(reason) && whereabouts() === from) location.assign(url);
  });
}

/** For whoever opens a sheet: its file is there for the next tap. */
export function passOnLost(error: unknown): never {
  const { href } = location;
  const askAgain = async () => {
    const [file] = /https?:\S+/.exec(String(error)) ?? [];
    if (file) return import(file);
    // Safari doesn't name it, but asks for it again at the next tap. Lost then, too, it is gone.
    if (lostAt === href) throw error;
    lostAt = href;
  };
  // Only after a tap: one that opens by itself and is lost for good would load the page for ever.
  if (navigator.userActivation?.isActive)
    void bringLost(error, href, () => location.href, askAgain);
  throw error;
}

import { askForFile, askUntilThere } from '../../core/server/next-try';
import { platformName } from '../../device/plugins/runtime';
import { EditionConfig, Environment, SalesChannelConfig } from '../../store/model/config';
import { overlay } from '../../store/model/overlay';

/** The edition that is there in full. All others say only what differs from it. */
export const FIRST_EDITION = 'lmapp';

const ask = (file: string) =>
  askForFile(`assets/config/config.${file}.json`, { cache: 'no-cache' });

/** What the network or the server has lost is asked for again: without it the page stays empty. */
async function load(file: string): Promise<unknown> {
  const { ok, status, text } = await askUntilThere(() => ask(file));
  if (!ok) throw new Error(`config.${file}.json: ${status}`);
  return JSON.parse(text);
}

/**
 * Not every edition has them. Some servers answer with the app's own page then, and an iPhone, which
 * has the files on board, not at all.
 */
async function loadTestChanges(edition: string): Promise<unknown> {
  const answer =
    platformName() === 'ios'
      ? await ask(`${edition}-test`).catch(() => undefined)
      : await askUntilThere(() => ask(`${edition}-test`));
  return answer?.ok && !answer.text.startsWith('<') ? JSON.parse(answer.text) : {};
}

/** The build and its edition in one record. A test build replaces what differs there. */
export async function loadConfig(environment: Environment): Promise<SalesChannelConfig> {
  const key = environment.SALESCHANNEL;
  const [first, ...changes] = await Promise.all([
    load(FIRST_EDITION),
    ...(key === FIRST_EDITION ? [] : [load(key)]),
    ...(environment.ENV === 'test' ? [loadTestChanges(key)] : []),
  ]);
  return {
    ...changes.reduce<EditionConfig>(overlay, first as EditionConfig),
    ...environment,
    simulator: environment.SIMULATOR === 'true',
  };
}

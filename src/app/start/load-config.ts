import { askUntilThere } from '../../core/server/next-try';
import { EditionConfig, Environment, SalesChannelConfig } from '../../store/model/config';
import { overlay } from '../../store/model/overlay';

/** The edition that is there in full. All others say only what differs from it. */
export const FIRST_EDITION = 'lmapp';

/** What the network or the server has lost is asked for again: without it the page stays empty. */
async function load(file: string): Promise<unknown> {
  const url = `assets/config/config.${file}.json`;
  const { ok, status, text } = await askUntilThere(async () => {
    const response = await fetch(url, { cache: 'no-cache' });
    if (response.status >= 500) throw new Error(`${url}: ${response.status}`);
    return { ok: response.ok, status: response.status, text: await response.text() };
  });
  if (!ok) throw new Error(`config.${file}.json: ${status}`);
  return JSON.parse(text);
}

/** The build and its edition in one record. A test build replaces what differs there. */
export async function loadConfig(environment: Environment): Promise<SalesChannelConfig> {
  const key = environment.SALESCHANNEL;
  const files = [
    FIRST_EDITION,
    ...(key === FIRST_EDITION ? [] : [key]),
    ...(environment.ENV === 'test' ? [`${key}-test`] : []),
  ];
  const [first, ...changes] = await Promise.all(files.map(load));
  return {
    ...changes.reduce<EditionConfig>(overlay, first as EditionConfig),
    ...environment,
    simulator: environment.SIMULATOR === 'true',
  };
}

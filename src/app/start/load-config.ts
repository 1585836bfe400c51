import { EditionConfig, Environment, SalesChannelConfig } from '../../store/model/config';
import { overlay } from '../../store/model/overlay';

/** The edition that is there in full. All others say only what differs from it. */
export const FIRST_EDITION = 'lmapp';

const NEXT_TRY = 2000;

/** A request that the network has lost goes out again: without its answer the page stays empty. */
const ask = (url: string): Promise<Response> =>
  fetch(url, { cache: 'no-cache' }).catch(async () => {
    await new Promise((resolve) => setTimeout(resolve, NEXT_TRY));
    return ask(url);
  });

async function load(file: string): Promise<unknown> {
  const response = await ask(`assets/config/config.${file}.json`);
  if (!response.ok) throw new Error(`config.${file}.json: ${response.status}`);
  return response.json();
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

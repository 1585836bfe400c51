import { EditionConfig, Environment, SalesChannelConfig } from '../../store/model/config';
import { overlay } from '../../store/model/overlay';

/** The edition that is there in full. All others say only what differs from it. */
export const FIRST_EDITION = 'lmapp';

async function load(file: string): Promise<unknown> {
  const response = await fetch(`assets/config/config.${file}.json`, { cache: 'no-cache' });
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

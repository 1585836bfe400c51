import { EditionConfig, Environment, SalesChannelConfig } from '../../store/model/config';

async function load<Config>(file: string): Promise<Config> {
  const response = await fetch(`assets/config/config.${file}.json`, { cache: 'no-cache' });
  if (!response.ok) throw new Error(`config.${file}.json: ${response.status}`);
  return (await response.json()) as Config;
}

/** The build and its edition in one record. A test build replaces what differs there. */
export async function loadConfig(environment: Environment): Promise<SalesChannelConfig> {
  const key = environment.SALESCHANNEL;
  const [edition, overlay] = await Promise.all([
    load<EditionConfig>(key),
    environment.ENV === 'test'
      ? load<Partial<EditionConfig>>(`${key}-test`)
      : ({} as Partial<EditionConfig>),
  ]);
  return {
    ...edition,
    ...overlay,
    payment: { ...edition.payment, ...overlay.payment },
    ...environment,
    simulator: environment.SIMULATOR === 'true',
  };
}

import { HostsEffects } from './hosts/data/hosts.effects';

export const discoveryEffects = [HostsEffects];

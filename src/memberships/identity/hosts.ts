import { EditionConfig } from '../../store/model/config';

/** Where the script, the styles and the forms of an edition's identity service come from. */
export function identityHosts({ identity }: Pick<EditionConfig, 'identity'>) {
  const hostOf = (address?: string) =>
    // A path alone is the page's own server.
    address?.startsWith('https:') ? [new URL(address).origin] : [];
  return {
    scripts: hostOf(identity?.sheerIdScript),
    styles: hostOf(identity?.sheerIdStylesheet),
    frames: hostOf(identity?.sheerIdUrl),
  };
}

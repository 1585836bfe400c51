interface ParsedLink {
  scheme?: string;
  path?: string;
  queryParams?: Record<string, string | undefined>;
}

/** The page that a plain link names. A web address names its server first. */
export const toPage = ({ scheme, path }: ParsedLink): string | undefined =>
  /^https?$/.test(scheme ?? '') ? path?.replace(/^[^/]*\/?/, '') : path;

/** Takes a plain link apart, letter for letter: nothing is decoded. */
export function parseDeepLink(link?: string): ParsedLink {
  if (!link) return {};
  const [, scheme, rest] = /^(?:([^?]+?):\/\/)?(.*)$/s.exec(link) ?? [];
  // Another address in it has signs of its own.
  const parts = rest.replace(/(.):\/\/[^&]*/g, '$1').split('?');
  const [path, query] = parts;
  return {
    ...(scheme && { scheme }),
    path,
    ...(parts.length === 2 && {
      queryParams: Object.fromEntries(
        query.split('&').map((piece) => {
          const [name, value] = piece.split('=');
          return [name, value];
        }),
      ),
    }),
  };
}

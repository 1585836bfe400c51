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
  const [start, afterScheme] = link.split('://');
  const hasScheme = link.indexOf('://') > 0;
  const parts = (hasScheme ? afterScheme : link).split('?');
  const [path, query] = parts;
  return {
    ...(hasScheme && { scheme: start }),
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

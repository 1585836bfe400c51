interface ParsedLink {
  scheme?: string;
  path?: string;
  queryParams?: Record<string, string | undefined>;
}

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

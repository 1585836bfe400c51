import { IncomingHttpHeaders } from 'node:http';
import { Session } from './accounts/sessions';
import { EDITIONS } from './editions';
import { Language } from './season/programme';

/**
 * One address of the platform: what the app must send there, and who answers. Names are parted by
 * blanks; "name?" may be missing, "record.name" stands inside a record, "*" lets any others in.
 */
export interface Address {
  /** Method and path, changing parts in braces: "GET /events/{eventId}". */
  at: string;
  query?: string;
  /**
   * The word of the media type application/vnd.wqv.<word>.v1+json, or "json" for the plain one; a
   * whole type stands as it is.
   */
  type?: string;
  body?: string;
  /** For what doesn't come from the app's request client: the headers it sends instead of all. */
  headers?: string;
  /** The answer is a whole reply: a file, a page or a plain text. */
  isReply?: boolean;
  answer(request: ApiRequest): unknown;
}

export interface ApiRequest<Body = unknown> {
  params: Record<string, string>;
  query: URLSearchParams;
  body: Body;
  language: Language;
  /** The house that the app belongs to. */
  edition: string;
  session: Session;
  /** Where the platform is, for addresses in its answers. */
  origin: string;
}

/** A request as it arrived, before anybody knows whether it makes sense. */
export interface Call {
  method: string;
  path: string;
  query: URLSearchParams;
  headers: IncomingHttpHeaders;
  body: unknown;
}

export interface Match {
  address?: Address;
  params: Record<string, string>;
  /** In words; empty when the app and the platform understand each other. */
  differences: string[];
}

const EDITION_NAMES = [
  'salesChannelKey',
  'currentSalesChannelKey',
  'salesChannel',
  'channelKey',
  'channel',
];
const HEADERS: Record<string, RegExp> = {
  LMAUTHSI: /^(ZGVmYXVsdA==|lumtra-\S+)$/,
  LMAUTHSE: /^(ZGVmYXVsdA==|remember-\S+)$/,
  'Accept-Language': /^(de|en)$/,
  LMAPPVERSION: /^\d+(\.\d+){3}$/,
  LMSALESCHANNEL: new RegExp(`^(${EDITIONS.join('|')})$`),
};

/**
 * Finds who answers. A request with several forms has an entry for each: the one that differs least
 * is meant. Undefined when nobody lives at the path.
 */
export function findAddress(addresses: Address[], call: Call): Match | undefined {
  const matches = addresses.flatMap((address) => {
    const [method, pattern] = address.at.split(' ');
    const params = matchPath(pattern, call.path);
    return params ? [{ method, address, params }] : [];
  });
  if (!matches.length) return undefined;
  const forms = matches
    .filter(({ method }) => method === call.method)
    .map((match) => ({ ...match, differences: findDifferences(match.address, match.params, call) }))
    .sort((a, b) => a.differences.length - b.differences.length);
  const methods = new Set(matches.map(({ method }) => method));
  return (
    forms[0] ?? {
      params: {},
      differences: [`method: ${call.method}, not ${[...methods].join(' or ')}`],
    }
  );
}

function matchPath(pattern: string, path: string): Record<string, string> | undefined {
  const expression = pattern.replace(/\{(\w+)\}/g, '(?<$1>[^/]+)');
  const match = new RegExp(`^${expression}$`).exec(path);
  return match ? { ...match.groups } : undefined;
}

function findDifferences(address: Address, params: Record<string, string>, call: Call): string[] {
  const { query, headers } = call;
  const body = (call.body ?? {}) as Record<string, unknown>;
  const type = mediaType(address);
  const sent = headers['content-type'];
  return [
    ...Object.entries(HEADERS)
      .filter(([name]) => address.headers?.includes(name) ?? true)
      .filter(([name, form]) => !form.test(String(headers[name.toLowerCase()] ?? '')))
      .map(([name]) => `${name} is missing or has another form`),
    ...(sent === type ? [] : [`Content-Type: ${sent ?? 'none'}, not ${type ?? 'none'}`]),
    ...compareNames('query', address.query, [...new Set(query.keys())]),
    ...compareNames('body', address.body, fieldsOf(body, address.body)),
    ...findOtherEditions(address, headers['lmsaleschannel'], {
      ...params,
      ...Object.fromEntries(query),
      ...body,
    }),
  ];
}

/**
 * A request speaks for one house. A record of somebody else may have a "channel" too: only names of
 * the contract count.
 */
const findOtherEditions = (
  { at, query, body }: Address,
  edition: unknown,
  values: Record<string, unknown>,
) =>
  EDITION_NAMES.filter((name) => `${at} ${query} ${body}`.includes(name))
    .filter((name) => name in values)
    .map((name) => [name, String(values[name])])
    .filter(([, value]) => (edition ? value !== edition : !EDITIONS.includes(value)))
    .map(([name, value]) => `${name}: ${value}, not ${String(edition ?? EDITIONS.join(' or '))}`);

/** Without a word of its own a body goes out as plain JSON, and nothing as nothing. */
function mediaType({ type, body }: Address): string | undefined {
  if (type?.includes('/')) return type;
  if (type && type !== 'json') return `application/vnd.wqv.${type}.v1+json`;
  return type || body ? 'application/json' : undefined;
}

/** The names in a body; those of an inner record only when the contract looks into it. */
const fieldsOf = (body: object, expected = ''): string[] =>
  Object.entries(body).flatMap(([name, value]) =>
    expected.includes(`${name}.`)
      ? Object.keys(Object(value)).map((inner) => `${name}.${inner}`)
      : [name],
  );

function compareNames(place: string, expected = '', names: string[]): string[] {
  const known = expected.split(/\s+/).filter(Boolean);
  const missing = known.filter((name) => !/[?*]$/.test(name) && !names.includes(name));
  const unknown = known.includes('*')
    ? []
    : names.filter((name) => !known.includes(name) && !known.includes(`${name}?`));
  return [
    ...missing.map((name) => `${place}: ${name} is missing`),
    ...unknown.map((name) => `${place}: ${name} is unknown`),
  ];
}

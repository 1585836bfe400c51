type Scope = Record<string, unknown>;
type Read = (scope: Scope) => unknown;
type Token = Partial<Record<'number' | 'text' | 'name' | 'sign', string>>;

const TOKENS =
  /\s*(?:(?<number>-?\d+(?:\.\d+)?)|(?<text>'(?:[^'\\]|\\.)*'|"(?:[^"\\]|\\.)*")|(?<name>[A-Za-z_$][\w$]*)|(?<sign>[!=]==?|[<>]=?|&&|\|\||\?\.|[!?:.,()[\]]))/y;

const NAMES = new Map<string, unknown>([
  ['true', true],
  ['false', false],
  ['null', null],
  ['undefined', undefined],
]);

/* eslint-disable @typescript-eslint/no-explicit-any -- what the server writes counts as it stands */
/** From the loosest to the tightest. */
const OPERATORS: Record<string, (a: any, b: any) => unknown>[] = [
  { '||': (a, b) => a || b },
  { '&&': (a, b) => a && b },
  {
    '===': (a, b) => a === b,
    '!==': (a, b) => a !== b,
    '==': (a, b) => a == b,
    '!=': (a, b) => a != b,
  },
  { '<': (a, b) => a < b, '>': (a, b) => a > b, '<=': (a, b) => a <= b, '>=': (a, b) => a >= b },
];
/* eslint-enable */

/** The only things that a condition may do, and only with texts and lists. */
const METHODS = ['includes', 'indexOf', 'startsWith', 'endsWith', 'trim', 'toLowerCase'];

const property =
  (owner: Read, name: Read): Read =>
  (scope) =>
    (owner(scope) as Scope | undefined | null)?.[String(name(scope))];

function call(owner: Read, name: string, args: Read[]): Read {
  if (!METHODS.includes(name)) throw new Error(`A condition may not call ${name}`);
  return (scope) => {
    const value = owner(scope);
    if (typeof value !== 'string' && !Array.isArray(value)) return undefined;
    const method = (value as unknown as Record<string, unknown>)[name];
    return typeof method === 'function'
      ? method.apply(
          value,
          args.map((arg) => arg(scope)),
        )
      : undefined;
  };
}

function tokenize(text: string): Token[] {
  const tokens: Token[] = [];
  let end = 0;
  while (text.slice(end).trim()) {
    TOKENS.lastIndex = end;
    const token = TOKENS.exec(text);
    if (!token) throw new Error(`Nobody can read "${text.slice(end)}" in the condition ${text}`);
    tokens.push(token.groups!);
    end = TOKENS.lastIndex;
  }
  return tokens;
}

/**
 * Makes a function of a condition such as "model.country === 'US'". It is read, never run: all it can
 * do is compare. Throws for anything else.
 */
export function readCondition(text: string): Read {
  const tokens = tokenize(text);
  let next = 0;

  const take = (sign: string): boolean => {
    const isNext = tokens[next]?.sign === sign;
    if (isNext) next++;
    return isNext;
  };
  const expect = (sign: string): void => {
    if (!take(sign)) throw new Error(`No "${sign}" in the condition ${text}`);
  };
  const readList = (end: string): Read[] => {
    const items: Read[] = [];
    while (!take(end)) {
      if (items.length) expect(',');
      items.push(readChoice());
    }
    return items;
  };

  const readChoice = (): Read => {
    const condition = readOperation(0);
    if (!take('?')) return condition;
    const yes = readChoice();
    expect(':');
    const no = readChoice();
    return (scope) => (condition(scope) ? yes(scope) : no(scope));
  };

  const readOperation = (level: number): Read => {
    if (level === OPERATORS.length) return readSigned();
    let left = readOperation(level + 1);
    for (;;) {
      const operate = OPERATORS[level][tokens[next]?.sign ?? ''];
      if (!operate) return left;
      next++;
      const [a, b] = [left, readOperation(level + 1)];
      left = (scope) => operate(a(scope), b(scope));
    }
  };

  const readSigned = (): Read => {
    if (!take('!')) return readPath();
    const value = readSigned();
    return (scope) => !value(scope);
  };

  const readPath = (): Read => {
    let value = readValue();
    for (;;) {
      if (take('[')) {
        value = property(value, readChoice());
        expect(']');
      } else if (take('.') || take('?.')) {
        const name = tokens[next++]?.name ?? '';
        value = take('(') ? call(value, name, readList(')')) : property(value, () => name);
      } else return value;
    }
  };

  const readValue = (): Read => {
    if (take('(')) {
      const inner = readChoice();
      expect(')');
      return inner;
    }
    if (take('[')) {
      const items = readList(']');
      return (scope) => items.map((item) => item(scope));
    }
    const { number, text: quoted, name } = tokens[next++] ?? {};
    if (number) return () => Number(number);
    if (quoted) return () => quoted.slice(1, -1).replace(/\\(.)/g, '$1');
    if (name) return (scope) => (NAMES.has(name) ? NAMES.get(name) : scope[name]);
    throw new Error(`Nobody can read the condition ${text}`);
  };

  const condition = readChoice();
  if (next < tokens.length) throw new Error(`Nobody can read the end of the condition ${text}`);
  return condition;
}

/** A place to keep things: of a database's functions, those that the app needs. */
export type Memory = Pick<LocalForage, 'getItem' | 'setItem' | 'removeItem' | 'clear' | 'iterate'>;

const kept = new Map<string, unknown>();

/** From the run before. The browser would keep it for its way back, wherever this run keeps things. */
export function takeHandedOn(): typeof kept | undefined {
  const { handedOn, ...state } = (history.state ?? {}) as { handedOn?: typeof kept };
  if (handedOn) history.replaceState(state, '');
  return handedOn;
}

/** Where a browser lets no page keep anything: it lasts as long as the page. */
export function openPageMemory(handedOn?: typeof kept): Memory {
  handedOn?.forEach((value, key) => kept.set(key, value));
  return {
    getItem: <Value>(key: string) => Promise.resolve((kept.get(key) ?? null) as Value | null),
    setItem: <Value>(key: string, value: Value) => {
      kept.set(key, value);
      return Promise.resolve(value);
    },
    removeItem: (key) => Promise.resolve(void kept.delete(key)),
    clear: () => Promise.resolve(kept.clear()),
    iterate: <Value, Result>(visit: (value: Value, key: string, count: number) => Result) => {
      [...kept].forEach(([key, value], index) => visit(value as Value, key, index + 1));
      return Promise.resolve(undefined as Result);
    },
  };
}

/** The app starts anew at this address. What nobody else keeps goes along. */
export function startAnewAt(address: string): void {
  if (!kept.size) return window.location.assign(address);
  history.pushState({ handedOn: kept }, '', address);
  window.location.reload();
}

import { signal } from '@angular/core';

/**
 * Something that loads when it is first asked for, and is undefined until then. Templates and
 * `computed` that ask for it hear when it has come.
 */
export function late<Thing>(load: () => Promise<Thing>): () => Thing | undefined {
  const thing = signal<Thing | undefined>(undefined);
  let isLoading = false;
  return () => {
    if (!isLoading) {
      isLoading = true;
      void load().then(thing.set);
    }
    return thing();
  };
}

/** The server sends ids as numbers or as text, addresses carry them as text. */
export type Id = number | string;

/** One key for 7 and "7": every map and set of ids goes through here. */
export const toKey = (id: Id): string => String(id);

/** An id that goes into an address: nothing in it may lead elsewhere. */
export const isPlainId = (id: unknown): boolean => /^[\w-]+$/.test(String(id));

/** Whether both name the same record: 7 and "7" do, and what is missing names none. */
export const isSameId = (a: Id | null | undefined, b: Id | null | undefined): boolean =>
  a !== null && a !== undefined && b !== null && b !== undefined && toKey(a) === toKey(b);

/** For what may well be missing, such as a discount: two without one agree. */
export const isSameOrNone = (a: Id | null | undefined, b: Id | null | undefined): boolean =>
  toKey(a ?? '') === toKey(b ?? '');

/** An entry without one can be neither opened nor sent: lists leave it out. */
export const hasId = ({ id }: { id?: Id }): boolean => id !== undefined;

/** The answer to a question for one record: whoever has asked looks for it under this id. */
export const withId = <Entry extends { id: number }>(answer: Entry, asked: Id): Entry => ({
  ...answer,
  id: answer.id ?? Number(asked),
});

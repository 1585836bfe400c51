import { Id } from '../../store/model/key';
import { QueryItem } from '../../store/model/query-item';
import { isRecord, isRecordList, readStored } from '../../store/model/stored';

/** The top of the home tab as the last visit left it. */
export interface HomeMemory {
  groupId: Id;
  members: QueryItem[];
  /** What the first members list. */
  rows: { id: Id; items: QueryItem[] }[];
}

const isHomeMemory = (value: unknown): boolean =>
  isRecord(value) &&
  isRecordList(value['members']) &&
  isRecordList(value['rows']) &&
  value['rows'].every(({ items }) => isRecordList(items));

export const readHomeMemory = (text: unknown): HomeMemory | undefined =>
  readStored<HomeMemory>(text, isHomeMemory);

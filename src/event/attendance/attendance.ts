import { AppConfig } from '../../store/model/config';
import { EAttendingType } from '../../store/model/content.enums';
import { AdditionalEventInfo } from '../../store/model/event';

export type AttendanceIndicator = AppConfig['attendingIndicator'];
export type AttendanceCounts = Pick<
  AdditionalEventInfo,
  'soldTicketsCount' | 'soldFriendsTicketsCount' | 'userFavouritesCount' | 'friendsFavouritesCount'
>;

const COUNTS = {
  attending: {
    [EAttendingType.General]: 'soldTicketsCount',
    [EAttendingType.Friends]: 'soldFriendsTicketsCount',
  },
  interested: {
    [EAttendingType.General]: 'userFavouritesCount',
    [EAttendingType.Friends]: 'friendsFavouritesCount',
  },
} as const;

/** How many there are, from as many on as the edition wants to speak of. */
export function countPeople(
  kind: keyof typeof COUNTS,
  indicator: AttendanceIndicator,
  counts: AttendanceCounts = {},
): number | undefined {
  const count = indicator && counts[COUNTS[kind][indicator.type]];
  return typeof count === 'number' && count >= indicator!.lowerLimit ? count : undefined;
}

/** Where the words for so many of them begin. */
export const attendanceTexts = (count: number): string =>
  `performance.attendance.${count === 1 ? 'singular' : 'plural'}.`;

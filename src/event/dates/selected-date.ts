/** A date that the visitor chose, or that was chosen for them. */
export interface SelectedDate {
  eventId: number;
  performanceId?: string;
}

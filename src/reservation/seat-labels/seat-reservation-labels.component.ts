import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { findText } from '../../store/format/text';
import { SeatReservation } from '../../store/model/reservation';
import { Seat } from '../../store/model/seatplan';

/** "Klassik | Parkett Mitte | Reihe 7 | Platz 10": a seat in one line, as far as it is known. */
@Component({
  selector: 'nv-seat-reservation-labels',
  template: `{{ labels() }}
    @if (comment()) {
      <em> | {{ comment() }}</em>
    }`,
  styles: 'em { font-weight: 300; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SeatReservationLabelsComponent {
  readonly seatReservation = input<SeatReservation>();
  readonly seat = input<Seat>();
  readonly freeSeating = input.required<boolean>();
  private readonly translate = inject(TranslateService);

  private readonly place = computed(() => {
    const seat = this.seat();
    return this.seatReservation() ?? (seat && { ...seat, number: seat.seatNumber });
  });
  protected readonly comment = computed(() => this.place()?.comment);
  protected readonly labels = computed(() => {
    const { ticketCategoryName, sectorName, row, number, rowTicketLabelType } = this.place() ?? {};
    const words = [ticketCategoryName, sectorName];
    if (this.freeSeating()) words.push(this.translate.instant('ticket-item.freeSeating'));
    else if (row) words.push(this.describeRow(row, rowTicketLabelType));
    const line = words.filter(Boolean).join(' | ');
    return number && !this.freeSeating()
      ? `${line} | ${withWord(this.translate.instant('ticketcontainer.seat'), number)}`
      : line;
  });

  private describeRow(row: string, labelType: string | undefined): string {
    const word = labelType && findText(`ticketcontainer.${labelType}`, this.translate);
    return word
      ? `${word} ${row}`
      : withWord(this.translate.instant('ticketcontainer.row-fallback'), row);
  }
}

/** Some houses write the word into the number already, others send a bare number. */
const withWord = (word: string, label: string | number): string =>
  String(label).toLowerCase().includes(word.toLowerCase()) ? String(label) : `${word} ${label}`;

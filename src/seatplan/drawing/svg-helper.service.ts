/*
 * Draws seats as SVG figures, marks or recolours the chosen ones, dims those outside a promotion
 * and replaces seats whose status changed. What is drawn is remembered only in the document:
 * methods find figures again by ids built from the seat id, with separate prefixes for open seats,
 * crosses and marks. Those prefixes must therefore agree wherever they are written. Seats have to
 * be drawn before they are recoloured, as painting a figure that isn't there does nothing.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { SeatplanType } from '../../store/model/event.enums';
import { Id, toKey } from '../../store/model/key';
import { SeatReservation } from '../../store/model/reservation';
import { SeatStatus } from '../../store/model/seat.enums';
import { Seat, Seatplan } from '../../store/model/seatplan';
import { SeatplanProvider } from '../data/seatplan.provider';
import { createFigure, findContainer, findFigure, findZoomLayer } from './picture';

/** How large a seat is, and how far all of them are moved. */
export type DrawOptions = Pick<Seatplan, 'radius' | 'xOffset' | 'yOffset'>;
export type SeatTap = (seat: Seat, event: Event) => void;

/**
 * Opacity used when the configuration names none; a configured 0 is kept.
 */
const DIMMED = 0.4;
const MARK = 'assets/images/seatplan/miniticket.png';

/** Draws the seats on the server's picture of the hall, and marks the visitor's own. */
@Injectable({ providedIn: 'root' })
export class SvgHelperService {
  private readonly seatplanProvider = inject(SeatplanProvider);
  private readonly translate = inject(TranslateService);
  /**
   * Has to stay above the next two fields, whose initial values are derived from it.
   */
  private readonly appConfig = inject(SALESCHANNEL_CONFIG)().APP_CONFIG;
  /** An edition whose colour is that of some seats has a mark of its own. */
  private readonly markHref = this.appConfig.icons?.['SEAT-selected'] ?? MARK;
  /** Kept, so that the first tap doesn't wait for it. */
  private readonly mark = Object.assign(new Image(), { src: this.markHref });

  drawSeats(
    target: Element | null | undefined,
    seats: Iterable<Seat>,
    options: DrawOptions,
    onClick: SeatTap,
  ): void {
    // Gathered in a fragment, the seats enter the document in one step and not one by one. Without
    // a target they are dropped.
    const figures = document.createDocumentFragment();
    for (const seat of seats) figures.append(...this.createSeat(seat, options, onClick));
    target?.append(figures);
    // The notches that tell price categories apart are as large as the seats.
    findZoomLayer()?.style.setProperty('--nv-seat-radius', String(options.radius));
  }

  /**
   * Removes open seats and crosses alike. Marks begin with another prefix and stay, as do the
   * sector groups.
   */
  removeAllSeats(): void {
    findContainer()
      ?.querySelectorAll('[id^="seat_"], [id^="occupied_seat_"]')
      .forEach((figure) => figure.remove());
  }

  selectSeats(seatReservations: Iterable<SeatReservation>, options: DrawOptions): void {
    const seats = this.seatplanProvider.getSeats();
    for (const reservation of seatReservations) {
      // A reservation whose seat the provider doesn't have is passed over.
      const seat = seats.get(toKey(reservation.externalId));
      if (seat) this.selectSeat(seat, reservation, options);
    }
  }

  /**
   * The order of the cases matters: a special seat gets its own icon even if it is a gap seat, and
   * a gap seat turns white even where a colour for chosen seats is configured.
   */
  selectSeat(
    seat: Seat,
    { gapSeat }: SeatReservation,
    { radius = 0, xOffset = 0, yOffset = 0 }: DrawOptions,
  ): void {
    if (seat.specialSeatType) {
      const href = this.appConfig.icons?.[`${seat.specialSeatType}-selected`] ?? '';
      // No offsets here, just as in createSeat, so that the mark covers the special seat's picture
      // exactly.
      this.addMark(seat, { href, ...squareAround(seat.posX, seat.posY, radius) });
    } else if (gapSeat) {
      findFigure(`seat_${seat.id}`)?.setAttribute('fill', '#ffffff');
    } else if (this.chosenColour) {
      this.paint(seat, true);
    } else {
      // With a radius of 12 the mark is about 20 wide, while the circle below reaches 11 from its
      // centre: 8 plus half of its stroke of 6.
      this.addMark(seat, {
        href: this.markHref,
        class: 'minitickets',
        ...squareAround(seat.posX + xOffset, seat.posY + yOffset, radius * 0.8333),
      });
    }
  }

  deselectSeat(seat: Pick<Seat, 'id'> & Partial<Seat>, gapSeat = false): void {
    const figure = findFigure(`seat_${seat.id}`);
    if (gapSeat && figure) {
      // The stroke tells whether a promotion dims this gap seat, because filterQuotaSeats turns it
      // light grey. It must be read before anything repaints the figure.
      const isDimmed = figure.getAttribute('stroke') !== this.colourOf(seat);
      figure.setAttribute('fill', isDimmed ? 'lightgrey' : this.colourOf(seat));
    }
    if (!seat.specialSeatType && this.chosenColour) this.paint(seat, false);
    else findFigure(`miniticket_seat_${seat.id}`)?.remove();
  }

  /** Dims the seats that a promotion is not for; without a promotion all stand out again. */
  filterQuotaSeats(
    ticketCategoryIds: Iterable<Id | null> | undefined,
    seats: Iterable<Seat>,
    seatReservations: Iterable<SeatReservation>,
  ): void {
    const own = new Map([...seatReservations].map((seat) => [toKey(seat.externalId), seat]));
    // Undefined means no promotion, but an empty list dims every open seat. Ids are compared as
    // strings, so 7 matches '7'.
    const meant = ticketCategoryIds && new Set([...ticketCategoryIds].map(String));
    const dimmed = String(this.appConfig.pages.seatplan?.filteredSeatOpacity ?? DIMMED);
    for (const seat of seats) {
      if (!isOpen(seat)) continue;
      const reservation = own.get(toKey(seat.id));
      // Painting resets fill and stroke, so the changes for gap seats must come after it.
      const figure = this.paint(seat, !!reservation && !reservation.gapSeat);
      if (!figure) continue;
      const isMeant = !meant || meant.has(String(seat.ticketCategoryId));
      if (reservation?.gapSeat) figure.setAttribute('fill', 'white');
      if (reservation?.gapSeat && !isMeant) figure.setAttribute('stroke', 'lightgrey');
      // The full value is written too, or seats dimmed by an earlier promotion would stay pale.
      figure.setAttribute('opacity', isMeant ? '1' : dimmed);
    }
  }

  /** Seats that have another status in a fresh answer. What somebody else took becomes a cross. */
  redrawSeatsAfterReservationError(plan: Seatplan, updatedSeats: Seat[], onClick: SeatTap): void {
    for (const seat of updatedSeats) {
      // The visitor's own looks the same as a free one, and keeps its mark.
      if (isOpen(seat) && findFigure(`seat_${seat.id}`)) continue;
      if (!isOpen(seat)) this.deselectSeat(seat);
      // The seat may have been a circle or a cross. Both forms go, so that no id occurs twice
      // after the new drawing.
      for (const id of [`seat_${seat.id}`, ...crossIds(seat.id)]) findFigure(id)?.remove();
      const isLayered = plan.seatPlanType === SeatplanType.COMPLEX;
      // In a layered hall the seat goes into its sector's group, so that it is shown and hidden
      // with the sector.
      const target = isLayered ? findFigure(`seatGroup${seat.sectorId}`) : findZoomLayer();
      this.drawSeats(target, [seat], plan, onClick);
    }
  }

  /** Pictures come in the language of the house. */
  translateStage(): void {
    const container = findContainer();
    const marked = container?.querySelector('[data-stage="text"]');
    // A label marked in the picture wins; otherwise the text is compared without case or outer
    // blanks, so ' Bühne ' is found too.
    const labels = marked
      ? [marked]
      : [...(container?.querySelectorAll('tspan') ?? [])].filter(
          ({ textContent }) => textContent?.trim().toUpperCase() === 'BÜHNE',
        );
    for (const label of labels) label.textContent = this.translate.instant('seatplan.stage');
  }

  private createSeat(
    seat: Seat,
    { radius = 0, xOffset = 0, yOffset = 0 }: DrawOptions,
    onClick: SeatTap,
  ): SVGElement[] {
    // A seat at 100 with an offset of 5 and a radius of 12 gets its centre at 105 and a circle of
    // radius 8.
    const [x, y, size] = [seat.posX + xOffset, seat.posY + yOffset, radius / 1.5];
    // A cross gets no click listener, so a taken seat can't be chosen.
    if (!isOpen(seat)) return createCross(seat.id, x, y, size);
    const figure = seat.specialSeatType
      ? createFigure('image', {
          id: `seat_${seat.id}`,
          href: this.appConfig.icons?.[seat.specialSeatType] ?? '',
          ...squareAround(seat.posX, seat.posY, radius),
        })
      : createFigure('circle', {
          id: `seat_${seat.id}`,
          class: 'cursor-pointer',
          cx: x,
          cy: y,
          r: size,
          fill: this.colourOf(seat),
          stroke: this.colourOf(seat),
          'stroke-width': radius / 2,
        });
    figure.addEventListener('click', (event) => onClick(seat, event));
    return [figure];
  }

  /**
   * A second call leaves the existing mark as it is. The mark lets taps through to the seat below,
   * which can thus be tapped again.
   */
  private addMark({ id }: Seat, attributes: Record<string, string | number>): void {
    const markId = `miniticket_seat_${id}`;
    if (findFigure(markId)) return;
    findZoomLayer()?.append(
      createFigure('image', { id: markId, 'pointer-events': 'none', ...attributes }),
    );
  }

  /** An edition may have a colour for chosen seats in place of a mark. */
  private paint(seat: Pick<Seat, 'id'> & Partial<Seat>, isChosen: boolean) {
    // Hands back the figure, or nothing if the seat isn't drawn, which filterQuotaSeats uses to
    // skip it.
    const figure = findFigure(`seat_${seat.id}`);
    const chosenColour = isChosen && !seat.specialSeatType ? this.chosenColour : undefined;
    const colour = chosenColour ?? this.colourOf(seat);
    figure?.setAttribute('fill', colour);
    figure?.setAttribute('stroke', colour);
    figure?.classList.toggle('chosen', !!chosenColour);
    return figure;
  }

  private get chosenColour(): string | undefined {
    return this.appConfig.pages.seatplan?.seatColorSelected;
  }

  private colourOf({ color = '' }: Partial<Seat>): string {
    return this.appConfig.pages.seatplan?.overrideSeatColor ?? color;
  }
}

/**
 * Reserved counts as open, since the visitor's own seats must stay tappable; any other status is
 * drawn as a cross.
 */
const isOpen = ({ status }: Seat): boolean =>
  status === SeatStatus.FREE || status === SeatStatus.RESERVED;

/**
 * Takes a centre and half a side: 10, 20 and 4 give a square of 8 with its corner at 6, 16.
 */
const squareAround = (x: number, y: number, half: number) => ({
  x: x - half,
  y: y - half,
  width: 2 * half,
  height: 2 * half,
});

const crossIds = (seatId: Id) => [1, 2].map((line) => `occupied_seat_${seatId}_${line}`);

const createCross = (seatId: Id, x: number, y: number, half: number): SVGElement[] =>
  crossIds(seatId).map((id, index) => {
    // The sign flips for the second line. Around 10, 10 with half 4, one runs from 14, 14 to 6, 6
    // and the other from 14, 6 to 6, 14.
    const rise = index ? -half : half;
    return createFigure('line', {
      id,
      x1: x + half,
      y1: y + rise,
      x2: x - half,
      y2: y - rise,
      stroke: 'var(--nv-text-seatplan, lightgrey)',
      'stroke-width': 0.8,
    });
  });

/*
 * Puts the markup of a hall into the page as a sanitized element and keeps the marks of the chosen
 * seats in step with its input. A new picture is rendered hidden and announced to the host; it
 * becomes visible once the store reports that the setup has succeeded. Later changes of the seats
 * are compared with the last known ones and sent to the store as actions, so nothing is drawn here
 * directly.
 */
import {
  ChangeDetectionStrategy,
  Component,
  effect,
  ElementRef,
  inject,
  input,
  OnDestroy,
  output,
  signal,
  untracked,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { SeatplanActions } from '../../../store/actions/seatplan.actions';
import { SeatReservation } from '../../../store/model/reservation';
import { SeatplanProvider } from '../../data/seatplan.provider';
import { findChangedMarks } from './changed-marks';
import { sanitizeSvg } from './sanitize-svg';

/**
 * Milliseconds from hiding the old picture to putting the next one in its place.
 */
const FADE_OUT = 200;

/** Shows the picture of a hall. Its seats are drawn by others, once they hear that it is there. */
@Component({
  selector: 'nv-seatplan-svg',
  template: `<div
    #container
    id="seatplanSvgContainer"
    aria-hidden="true"
    [class.shown]="isShown()"
  ></div>`,
  styleUrl: './seatplan-svg.component.scss',
  // The picture is not Angular's, so its styles must reach beyond the template.
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SeatplanSvgComponent implements OnDestroy {
  readonly svg = input.required<string>();
  readonly seatReservations = input<Iterable<SeatReservation>>();
  readonly svgInitialized = output();
  protected readonly isShown = signal(false);
  private readonly store = inject(Store);
  private readonly seatplanProvider = inject(SeatplanProvider);
  private readonly container = viewChild.required<ElementRef<HTMLElement>>('container');
  private isInitialized = false;
  private marked: Iterable<SeatReservation> = [];
  private fading?: ReturnType<typeof setTimeout>;

  constructor() {
    inject(Actions)
      .pipe(ofType(SeatplanActions.setupSVGSuccess), takeUntilDestroyed())
      .subscribe(() => this.isShown.set(true));
    effect(() => {
      const svg = this.svg();
      // Replacing reads `isShown`. If that were tracked, showing the finished picture would run
      // this effect again and fade it out at once.
      untracked(() => this.replace(svg));
    });
    effect(() => {
      const seats = this.seatReservations() ?? [];
      untracked(() => this.updateMarks(seats));
    });
  }

  ngOnDestroy(): void {
    clearTimeout(this.fading);
  }

  /** A picture that is there fades out first. */
  private replace(svg: string): void {
    // From here on changed seats are just remembered: marks on a picture that is about to go would
    // be lost.
    this.isInitialized = false;
    // A second picture within the 200 ms finds the first already hidden and is rendered at once.
    // The pending timer would then put the older one over it.
    clearTimeout(this.fading);
    if (!this.isShown()) return this.render(svg);
    this.isShown.set(false);
    this.fading = setTimeout(() => this.render(svg), FADE_OUT);
  }

  private render(svg: string): void {
    const picture = sanitizeSvg(svg);
    const { nativeElement } = this.container();
    if (picture) {
      const { width, height } = picture.viewBox.baseVal;
      nativeElement.style.setProperty('--ratio', String(height / width));
      addMargin(picture);
    }
    // Markup without an svg empties the container, and the host is told all the same.
    nativeElement.replaceChildren(...(picture ? [picture] : []));
    this.isInitialized = true;
    this.svgInitialized.emit();
  }

  /** A fresh picture gets its marks when its seats are drawn. */
  private updateMarks(seats: Iterable<SeatReservation>): void {
    const { unmarked, marked } = findChangedMarks(this.marked, seats);
    // Stored even while there is no picture, so that the next comparison starts from the latest
    // seats.
    this.marked = seats;
    if (!this.isInitialized) return;
    // Unmarking goes first, as a seat that turns into a gap is in both lists and must end up
    // marked.
    for (const { externalId: id, gapSeat = false } of unmarked) {
      // A seat that the provider doesn't know is still unmarked, by its bare id.
      const seat = this.seatplanProvider.getSeatById(id) ?? { id };
      this.store.dispatch(SeatplanActions.unmarkOnSeatplan({ seat, gapSeat }));
    }
    if (marked.length)
      this.store.dispatch(SeatplanActions.markOnSeatplan({ seatReservations: marked }));
  }
}

/** Half the picture's size on each side, as the element has it beside the view. */
function addMargin({ viewBox }: SVGSVGElement): void {
  // A view box of 0 0 100 60 becomes -50 -30 200 120: the drawing stays in the middle, and the
  // ratio set before still holds.
  const { x, y, width, height } = viewBox.baseVal;
  Object.assign(viewBox.baseVal, {
    x: x - width / 2,
    y: y - height / 2,
    width: 2 * width,
    height: 2 * height,
  });
}

import { signal } from '@angular/core';

/** Rows of four. The first page has the year in view in its middle. */
const PAGE = 28;
const BEFORE = 14;
const AFTER = 12;

const yearsFrom = (first: number, count: number): number[] =>
  Array.from({ length: count }, (_, index) => first + index);

/** The years that stand in place of a month's days, some of them at a time. */
export class YearView {
  readonly isOpen = signal(false);
  /** They stay while they fade away. */
  readonly years = signal<readonly number[]>([]);

  open(year: number): void {
    this.years.set(yearsFrom(year - BEFORE, BEFORE + 1 + AFTER));
    this.isOpen.set(true);
  }

  close(): void {
    this.isOpen.set(false);
  }

  turn(direction: number): void {
    this.years.update((years) => {
      const first = direction > 0 ? years[years.length - 1] + 1 : years[0] - PAGE;
      return yearsFrom(first, PAGE);
    });
  }
}

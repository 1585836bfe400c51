/*
 * Turns the raw counts of an event into at most two figures, one for those who go and one for
 * those who would like to. The inputs are gathered into one object, from which countPeople picks
 * the count that fits the type of the indicator. Each figure is a computed signal, so a changed
 * input is enough to show or hide it.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { AttendanceIndicator, countPeople } from './attendance';
import { PeopleCountComponent } from './people-count.component';

/** How many go to an event, and how many would like to, side by side. Nobody is no news. */
@Component({
  selector: 'nv-event-attendance',
  template: `
    @if (attending(); as count) {
      <nv-people-count kind="attending" [type]="attendingIndicator()!.type" [count]="count" />
    }
    @if (interested(); as count) {
      <nv-people-count kind="interested" [type]="wishlistIndicator()!.type" [count]="count" />
    }
  `,
  styles: `
    :host {
      display: flex;
    }

    nv-people-count {
      flex-direction: column;
      width: 50%;
      padding: var(--nv-space-3) var(--nv-space-4);
      text-align: center;
    }

    nv-people-count + nv-people-count {
      border-inline-start: 1px solid var(--nv-line);
    }
  `,
  imports: [PeopleCountComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventAttendanceComponent {
  readonly attendingIndicator = input<AttendanceIndicator>();
  readonly wishlistIndicator = input<AttendanceIndicator>();
  readonly soldTicketsCount = input<number>();
  readonly soldFriendsTicketsCount = input<number>();
  readonly userFavouritesCount = input<number>();
  readonly friendsFavouritesCount = input<number>();
  /**
   * Has the keys that countPeople looks up, so it can choose between everybody and friends by
   * name.
   */
  private readonly counts = computed(() => ({
    soldTicketsCount: this.soldTicketsCount(),
    soldFriendsTicketsCount: this.soldFriendsTicketsCount(),
    userFavouritesCount: this.userFavouritesCount(),
    friendsFavouritesCount: this.friendsFavouritesCount(),
  }));
  /**
   * Undefined without an indicator or below its lower limit: with a limit of 5, 4 people show
   * nothing and 5 are shown. The template hides 0 too, and may write attendingIndicator()! because
   * a count exists only with an indicator.
   */
  protected readonly attending = computed(() =>
    countPeople('attending', this.attendingIndicator(), this.counts()),
  );
  protected readonly interested = computed(() =>
    countPeople('interested', this.wishlistIndicator(), this.counts()),
  );
}

/*
 * Flips the heart as soon as it is tapped, dispatches the matching action and settles the state
 * when the answer for the same event comes back. `known` holds what the input says, `favorised` is
 * the writable state on top of it, and `waiting` counts the taps without an answer. Answers arrive
 * on the action stream that the whole app shares, so every instance has to pick out its own.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { heart, heartOutline } from 'ionicons/icons';
import { EventsActions } from '../../store/actions/events.actions';
import { ToastActions } from '../../store/actions/toast.actions';
import { EventItem } from '../../store/model/event';

const { addFavourite, addFavouriteSuccess, addFavouriteError } = EventsActions;
const { removeFavourite, removeFavouriteSuccess, removeFavouriteError } = EventsActions;

/** How the heart stands after each answer, and which words tell so. */
const ANSWERS = {
  [addFavouriteSuccess.type]: { favorised: true, text: 'performance.toast.favourites.add' },
  [removeFavouriteSuccess.type]: { favorised: false, text: 'performance.toast.favourites.remove' },
  [addFavouriteError.type]: { favorised: false, text: 'performance.toast.favourites.error' },
  [removeFavouriteError.type]: { favorised: true, text: 'performance.toast.favourites.error' },
};

/** Puts an event on the wish list, or takes it off. The heart does not wait for the answer. */
@Component({
  selector: 'nv-favourite-button',
  templateUrl: './favourite-button.component.html',
  styleUrl: './favourite-button.component.scss',
  imports: [IonButton, IonIcon, TranslatePipe],
  host: { '[class.large]': "size() === 'large'" },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FavouriteButtonComponent {
  readonly eventItem = input.required<EventItem>();
  readonly size = input<'large'>();
  private readonly store = inject(Store);
  /**
   * A missing `favorised` counts as false, so a change from undefined to false is no news either.
   */
  private readonly known = computed(
    () => ({ id: this.eventItem().id, favorised: !!this.eventItem().favorised }),
    // News about the event that say nothing about its heart leave a tap as it is.
    { equal: (a, b) => a.id === b.id && a.favorised === b.favorised },
  );
  /**
   * A tap or an answer may overwrite this, until `known` changes and its value takes over again.
   */
  protected readonly favorised = linkedSignal(() => this.known().favorised);
  private waiting = 0;

  constructor() {
    addIcons({ heart, heartOutline });
    // `takeUntilDestroyed` without an argument needs an injection context, so the subscription has
    // to be made in the constructor.
    inject(Actions)
      .pipe(
        ofType(
          addFavouriteSuccess,
          addFavouriteError,
          removeFavouriteSuccess,
          removeFavouriteError,
        ),
        takeUntilDestroyed(),
      )
      .subscribe(({ type, eventItem }) => {
        // With no tap open, the answer belongs to another button for the same event; going on
        // would show its toast twice and take `waiting` below zero.
        if (!this.waiting || eventItem.id !== this.eventItem().id) return;
        const { favorised, text } = ANSWERS[type];
        // After quick taps the last answer tells how it stands.
        if (!--this.waiting) this.favorised.set(favorised);
        this.presentToast(text);
      });
  }

  protected markAsFavourite(tap: Event): void {
    // The card beneath would open.
    tap.stopPropagation();
    tap.preventDefault();
    // Has to be chosen before the flip below, which turns the value it depends on.
    const change = this.favorised() ? removeFavourite : addFavourite;
    this.favorised.update((favorised) => !favorised);
    // Counted before the dispatch, so that even an answer that came at once would find its tap.
    // Two quick taps on an empty heart make it 2: the first answer lowers it to 1 and leaves the
    // heart alone, the second lowers it to 0 and sets it.
    this.waiting++;
    this.store.dispatch(change({ eventItem: this.eventItem() }));
  }

  private presentToast(message: string): void {
    this.store.dispatch(
      ToastActions.create({ options: { message, position: 'top', duration: 1800 } }),
    );
  }
}

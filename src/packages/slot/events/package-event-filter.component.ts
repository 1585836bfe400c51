/*
 * Turns typing in a search field into requests for the store's list of other events. Each input
 * event stores the term, then starts a search, empties the list or does nothing more, depending on
 * the length. The parent hears of the first two through outputs, while the results arrive through
 * the store, so nothing is returned here.
 */
import {
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  OnInit,
  output,
  signal,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { closeCircle } from 'ionicons/icons';
import { EventProvider } from '../../../discovery/events/data/event.provider';
import { defaultEventListQuery } from '../../../store/model/event-query';
import { Id } from '../../../store/model/key';

/**
 * Counted in characters: "ad" sends nothing, "adm" does.
 */
const SHORTEST_TERM = 3;

/** Searches all events that a slot may hold. What it finds are the store's "other events". */
@Component({
  selector: 'nv-package-event-filter',
  template: `
    <input
      #field
      type="search"
      enterkeyhint="search"
      autocomplete="off"
      [value]="searchbarInput()"
      [placeholder]="'button.search' | translate"
      [attr.aria-label]="'button.search' | translate"
      (input)="onInput(field.value)"
      (keydown.enter)="field.blur()"
    />
    @if (searchbarInput()) {
      <button
        type="button"
        [attr.aria-label]="'search.clear' | translate"
        (click)="clear(); field.focus()"
      >
        <ion-icon name="close-circle" aria-hidden="true" />
      </button>
    }
  `,
  styleUrl: './package-event-filter.component.scss',
  host: { role: 'search' },
  imports: [IonIcon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PackageEventFilterComponent implements OnInit {
  readonly packageItemId = input.required<Id>();
  readonly nvSearched = output();
  readonly nvReset = output();
  private readonly eventProvider = inject(EventProvider);
  protected readonly searchbarInput = signal('');

  constructor() {
    addIcons({ closeCircle });
  }

  ngOnInit(): void {
    // Other screens fill the same list.
    this.eventProvider.clearOther();
  }

  /**
   * One or two characters change neither the list nor the parent's state, so earlier results stay
   * while the user shortens a term.
   */
  protected onInput(term: string): void {
    this.searchbarInput.set(term);
    if (term.length >= SHORTEST_TERM) {
      // The parent learns of the search before the request starts.
      this.nvSearched.emit();
      this.search();
    } else if (!term) {
      this.eventProvider.clearOther();
      this.nvReset.emit();
    }
  }

  /**
   * Goes through onInput so that field, list and parent are reset together.
   */
  clear(): void {
    this.onInput('');
  }

  /**
   * Takes the term from the signal and checks no length, so it can be repeated as a retry with the
   * same term.
   */
  search(): void {
    const queryData = {
      packageItemId: this.packageItemId(),
      keywords: this.searchbarInput(),
      applyuserregion: false,
      eventvisibility: ['QUERYITEM', 'PACKAGE'],
    };
    const eventFilter = defaultEventListQuery();
    this.eventProvider.fetchOther$({ eventFilter, queryData, defaultUri: '/events' }).subscribe();
  }
}

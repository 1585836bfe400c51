/*
 * Takes what the visitor types and turns it into search actions; the results return through the
 * store and are drawn by SearchResultsComponent. The text lives twice, as typed in a local signal
 * and trimmed in the action that is dispatched. There is no delay between keys: the page relies on
 * the effect for fetch to drop older requests. Giving up runs in two steps, first the cancellation
 * and a moment later the clearing.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import type { AnimationBuilder } from '@ionic/angular';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { closeCircle, search } from 'ionicons/icons';
import { SearchActions } from '../../store/actions/search.actions';
import { SearchSelectors } from '../../store/selectors/search.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { BackButtonComponent } from '../../ui/back-button/back-button.component';
import { BackgroundDirective } from '../../ui/directives/background.directive';
import { DynamicHeaderDirective } from '../../ui/directives/dynamic-header.directive';
import { SearchResultsComponent } from './search-results.component';

/** Shorter terms would find half the season. */
const SHORTEST_TERM = 3;
/** Milliseconds in which what was typed is still there for statistics. */
const CANCEL_DELAY = 100;

/** Finds events, houses and lists by any word. */
@Component({
  selector: 'nv-search',
  templateUrl: './search.page.html',
  styleUrl: './search.page.scss',
  imports: [
    BackButtonComponent,
    BackgroundDirective,
    DynamicHeaderDirective,
    IonButtons,
    IonContent,
    IonHeader,
    IonIcon,
    IonToolbar,
    SearchResultsComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class SearchPage {
  /** Where the way back leads when no page lies before this one. */
  readonly defaultHref = input<string>();
  readonly routerAnimation = input<AnimationBuilder>();
  private readonly store = inject<Store<RootState>>(Store);
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');
  protected readonly element = inject<ElementRef<HTMLElement>>(ElementRef);
  /** Whoever comes back from a hit finds the hits again. */
  protected readonly term = signal(readNow(this.store, SearchSelectors.selectSearchTerm));

  constructor() {
    addIcons({ closeCircle, search });
    // The input element does not exist while the constructor runs, so the required field can be
    // read only after rendering. With a term restored from the store the focus is left alone.
    afterNextRender(() => {
      if (!this.term()) this.field().nativeElement.focus();
    });
  }

  protected onInput(value: string): void {
    // The text is kept as typed, spaces included; trimming it here would take away a space in the
    // middle of typing two words.
    this.term.set(value);
    const searchTerm = value.trim();
    // "ab " has two letters after trimming and sends nothing, while "abc" starts a search. One or
    // two letters do not clear either, so the hits of the last search stay until the field is
    // empty or holds nothing but spaces.
    if (searchTerm.length >= SHORTEST_TERM)
      this.store.dispatch(SearchActions.fetch({ searchTerm }));
    else if (!searchTerm) this.store.dispatch(SearchActions.clear());
  }

  protected onClear(): void {
    // Takes the same path as emptying the field by hand, so the store is cleared too.
    this.onInput('');
    this.field().nativeElement.focus();
  }

  /** For a search that is given up, without a hit. */
  onCancel(): void {
    // This has to come before the clearing, so that whoever handles the cancellation still finds
    // the term and its state in the store.
    this.store.dispatch(SearchActions.cancelled());
    setTimeout(() => {
      this.store.dispatch(SearchActions.hide());
      this.forget();
    }, CANCEL_DELAY);
  }

  /**
   * Empties the field and the store together. The clear action also stops a request under way, so
   * a late answer cannot bring hits back.
   */
  protected forget(): void {
    this.term.set('');
    this.store.dispatch(SearchActions.clear());
  }
}

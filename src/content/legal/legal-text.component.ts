/*
 * Shows a legal text from the store and asks for it to be loaded whenever the component starts.
 * load dispatches the fetch, the text comes back through a selector, and a failure comes through
 * the action stream, which sets hasFailed. Text and failure are kept apart, so a failed reload
 * doesn't clear the text here.
 */
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  OnInit,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { filter } from 'rxjs';
import { SaleschannelActions } from '../../store/actions/saleschannel.actions';
import { SafeHtmlPipe } from '../../store/format/safe-html.pipe';
import { LegalTextType } from '../../store/model/legal';
import { SaleschannelSelectors } from '../../store/selectors/saleschannel.selectors';
import { follow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { BackButtonComponent } from '../../ui/back-button/back-button.component';
import { CloseButtonComponent } from '../../ui/close-button/close-button.component';
import { DynamicHeaderDirective } from '../../ui/directives/dynamic-header.directive';
import { FailedNoteComponent } from '../../ui/failed-note/failed-note.component';

/** The edition's terms and conditions or its privacy policy, as a page and as a sheet. */
@Component({
  selector: 'nv-legal',
  templateUrl: './legal-text.component.html',
  styleUrl: './legal-text.component.scss',
  imports: [
    BackButtonComponent,
    CloseButtonComponent,
    DynamicHeaderDirective,
    FailedNoteComponent,
    IonButtons,
    IonContent,
    IonHeader,
    IonSpinner,
    IonToolbar,
    SafeHtmlPipe,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class LegalTextComponent implements OnInit {
  readonly legalTextType = input<LegalTextType>('TERMS_AND_CONDITIONS');
  private readonly store = inject<Store<RootState>>(Store);
  protected readonly page = inject<ElementRef<HTMLElement>>(ElementRef);
  /**
   * As a page, the active route names this very class; inside a sheet the injected route belongs
   * to something else.
   */
  protected readonly isModal = inject(ActivatedRoute).component !== LegalTextComponent;
  protected readonly hasFailed = signal(false);
  protected readonly text = follow(this.store, () =>
    SaleschannelSelectors.selectLegalText(this.legalTextType()),
  );

  constructor() {
    // Subscribing in the constructor comes before the dispatch in ngOnInit, so even an immediate
    // error is heard. takeUntilDestroyed without an argument also needs this injection context.
    inject(Actions)
      .pipe(
        ofType(SaleschannelActions.fetchLegalTextError),
        filter(({ legalTextType }) => legalTextType === this.legalTextType()),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.hasFailed.set(true));
  }

  ngOnInit(): void {
    // Inputs are bound by now. Called from the constructor, load would ask for the default terms
    // even where the privacy policy was wanted.
    this.load();
  }

  protected load(): void {
    // Another try starts without the failure of the last one.
    this.hasFailed.set(false);
    this.store.dispatch(
      SaleschannelActions.fetchLegalText({ legalTextType: this.legalTextType() }),
    );
  }

  protected dismiss(): void {
    // Where no ion-modal surrounds the element, closest gives null and nothing happens.
    void this.page.nativeElement.closest('ion-modal')?.dismiss();
  }
}

/*
 * Shows a list of titles with texts from one of two sources, chosen by whether an info file is
 * named. The edition's questions are requested by an action and read back from the store; a file
 * is fetched directly and kept in a signal of the component. Both end in the same list of entries,
 * which is undefined while there is nothing to show yet. Failures of both raise one flag, and
 * loading again clears it.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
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
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { addCircleOutline, closeCircle } from 'ionicons/icons';
import { map } from 'rxjs';
import { LinkService } from '../../core/navigation/link.service';
import { Overlays } from '../../core/overlay/overlays';
import { LEGAL_TEXT } from '../../core/ports/legal-text';
import { InfoTextProvider } from '../../core/texts/info-text.provider';
import { SaleschannelActions } from '../../store/actions/saleschannel.actions';
import { SafeHtmlPipe } from '../../store/format/safe-html.pipe';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { SaleschannelSelectors } from '../../store/selectors/saleschannel.selectors';
import { RootState } from '../../store/state/root.state';
import { BackButtonComponent } from '../../ui/back-button/back-button.component';
import { CloseButtonComponent } from '../../ui/close-button/close-button.component';
import { DynamicHeaderDirective } from '../../ui/directives/dynamic-header.directive';
import { FailedNoteComponent } from '../../ui/failed-note/failed-note.component';
import { ForwardArrowComponent } from '../../ui/forward-arrow/forward-arrow.component';

/**
 * The common shape of both sources: question and answer, or header and content, become title and
 * text.
 */
interface Entry {
  title?: string;
  text?: string;
}

/** The terms and conditions have a screen of their own. */
const TERMS = '8';

/** Questions and answers: the edition's, or those of one package or membership. */
@Component({
  selector: 'nv-faq',
  templateUrl: './faq.component.html',
  styleUrl: './faq.component.scss',
  imports: [
    BackButtonComponent,
    CloseButtonComponent,
    DynamicHeaderDirective,
    FailedNoteComponent,
    ForwardArrowComponent,
    IonButtons,
    IonContent,
    IonHeader,
    IonIcon,
    IonSpinner,
    IonTitle,
    IonToolbar,
    SafeHtmlPipe,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class FaqComponent implements OnInit {
  /** The info file of a package or a membership; without one the edition's questions come. */
  readonly file = input<string>();
  /**
   * booleanAttribute lets the bare attribute count as true and the string "false" as false.
   */
  readonly expanded = input(false, { transform: booleanAttribute });
  private readonly store = inject<Store<RootState>>(Store);
  private readonly infoTexts = inject(InfoTextProvider);
  private readonly overlays = inject(Overlays);
  private readonly links = inject(LinkService);
  private readonly loadLegalText = inject(LEGAL_TEXT);
  /**
   * The config signal is read once here, so the component keeps the values from its creation.
   */
  private readonly config = inject(SALESCHANNEL_CONFIG)();
  private readonly faqs = this.store.selectSignal(SaleschannelSelectors.selectFAQs);
  /**
   * Stays undefined until a file has arrived. An empty array means that the file came but had no
   * entries left after the filter.
   */
  private readonly blocks = signal<Entry[] | undefined>(undefined);
  protected readonly page = inject<ElementRef<HTMLElement>>(ElementRef);
  /**
   * As a routed page, the component gets the route it was created for, whose component is this
   * class. In an overlay the injected route belongs to something else, so the comparison tells the
   * two apart.
   */
  protected readonly isModal = inject(ActivatedRoute).component !== FaqComponent;
  protected readonly hasFailed = signal(false);
  /**
   * The wish to be expanded counts only together with a file; the edition's questions ignore it.
   */
  protected readonly isExpanded = computed(() => !!this.file() && this.expanded());
  /**
   * Follows the file input and whichever source belongs to it. The optional call passes undefined
   * on while the store has no questions, so waiting and an empty list stay distinct.
   */
  protected readonly entries = computed<Entry[] | undefined>(() =>
    this.file()
      ? this.blocks()
      : this.faqs()?.map(({ question, answer }) => ({ title: question, text: answer })),
  );

  constructor() {
    addIcons({ addCircleOutline, closeCircle });
    // The error action is heard from the whole store, so it marks a failure only where the
    // edition's questions are shown. The subscription is made in the constructor because
    // takeUntilDestroyed needs the injection context, and it is thus in place before ngOnInit
    // sends the request.
    inject(Actions)
      .pipe(ofType(SaleschannelActions.fetchFAQsError), takeUntilDestroyed())
      .subscribe(() => this.hasFailed.set(!this.file()));
  }

  /**
   * Inputs are not set yet in the constructor, so the choice of source has to wait until here.
   */
  ngOnInit(): void {
    this.load();
  }

  /**
   * Serves the first load as well as a repeated one. The flag is lowered first, so that an earlier
   * failure does not stand beside the new attempt.
   */
  protected load(): void {
    this.hasFailed.set(false);
    const file = this.file();
    if (file) this.loadFile(file);
    else this.store.dispatch(SaleschannelActions.fetchFAQs());
  }

  /**
   * The injected token is a function and is called at this point, so the legal text component is
   * not asked for before somebody wants the terms.
   */
  protected openTerms(): void {
    void this.overlays.openSheet({
      component: this.loadLegalText(),
      componentProps: { legalTextType: 'TERMS_AND_CONDITIONS' },
    });
  }

  protected openPrintableTerms(): void {
    void this.links.open(this.config.TC_LINK);
  }

  /**
   * Looks upwards for the modal around the component. As a routed page there is none, and nothing
   * happens.
   */
  protected dismiss(): void {
    void this.page.nativeElement.closest('ion-modal')?.dismiss();
  }

  /**
   * The blocks of the sales channel are merged in before the filter, so whatever is merged under
   * topic 8 is dropped with it. From the topics 8 "Terms" and 1 "Who?" one entry remains, titled
   * Who?
   */
  private loadFile(file: string): void {
    this.infoTexts
      .getFile$(file)
      .pipe(map((content) => this.infoTexts.mergeSalesChannelContentBlocks(content)))
      .subscribe({
        next: (blocks) =>
          this.blocks.set(
            blocks
              .filter(({ topic }) => topic !== TERMS)
              .map(({ header, content }) => ({ title: header, text: content })),
          ),
        error: () => this.hasFailed.set(true),
      });
  }
}

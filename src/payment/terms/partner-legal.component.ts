/*
 * Shows what is known about a partner beside texts loaded from transfer.json, in a component that
 * can close the modal around it. The partner comes in as an input, while the texts start as an
 * empty object and fill a signal once the file has arrived. A failed load goes to the ErrorHandler
 * and leaves the texts empty.
 */
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  ErrorHandler,
  inject,
  input,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe } from '@ngx-translate/core';
import { InfoTextProvider } from '../../core/texts/info-text.provider';
import { SafeHtmlPipe } from '../../store/format/safe-html.pipe';
import { PartnerInformation } from '../../store/model/event';
import { CloseButtonComponent } from '../../ui/close-button/close-button.component';

/**
 * Both are optional, so that an empty object is valid before the file arrives and when it holds
 * nothing.
 */
interface TransferTexts {
  transferaccept1?: string;
  transferaccept2?: string;
}

/** Who gets the visitor's data, and why. */
@Component({
  selector: 'nv-partner-legal',
  templateUrl: './partner-legal.component.html',
  styleUrl: './partner-legal.component.scss',
  imports: [
    CloseButtonComponent,
    IonButtons,
    IonContent,
    IonHeader,
    IonTitle,
    IonToolbar,
    SafeHtmlPipe,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PartnerLegalComponent {
  readonly partner = input<PartnerInformation>();
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /** The partner's box doesn't wait for them. */
  protected readonly legalText = signal<TransferTexts>({});

  constructor() {
    const errorHandler = inject(ErrorHandler);
    // takeUntilDestroyed without an argument needs an injection context, so this chain has to be
    // built in the constructor.
    inject(InfoTextProvider)
      .getFile$<TransferTexts | null>('transfer.json')
      .pipe(takeUntilDestroyed())
      .subscribe({
        // A file that yields null becomes an empty object: the signal never holds null.
        next: (texts) => this.legalText.set(texts ?? {}),
        error: (error) => errorHandler.handleError(error),
      });
  }

  /**
   * Looks upwards from the component's own element. Outside of a modal closest finds null, and
   * nothing happens.
   */
  protected dismiss(): void {
    void this.host.closest('ion-modal')?.dismiss();
  }
}

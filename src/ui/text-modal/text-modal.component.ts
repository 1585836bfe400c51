/*
 * Takes a heading and a text for its template and can close the modal it is shown in. It finds
 * that modal through the DOM, from its own element upwards, so whoever opens it need not pass in a
 * reference or a callback.
 */
import { ChangeDetectionStrategy, Component, ElementRef, inject, input } from '@angular/core';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe } from '@ngx-translate/core';
import { SafeHtmlPipe } from '../../store/format/safe-html.pipe';
import { CloseButtonComponent } from '../close-button/close-button.component';
import { DynamicHeaderDirective } from '../directives/dynamic-header.directive';
import { TitleComponent } from '../title/title.component';

/** A long text to read: a description, a synopsis, the programme of a concert. */
@Component({
  selector: 'nv-text-modal',
  templateUrl: './text-modal.component.html',
  styleUrl: './text-modal.component.scss',
  imports: [
    CloseButtonComponent,
    DynamicHeaderDirective,
    IonButtons,
    IonContent,
    IonHeader,
    IonItem,
    IonLabel,
    IonTitle,
    IonToolbar,
    SafeHtmlPipe,
    TitleComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TextModalComponent {
  /** A text, or the key of one. */
  readonly heading = input<string>();
  readonly text = input<string>();
  /**
   * The component's own element, the place where the search for the surrounding modal begins.
   */
  protected readonly host = inject<ElementRef<HTMLElement>>(ElementRef);

  dismiss(): void {
    // Outside an `ion-modal` the search gives null and the call does nothing. The promise is
    // dropped, so callers do not learn when the modal has gone.
    void this.host.nativeElement.closest('ion-modal')?.dismiss();
  }
}

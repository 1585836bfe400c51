/*
 * Shows the details of one venue, wherever it is placed. The id comes from an input when a parent
 * or a sheet supplies it, otherwise from the route, and injectHost() resolves it to the venue that
 * the template uses. When the page stands in a sheet, it can close the modal around it.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
} from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe } from '@ngx-translate/core';
import { SafeHtmlPipe } from '../../../store/format/safe-html.pipe';
import { Id } from '../../../store/model/key';
import { BackButtonComponent } from '../../../ui/back-button/back-button.component';
import { CloseButtonComponent } from '../../../ui/close-button/close-button.component';
import { BackgroundDirective } from '../../../ui/directives/background.directive';
import { FailedNoteComponent } from '../../../ui/failed-note/failed-note.component';
import { ImageSliderComponent } from '../../../ui/image-slider/image-slider.component';
import { injectHost } from '../data/host-of';
import { MapDisplayComponent } from '../map-display/map-display.component';

/** A venue in pictures and words, and how to reach it: a page, a part of one, or a sheet. */
@Component({
  selector: 'nv-page-host-detail',
  templateUrl: './host-detail.page.html',
  styleUrl: './host-detail.page.scss',
  imports: [
    BackButtonComponent,
    BackgroundDirective,
    CloseButtonComponent,
    FailedNoteComponent,
    ImageSliderComponent,
    IonButtons,
    IonContent,
    IonHeader,
    IonSpinner,
    IonTitle,
    IonToolbar,
    MapDisplayComponent,
    SafeHtmlPipe,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class HostDetailPage {
  /**
   * Left undefined when the router opens the page by its own path; the id then comes from the
   * route.
   */
  readonly hostId = input<Id>();
  readonly embedded = input(false, { transform: booleanAttribute });
  readonly isModal = input(false, { transform: booleanAttribute });
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly params = inject(ActivatedRoute).snapshot.paramMap;
  /**
   * The computed delays reading the input, which has no value yet while the fields are
   * initialised, and follows it if it changes later. Because of ??, an id of 0 from the input is
   * kept and does not fall back to the route.
   */
  protected readonly venue = injectHost(
    computed(() => this.hostId() ?? Number(this.params.get('hostId'))),
  );

  dismiss(): void {
    // Looks upwards from its own element for the enclosing modal, so it needs no reference to
    // whoever opened it. Outside a modal nothing is found and the call does nothing.
    void this.element.closest('ion-modal')?.dismiss();
  }
}

/*
 * Shows one query item as a page or inside a modal. The id input feeds injectShownItem, which
 * loads the record and keeps it in a signal; text, picture and goal are computed from that record
 * and are undefined while it is missing. Leaving goes through navigateTo, which closes a
 * surrounding modal first.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  numberAttribute,
  signal,
} from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { SafeHtmlPipe } from '../../store/format/safe-html.pipe';
import { Image } from '../../store/model/image';
import { BackButtonComponent } from '../../ui/back-button/back-button.component';
import { DynamicHeaderDirective } from '../../ui/directives/dynamic-header.directive';
import { FailedNoteComponent } from '../../ui/failed-note/failed-note.component';
import { ImageComponent } from '../../ui/image/image.component';
import { SessionWaitComponent } from '../../ui/session-wait/session-wait.component';
import { injectShownItem } from '../item/shown-item';

/** A text to read, with a picture and a button that leads on. */
@Component({
  selector: 'nv-page-generic-info-page',
  templateUrl: './generic-info.page.html',
  styleUrl: './generic-info.page.scss',
  imports: [
    BackButtonComponent,
    DynamicHeaderDirective,
    FailedNoteComponent,
    ImageComponent,
    IonButton,
    IonButtons,
    IonContent,
    IonHeader,
    IonSkeletonText,
    IonTitle,
    IonToolbar,
    SafeHtmlPipe,
    SessionWaitComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class GenericInfoPage {
  readonly isModal = input(false, { transform: booleanAttribute });
  /**
   * An id given as text becomes a number, '7' turning into 7. Text that is no number becomes NaN,
   * the same as an id that was not set.
   */
  readonly queryItemId = input(NaN, { transform: numberAttribute });
  private readonly router = inject(Router);
  protected readonly element = inject<ElementRef<HTMLElement>>(ElementRef);
  protected readonly shown = injectShownItem(this.queryItemId);
  protected readonly item = this.shown.item;
  protected readonly didEnter = signal(false);

  protected readonly text = computed(() => this.item()?.appearanceInApp?.textContent);
  /**
   * Needs showImageOnDetailPage and either a main image or a text. A mainImage without src gives
   * way to the first of images; if there is none either, the result is still an object, with src
   * undefined.
   */
  protected readonly picture = computed((): Partial<Image> | undefined => {
    const { appearanceInApp, mainImage, images } = this.item() ?? {};
    if (!appearanceInApp?.showImageOnDetailPage || !(mainImage || this.text())) return undefined;
    return mainImage?.src ? mainImage : { src: images?.[0] };
  });
  /** Cards name this page as their goal. From here that would lead nowhere. */
  protected readonly goal = computed(() => {
    const { id, appRoute, ctaButtonLabel } = this.item() ?? {};
    // With id 7, 'info-page', '/info-page/7' and 'info-page/7/' count as this page, while
    // 'info-page/8' and 'info-page/70' do not, because the pattern must reach the end of the
    // route. A missing route is tested as empty text and then returned as undefined.
    const isHere = new RegExp(`(^|/)info-page(/${id})?/?$`).test(appRoute ?? '');
    return ctaButtonLabel && !isHere ? appRoute : undefined;
  });

  ionViewDidEnter(): void {
    this.didEnter.set(true);
  }

  /**
   * Waits for the modal to be dismissed before it navigates. Leading slashes are cut and one is
   * put back, so 'performances/5' and '//performances/5' both become '/performances/5'.
   */
  protected async navigateTo(route: string): Promise<void> {
    if (this.isModal()) await this.closeModal();
    await this.router.navigateByUrl(`/${route.replace(/^\/+/, '')}`);
  }

  private async closeModal(): Promise<void> {
    await this.element.nativeElement.closest('ion-modal')?.dismiss();
  }
}

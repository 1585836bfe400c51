/*
 * Shows the configured slides in a carousel and leads from them into the app. Leaving runs through
 * goToHome: it raises isLeaving, stores that the intro was shown, lets IntroEnding greet the
 * visitor and then replaces the page by the address asked for first. The device's back button
 * steps back through the slides and, from the first one, takes the same way out. If the page is
 * destroyed without goToHome, the destroy callback finishes the intro instead.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ErrorHandler,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { arrowForward } from 'ionicons/icons';
import { SwiperOptions } from 'swiper/types';
import { INITIAL_HREF } from '../../core/navigation/initial-href';
import { Overlays } from '../../core/overlay/overlays';
import { StorageService } from '../../core/storage/storage.service';
import { LocalePipe } from '../../store/format/locale.pipe';
import { PlatformPipe } from '../../store/format/platform.pipe';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { INTRO_SHOWN } from '../../store/model/storage-keys';
import { CarouselComponent } from '../../ui/carousel/carousel.component';
import { FooterComponent } from '../../ui/footer/footer.component';
import { StartPictureService } from '../home/start-picture.service';
import LegalTextComponent from '../legal/legal-text.component';
import { IntroEnding } from './intro-ending';

/** What the app can do, for those who open it for the first time. */
@Component({
  selector: 'nv-intro',
  templateUrl: './default-intro.page.html',
  styleUrl: './default-intro.page.scss',
  imports: [
    CarouselComponent,
    FooterComponent,
    IonButton,
    IonContent,
    IonHeader,
    IonIcon,
    IonSpinner,
    LocalePipe,
    PlatformPipe,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class DefaultIntroPage {
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  private readonly platform = inject(Platform);
  private readonly navigation = inject(NavController);
  private readonly storage = inject(StorageService);
  private readonly overlays = inject(Overlays);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly ending = inject(IntroEnding);
  private readonly carousel = viewChild(CarouselComponent);
  /** It lies on top of the screen that the visitor has asked for. */
  private readonly firstAddress = inject(Router)
    .currentNavigation()
    ?.previousNavigation?.finalUrl?.toString();

  protected readonly appName = computed(() => this.saleschannelConfig().AppName);
  /**
   * The setting may also be something other than a list, such as true, which then gives no slides.
   */
  protected readonly slides = computed(() => {
    const { onboarding } = this.saleschannelConfig().APP_CONFIG;
    return Array.isArray(onboarding) ? onboarding : [];
  });
  protected readonly mockup = this.platform.is('tablet') ? 'mockupTablet' : 'mockupPhone';
  protected readonly options: SwiperOptions = {
    cssMode: true,
    slidesPerView: 1,
    pagination: { clickable: true },
  };
  protected readonly isEnd = signal(false);
  protected readonly isLeaving = signal(false);

  constructor() {
    addIcons({ arrowForward });
    void inject(StartPictureService).hide({ isOnboarding: true });
    // Ionic runs handlers with higher numbers first and its own navigation at 0, so the page gets
    // the press before the router would go back.
    const backButton = this.platform.backButton.subscribeWithPriority(3, (next) =>
      this.goBack(next),
    );
    // Once isLeaving is set, finishing is up to IntroEnding. The question for the city can outlive
    // this page, and finishing here would end the intro while it is still open.
    inject(DestroyRef).onDestroy(() => {
      backButton.unsubscribe();
      // The browser's own button leads out as well, and links wait for the end.
      if (!this.isLeaving()) this.ending.finish();
    });
  }

  protected onSlideChange(): void {
    this.isEnd.set(!!this.carousel()?.isEnd);
  }

  protected goToNextSlide(): void {
    this.carousel()?.slideNext();
  }

  protected async openDs(): Promise<void> {
    await this.overlays.openSheet({
      component: LegalTextComponent,
      componentProps: { legalTextType: 'PRIVACY_POLICY' },
    });
  }

  protected async goToHome(): Promise<void> {
    // Waiting for the session alone can take four seconds, and a second tap meanwhile would store,
    // greet and navigate twice.
    if (this.isLeaving()) return;
    this.isLeaving.set(true);
    // Where it can't be kept, the visitor is only welcomed again.
    await this.storage
      .set(INTRO_SHOWN, true)
      .catch((error: unknown) => this.errorHandler.handleError(error));
    // Awaited before the page goes, so that the greeting or the question is already up when the
    // next screen comes.
    await this.ending.greet();
    await this.dismiss();
  }

  private async dismiss(): Promise<void> {
    // Without an earlier navigation there is no address to return to, and INITIAL_HREF takes its
    // place. Replacing the history entry keeps the browser's back button from returning to the
    // intro.
    await this.navigation.navigateRoot(this.firstAddress ?? `/${INITIAL_HREF}`, {
      replaceUrl: true,
    });
  }

  private async goBack(next: () => void): Promise<void> {
    // An open overlay gets the press through next. Otherwise index 2 goes back to slide 1, while
    // index 0 or a missing carousel leaves the intro.
    if (await (await this.overlays.modal()).getTop()) return next();
    if (this.carousel()?.activeIndex) this.carousel()?.slidePrev();
    else await this.goToHome();
  }
}

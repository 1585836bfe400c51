import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Platform } from '@ionic/angular/platform';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { ErrorProvider } from '../../core/errors/error.provider';
import { ToastActions } from '../../store/actions/toast.actions';
import { TokenStates } from '../../store/model/account.enums';
import { ErrorContext } from '../../store/model/api-error';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { UserSelectors } from '../../store/selectors/user.selectors';
import { RootState } from '../../store/state/root.state';
import { BackButtonComponent } from '../../ui/back-button/back-button.component';
import { CarouselComponent } from '../../ui/carousel/carousel.component';
import { DynamicHeaderDirective } from '../../ui/directives/dynamic-header.directive';
import { LegalNoticeComponent } from './legal-notice/legal-notice.component';
import { LoginStore } from './login.store';
import { EmailStepComponent } from './steps/email-step.component';
import { PasswordStepComponent } from './steps/password-step.component';
import { RegistrationStepComponent } from './steps/registration-step.component';
import { TokenStepComponent } from './steps/token-step.component';
import { createWelcomeToast } from './welcome-toast';

/**
 * The sheet through which a visitor logs in or creates an account. It closes its modal with
 * `authenticated`.
 */
@Component({
  selector: 'nv-login',
  templateUrl: './login.component.html',
  styleUrl: './login.component.scss',
  imports: [
    BackButtonComponent,
    CarouselComponent,
    DynamicHeaderDirective,
    EmailStepComponent,
    IonButton,
    IonButtons,
    IonContent,
    IonHeader,
    IonIcon,
    IonToolbar,
    LegalNoticeComponent,
    NgTemplateOutlet,
    PasswordStepComponent,
    RegistrationStepComponent,
    TokenStepComponent,
    TranslatePipe,
  ],
  providers: [LoginStore],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoginComponent {
  readonly showCloseButton = input(true);
  readonly showSkipButton = input(false);
  protected readonly TokenStates = TokenStates;
  protected readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  protected readonly icon = inject(SALESCHANNEL_CONFIG)().APP_CONFIG.icons?.['login'];
  protected readonly newsletterOptIn = signal(true);
  /** The steps change by their buttons; taps belong to what stands on them. */
  protected readonly sliderOptions = {
    allowTouchMove: false,
    simulateTouch: false,
    preventClicks: false,
    preventClicksPropagation: false,
  };
  protected readonly store = inject(LoginStore);
  private readonly appStore = inject<Store<RootState>>(Store);
  private readonly errorProvider = inject(ErrorProvider);
  private readonly slider = viewChild.required<CarouselComponent<unknown>>('signupSlider');
  private readonly content = viewChild.required(IonContent);
  private readonly secondStep = viewChild<ElementRef<HTMLElement>>('secondStep');
  private readonly authenticated = this.appStore.selectSignal(AuthSelectors.authenticated);
  private readonly user = this.appStore.selectSignal(AuthSelectors.selectUser);
  private readonly verifiedEmailRequired = this.appStore.selectSignal(
    UserSelectors.verifiedEmailRequired,
  );

  constructor() {
    this.registerBackButtonAction();
    effect(() => {
      if (this.authenticated()) untracked(() => this.welcome());
    });
    effect(() => {
      const error = this.store.errorResponse();
      if (error) void this.errorProvider.presentErrorAlert(error, ErrorContext.LOGIN);
    });
    effect(() => {
      if (this.store.tokenState()) this.slider().slideNext();
    });
    effect(() => {
      if (this.store.currentStep() === 2 && !this.store.isFirstStepLoading()) this.enterStep();
    });
  }

  protected slideWillChange(): void {
    this.store.changeStep(this.slider().isEnd ? 2 : 1);
    // Each step begins with its heading, however far down the one before was read.
    void this.content().scrollToTop();
  }

  protected handleBackButton(): void {
    if (this.store.currentStep() === 2) this.slider().slidePrev();
    else this.dismiss();
  }

  /** Its own modal: a legal text may lie on top. */
  protected dismiss(authenticated = false): void {
    void this.host.nativeElement.closest('ion-modal')?.dismiss({ authenticated });
  }

  /** The focus comes along, unless the step has put it somewhere. */
  private enterStep(): void {
    const step = untracked(this.secondStep)?.nativeElement;
    if (!step?.contains(document.activeElement)) step?.focus({ preventScroll: true });
  }

  private welcome(): void {
    const state = this.store.tokenState()?.tokenState;
    const options = createWelcomeToast(this.user(), state, this.verifiedEmailRequired());
    this.appStore.dispatch(ToastActions.create({ options }));
    this.dismiss(true);
  }

  /** The device's own back button does what the one in the header does. */
  private registerBackButtonAction(): void {
    const subscription = inject(Platform).backButton.subscribeWithPriority(10, () =>
      this.handleBackButton(),
    );
    inject(DestroyRef).onDestroy(() => subscription.unsubscribe());
  }
}

import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  signal,
  viewChild,
  WritableSignal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Platform } from '@ionic/angular/platform';
import { TranslatePipe } from '@ngx-translate/core';
import { concat, finalize, Observable, Subscription, tap, timer } from 'rxjs';
import { ErrorProvider } from '../../core/errors/error.provider';
import { leaveField, validateBeforeSubmit } from '../../core/forms/validate-before-submit';
import { TokenStates } from '../../store/model/account.enums';
import { ErrorContext } from '../../store/model/api-error';
import { BackButtonComponent } from '../../ui/back-button/back-button.component';
import { CarouselComponent } from '../../ui/carousel/carousel.component';
import { DynamicHeaderDirective } from '../../ui/directives/dynamic-header.directive';
import { FormInputComponent } from '../../ui/form-input/form-input.component';
import { SubmitButtonComponent } from '../../ui/submit-button/submit-button.component';
import {
  OtherUserRegistration,
  OtherUserType,
  PermissionService,
} from '../data/permission.service';
import { ObtainNewUserComponent } from './obtain-new-user.component';
import { ObtainUserExistComponent } from './obtain-user-exist.component';
import { ObtainUserResult } from './obtain-user-result';

/** The second slide needs a moment to slide in, and the sheet to go: no tap on the way counts again. */
const SLIDE_TIME = 500;

/** Finds a person by e-mail address: invites who has an account, creates one for who has none. */
@Component({
  selector: 'nv-obtain-other-user',
  templateUrl: './obtain-other-user.component.html',
  styleUrl: './obtain-other-user.component.scss',
  imports: [
    BackButtonComponent,
    CarouselComponent,
    DynamicHeaderDirective,
    FormInputComponent,
    IonButton,
    IonButtons,
    IonContent,
    IonHeader,
    IonToolbar,
    ObtainNewUserComponent,
    ObtainUserExistComponent,
    ReactiveFormsModule,
    SubmitButtonComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ObtainOtherUserComponent {
  readonly canAddCurrentUser = input(false);
  protected readonly TokenStates = TokenStates;
  protected readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  protected readonly isChecking = signal(false);
  protected readonly isSending = signal(false);
  /** Whom the second slide is about: a list of one, as a new address begins a new slide. */
  protected readonly found = signal<{ email: string; status: TokenStates }[]>([]);
  protected readonly emailForm = inject(NonNullableFormBuilder).group({
    email: ['', [Validators.required, Validators.email]],
  });
  /** The slides change by their buttons; taps belong to what stands on them. */
  protected readonly sliderOptions = {
    allowTouchMove: false,
    simulateTouch: false,
    preventClicks: false,
    preventClicksPropagation: false,
  };
  private readonly permissionService = inject(PermissionService);
  private readonly errorProvider = inject(ErrorProvider);
  private readonly destroyRef = inject(DestroyRef);
  private readonly slider = viewChild.required<CarouselComponent<unknown>>('slider');
  private readonly content = viewChild.required(IonContent);
  private readonly secondSlide = viewChild<ElementRef<HTMLElement>>('secondSlide');
  private request?: Subscription;

  constructor() {
    // The device's own back button does what the one in the header does.
    const backButton = inject(Platform).backButton.subscribeWithPriority(10, () => this.goBack());
    this.destroyRef.onDestroy(() => backButton.unsubscribe());
    effect(() => {
      if (this.found().length) this.slider().slideNext();
    });
    // Once it has slid in, the focus comes along, unless the visitor was faster.
    effect(() => {
      const slide = this.secondSlide()?.nativeElement;
      const isIn = !this.isChecking() && !slide?.contains(document.activeElement);
      if (isIn) slide?.focus({ preventScroll: true });
    });
  }

  @validateBeforeSubmit('emailForm')
  protected checkEmail(): void {
    const { email } = this.emailForm.getRawValue();
    const request$ = this.permissionService.checkOtherUserType$(email);
    leaveField();
    this.send(this.isChecking, request$, (answer) => this.follow(email, answer));
  }

  protected requestPermission(email: string): void {
    this.send(this.isSending, this.permissionService.request$(email), () =>
      this.dismiss({ email, hasPermission: false }),
    );
  }

  protected register(registration: OtherUserRegistration): void {
    this.send(this.isSending, this.permissionService.registerUser$(registration), ({ user }) =>
      this.dismiss({ user, email: user.email }),
    );
  }

  /** Each slide begins with its heading, however far down the one before was read. */
  protected enterSlide(): void {
    void this.content().scrollToTop();
  }

  /** Who goes back waits for nothing any more: a late answer would close the sheet. */
  protected goBack(): void {
    this.request?.unsubscribe();
    if (this.slider().activeIndex) this.slider().slidePrev();
    else this.dismiss();
  }

  protected dismiss(result?: ObtainUserResult): void {
    void this.host.nativeElement.closest('ion-modal')?.dismiss(result);
  }

  private follow(email: string, answer: OtherUserType | null): void {
    if (!answer?.status) {
      void this.errorProvider.presentErrorAlert(answer, ErrorContext.GENERIC);
      return;
    }
    const { status, hasPermission, user } = answer;
    if (status !== TokenStates.NEWUSER && hasPermission)
      this.dismiss({ email: user?.email ?? email, hasPermission, permitter: user });
    else this.found.set([{ email, status }]);
  }

  private send<Answer>(
    isLoading: WritableSignal<boolean>,
    request$: Observable<Answer>,
    use: (answer: Answer) => void,
  ): void {
    if (isLoading()) return;
    isLoading.set(true);
    this.request = concat(request$.pipe(tap(use)), timer(SLIDE_TIME))
      .pipe(
        finalize(() => isLoading.set(false)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        error: (error) => void this.errorProvider.presentErrorAlert(error, ErrorContext.GENERIC),
      });
  }
}

import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  numberAttribute,
  OnDestroy,
  OnInit,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder, ReactiveFormsModule } from '@angular/forms';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { Subscription, take } from 'rxjs';
import { Overlays } from '../../../core/overlay/overlays';
import { LoginService } from '../../../session/login/login.service';
import { RatingActions } from '../../../store/actions/rating.actions';
import { Rating } from '../../../store/model/event';
import { AuthSelectors } from '../../../store/selectors/auth.selectors';
import { readNow } from '../../../store/state/access';
import { RootState } from '../../../store/state/root.state';
import { BackButtonComponent } from '../../../ui/back-button/back-button.component';
import { CloseButtonComponent } from '../../../ui/close-button/close-button.component';
import { DynamicHeaderDirective } from '../../../ui/directives/dynamic-header.directive';
import { FormInputComponent } from '../../../ui/form-input/form-input.component';
import { RatingComponent } from '../../../ui/rating/rating.component';
import { SubmitButtonComponent } from '../../../ui/submit-button/submit-button.component';
import { TitleComponent } from '../../../ui/title/title.component';
import { toToast } from '../data/rating.effects';

const { addRating, addRatingSuccess, addRatingError } = RatingActions;
const { editRating, editRatingSuccess, editRatingError } = RatingActions;

/** Stars and a few words about an event, new or to be changed. A page, or a sheet on the list. */
@Component({
  selector: 'nv-page-rating-form',
  templateUrl: './rating-form.page.html',
  styleUrl: './rating-form.page.scss',
  imports: [
    BackButtonComponent,
    CloseButtonComponent,
    DynamicHeaderDirective,
    FormInputComponent,
    IonButtons,
    IonContent,
    IonHeader,
    IonTitle,
    IonToolbar,
    RatingComponent,
    ReactiveFormsModule,
    SubmitButtonComponent,
    TitleComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class RatingFormPage implements OnInit, OnDestroy {
  readonly eventId = input.required({ transform: numberAttribute });
  readonly isModal = input(false, { transform: booleanAttribute });
  /** The one to change. */
  readonly rating = input<Rating>();
  private readonly store = inject<Store<RootState>>(Store);
  private readonly loginService = inject(LoginService);
  private readonly actions$ = inject(Actions);
  private readonly destroyRef = inject(DestroyRef);
  private readonly navController = inject(NavController);
  private readonly overlays = inject(Overlays);
  private readonly platform = inject(Platform);
  private readonly translate = inject(TranslateService);
  private backButton?: Subscription;
  protected readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  protected readonly form = inject(NonNullableFormBuilder).group({ rating: 0, comment: '' });
  protected readonly isSaving = signal(false);

  ngOnInit(): void {
    const { rating = 0, comment = '' } = this.rating() ?? {};
    this.form.setValue({ rating, comment });
  }

  ionViewWillEnter(): void {
    if (!this.isModal())
      this.backButton = this.platform.backButton.subscribeWithPriority(3, () => this.leave());
  }

  ionViewDidLeave(): void {
    this.backButton?.unsubscribe();
  }

  ngOnDestroy(): void {
    this.backButton?.unsubscribe();
  }

  /** One at a time: each save waits for its own outcome, and a second would close the page below. */
  protected async saveRating(): Promise<void> {
    if (this.isSaving()) return;
    if (!this.form.getRawValue().rating) {
      await this.overlays.ask({ message: 'performance.rating.alert.norating', buttons: ['OK'] });
      return;
    }
    this.isSaving.set(true);
    // A link leads here without the list, which would have asked.
    const isLoggedIn =
      readNow(this.store, AuthSelectors.authenticated) ||
      (await this.loginService.loginWithModal());
    if (this.destroyRef.destroyed) return;
    if (isLoggedIn) this.send();
    else this.isSaving.set(false);
  }

  protected dismiss(addedRating = false): void {
    void this.host.nativeElement.closest('ion-modal')?.dismiss({ addedRating });
  }

  private send(): void {
    const body = {
      ...this.form.getRawValue(),
      eventId: this.eventId(),
      locale: this.translate.getCurrentLang() ?? '',
    };
    this.actions$
      .pipe(
        ofType(addRatingSuccess, editRatingSuccess, addRatingError, editRatingError),
        take(1),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(({ type }) => {
        const isStored = type === addRatingSuccess.type || type === editRatingSuccess.type;
        this.isSaving.set(false);
        this.store.dispatch(toToast(isStored ? 'success' : 'error'));
        if (isStored) this.close();
      });
    const id = this.rating()?.id;
    this.store.dispatch(
      id === undefined
        ? addRating({ rating: body, eventId: this.eventId() })
        : editRating({ rating: { ...body, id } }),
    );
  }

  private close(): void {
    if (this.isModal()) this.dismiss(true);
    else this.leave();
  }

  private leave(): void {
    void this.navController.navigateBack(['/app/home/performances', this.eventId()]);
  }
}

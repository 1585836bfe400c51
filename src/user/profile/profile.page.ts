/*
 * Lets a customer edit name, e-mail address and password, together with extra fields whose
 * definition comes with the user as text. An effect fills the form when the user in the store
 * changes, unless there are unsaved edits. Saving builds one record from both form groups and
 * dispatches it, and the answer comes back through the action stream and the store. The last
 * loaded or saved values are held as text, and comparing with them decides both whether there is
 * something to save and whether the form may be filled again.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  inject,
  Injector,
  signal,
  untracked,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormGroup, NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { map, take } from 'rxjs';
import {
  createPasswordValidators,
  DEFAULT_PASSWORD_POLICY,
} from '../../core/forms/password.validators';
import { validateBeforeSubmit } from '../../core/forms/validate-before-submit';
import { Overlays } from '../../core/overlay/overlays';
import { FilledForm, fillFromProfile, parseFields } from '../../people/form/filled-form';
import { LoginButtonComponent } from '../../session/login/login-button/login-button.component';
import { PasswordRulesComponent } from '../../session/login/new-password/password-rules.component';
import { ProfileActions } from '../../store/actions/profile.actions';
import { ZendeskSupportFormType } from '../../store/model/account.enums';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { Customer, User } from '../../store/model/user';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { UserSelectors } from '../../store/selectors/user.selectors';
import { RootState } from '../../store/state/root.state';
import { BackButtonComponent } from '../../ui/back-button/back-button.component';
import { FormFieldTypesModule } from '../../ui/form-fields/form-field-types.module';
import { FormInputComponent } from '../../ui/form-input/form-input.component';
import { SubmitButtonComponent } from '../../ui/submit-button/submit-button.component';
import { hasHelpDesk } from '../account/help/has-help-desk';

const NAME = [Validators.required, Validators.minLength(2)];

/** Name, address and password, and what else the edition must know of its customers. */
@Component({
  selector: 'nv-profile',
  templateUrl: './profile.page.html',
  styleUrl: './profile.page.scss',
  imports: [
    BackButtonComponent,
    FormFieldTypesModule,
    FormInputComponent,
    IonButton,
    IonButtons,
    IonContent,
    IonHeader,
    IonTitle,
    IonToolbar,
    LoginButtonComponent,
    PasswordRulesComponent,
    ReactiveFormsModule,
    SubmitButtonComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ProfilePage {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly actions$ = inject(Actions);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly injector = inject(Injector);
  private readonly formBuilder = inject(NonNullableFormBuilder);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  protected readonly hasHelpDesk = computed(() => hasHelpDesk(this.saleschannelConfig()));
  protected readonly hidePasswordChange = computed(
    () => this.saleschannelConfig().APP_CONFIG.pages.profile?.hidePasswordChange,
  );
  protected readonly user = this.store.selectSignal(AuthSelectors.selectUser);
  protected readonly isUpdating = this.store.selectSignal(UserSelectors.updatingProfile);

  /**
   * Field initialisers run from top to bottom: this one needs the form builder and the
   * configuration above it, and form and isTooWeak below need it in turn.
   */
  private readonly profileForm = this.createProfileForm();
  protected readonly jsonForm = new FormGroup({});
  protected readonly form = new FormGroup({
    profileForm: this.profileForm,
    jsonForm: this.jsonForm,
  });
  /**
   * A string compares by value, so a new user object with the same definition does not make the
   * fields be parsed again.
   */
  private readonly definition = computed(() => this.user()?.requiredCustomerValues?.form);
  /** They stay as long as the server asks for the same: a field that is drawn anew loses the cursor. */
  protected readonly fields = computed(() => parseFields(this.definition()) ?? []);
  protected readonly model = signal<FilledForm['model']>({});
  protected readonly options = {};
  /**
   * The validity of a control is no signal, so it is read anew at each event of the password
   * field. Until the first event the value is undefined.
   */
  protected readonly isTooWeak = toSignal(
    this.profileForm.controls.password.events.pipe(
      map(() => this.profileForm.controls.password.invalid),
    ),
  );
  /** What was loaded or saved last. A field that is left after it was saved calls itself dirty again. */
  private beginning?: string;

  constructor() {
    // Compared as text, a user that arrives again with the same content does not trigger the
    // effect.
    const isSame = (a?: User, b?: User) => JSON.stringify(a) === JSON.stringify(b);
    const profile = computed(() => this.user(), { equal: isSame });
    // The order matters: the reset makes the form pristine, so hasChanged is false and edits of
    // the former user cannot hold back the fill that follows. Within untracked, the signals that
    // fill reads do not become triggers of this effect.
    effect(() => {
      const user = profile();
      // The server has ended the session: the next user finds nothing of this one.
      if (!user?.authenticated) this.form.reset();
      // News of the profile must not take away what is being typed.
      if (!this.hasChanged()) untracked(() => this.fill(user));
    });
  }

  @validateBeforeSubmit()
  protected updateProfile(): void {
    // There must be one update at a time, because confirmNextUpdate takes the next answer in the
    // action stream for its own.
    if (this.isUpdating()) return;
    if (!this.hasChanged()) {
      void this.overlays.ask({ message: 'user.profile.alert.no-changes', buttons: ['Ok'] });
      return;
    }
    const { password, ...values } = this.profileForm.getRawValue();
    // Later entries win, so an extra field replaces a value of the same name. For Anna with the
    // new last name Tal and no password typed, the record has lastname 'Tal' and password null,
    // not an empty string.
    const user: Partial<Customer> = { ...values, password: null, ...this.model() };
    if (password) user.password = password;
    // Has to listen before the dispatch, since the action stream does not replay an answer that
    // has already passed.
    this.confirmNextUpdate();
    this.store.dispatch(ProfileActions.updateProfile({ user }));
  }

  protected openZendeskForm(): void {
    void this.overlays.openSheet({
      component: import('../support/zendesk-support-form.component').then(
        ({ ZendeskSupportFormComponent }) => ZendeskSupportFormComponent,
      ),
      componentProps: {
        prefill: {
          subject: this.translate.instant('support-form.name-change-request.prefill.subject'),
        },
        hiddenFields: ['name', 'email', 'subject'],
        supportFormType: ZendeskSupportFormType.NameChangeRequest,
      },
    });
  }

  /** Of a failure the visitor hears from the profile's own effect. */
  private confirmNextUpdate(): void {
    const { updateProfileSuccess, updateProfileError } = ProfileActions;
    // Taken at the moment of sending, not of the answer: if Tal is sent and Talheim is typed
    // meanwhile, the form still counts as changed afterwards.
    const sent = this.read();
    this.actions$
      .pipe(
        ofType(updateProfileSuccess, updateProfileError),
        take(1),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(({ type }) => {
        // After a failure the old comparison text stays, so the same values can be sent again.
        if (type === updateProfileError.type) return;
        // What was typed since is still to be saved.
        this.beginning = sent;
        void this.overlays.tell({ message: 'user.profile.toast.success', duration: 3000 });
      });
  }

  /**
   * Both parts are needed. A dirty form may hold its old values again, as when Berg became Tal and
   * then Berg, and a form that nobody touched differs from the comparison text as long as that is
   * undefined.
   */
  private hasChanged(): boolean {
    return this.form.dirty && this.read() !== this.beginning;
  }

  /**
   * Raw values include disabled controls, so read-only names are part of the text, as is the
   * password.
   */
  private read(): string {
    return JSON.stringify(this.form.getRawValue());
  }

  /**
   * The password policy is read once, when the page is created, so a later change of the
   * configuration does not reach the validators.
   */
  private createProfileForm() {
    const { loginPage } = this.saleschannelConfig().APP_CONFIG.pages;
    const policy = loginPage?.validators ?? DEFAULT_PASSWORD_POLICY;
    return this.formBuilder.group({
      firstname: [''],
      lastname: ['', NAME],
      email: ['', [Validators.required, Validators.email]],
      password: ['', createPasswordValidators(policy)],
    });
  }

  /**
   * Leaves the password field as it is; the full reset in the constructor's effect is what empties
   * it.
   */
  private fill(user?: User): void {
    const { firstname, lastname, email } = this.profileForm.controls;
    const disabled = !!user?.nameReadOnly;
    // Who has none keeps none.
    firstname.setValidators(user?.firstname ? NAME : []);
    // The reset also runs the validators, so those of the first name have to be set before it.
    firstname.reset({ value: user?.firstname ?? '', disabled });
    lastname.reset({ value: user?.lastname ?? '', disabled });
    email.reset(user?.email ?? '');
    this.model.set(user ? fillFromProfile(this.fields(), user).model : {});
    // The fields from the server take their values while they are drawn.
    afterNextRender(() => (this.beginning = this.read()), { injector: this.injector });
  }
}

/*
 * Builds a form from the fields that the booking asks for, fills it with what is known, and closes
 * its sheet with the outcome. The contactForm input decides the path: without perTicket,
 * CustomerData fills and saves the customer's profile; with it, TicketData does so for the contact
 * of one seat. Both paths meet in the filled signal when loading and in send when saving. The
 * inputs are read when the form is filled, so a later change of them doesn't fill it again.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  ErrorHandler,
  inject,
  input,
  OnInit,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup } from '@angular/forms';
import { Config } from '@ionic/angular/config';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize, map, Observable } from 'rxjs';
import { ErrorProvider } from '../../core/errors/error.provider';
import { leaveField, validateBeforeSubmit } from '../../core/forms/validate-before-submit';
import { CapitalizePipe } from '../../store/format/capitalize.pipe';
import { SafeHtmlPipe } from '../../store/format/safe-html.pipe';
import { ErrorContext } from '../../store/model/api-error';
import { Id } from '../../store/model/key';
import { Contact, ContactForm, SeatReservation } from '../../store/model/reservation';
import { User } from '../../store/model/user';
import { UserSelectors } from '../../store/selectors/user.selectors';
import { RootState } from '../../store/state/root.state';
import { CloseButtonComponent } from '../../ui/close-button/close-button.component';
import { DynamicHeaderDirective } from '../../ui/directives/dynamic-header.directive';
import { FailedNoteComponent } from '../../ui/failed-note/failed-note.component';
import { FormFieldTypesModule } from '../../ui/form-fields/form-field-types.module';
import { SubmitButtonComponent } from '../../ui/submit-button/submit-button.component';
import { CustomerData } from './customer-data';
import { FilledForm, parseFields } from './filled-form';
import { TicketData } from './ticket-data';

/** What the form closes with. */
export interface PersonalInformationResult {
  /** The customer's own data are saved. */
  canContinue: boolean;
  /** The saved contact of one ticket. */
  model?: Contact;
  /**
   * Neither way of saving sets it: it is false unless close is told otherwise.
   */
  refuse: boolean;
}

/** The personal data that a house asks for: once for an order, or for each ticket. */
@Component({
  selector: 'nv-personal-information-form-page',
  templateUrl: './personal-information-form.page.html',
  styleUrl: './personal-information-form.page.scss',
  imports: [
    CapitalizePipe,
    CloseButtonComponent,
    DynamicHeaderDirective,
    FailedNoteComponent,
    FormFieldTypesModule,
    IonButton,
    IonButtons,
    IonContent,
    IonHeader,
    IonTitle,
    IonToolbar,
    SafeHtmlPipe,
    SubmitButtonComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PersonalInformationFormPage implements OnInit {
  readonly contactForm = input.required<ContactForm>();
  /** The person whose ticket it is. */
  readonly user = input<Partial<User>>();
  /** All seats of the booking, and the one that the form is for. */
  readonly seatReservations = input<Iterable<SeatReservation>>();
  readonly seatReservation = input<SeatReservation>();
  /**
   * Handed on with the seats when the form is filled for a ticket.
   */
  readonly performanceId = input<Id>();

  protected readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  protected readonly isAndroid = inject(Config).get('mode') === 'md';
  /** A group of nothing but read-only fields would count as invalid. */
  protected readonly form = new FormGroup({ always: new FormControl() });
  protected readonly options = {};
  /**
   * Undefined until there are fields to show. It stays so when the form can't be read.
   */
  protected readonly filled = signal<FilledForm | undefined>(undefined);
  private readonly customerData = inject(CustomerData);
  private readonly ticketData = inject(TicketData);
  private readonly errorProvider = inject(ErrorProvider);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly destroyRef = inject(DestroyRef);
  /** The people whom the customer bought tickets for before couldn't be loaded. */
  protected readonly hasFailed = signal(false);
  private readonly isSaving = signal(false);
  /**
   * Nothing sets it back: after one success this form can't be sent again.
   */
  private readonly isSaved = signal(false);
  private readonly isUpdatingProfile = inject<Store<RootState>>(Store).selectSignal(
    UserSelectors.updatingProfile,
  );
  /**
   * Busy from the submit until the sheet is gone, and also while the store reports a profile
   * update, even one that was begun elsewhere.
   */
  protected readonly isLoading = computed(
    () => this.isSaving() || this.isSaved() || this.isUpdatingProfile(),
  );

  ngOnInit(): void {
    const { form, perTicket } = this.contactForm();
    const fields = parseFields(form);
    // Without readable fields nothing is loaded, and the form stays unfilled.
    if (!fields) return;
    if (!perTicket) {
      this.filled.set(this.customerData.fill(fields));
      return;
    }
    // Nobody writes again what is known of a person with an account.
    if (!this.user()) this.filled.set({ fields, model: {} });
    // A new person can begin with the empty form while this runs; for somebody with an account the
    // fields appear only with its result.
    this.fillForTicket();
  }

  protected fillForTicket(): void {
    // Hides the note of an earlier failure when the visitor tries again.
    this.hasFailed.set(false);
    const ticket = {
      user: this.user(),
      seatReservations: this.seatReservations(),
      seatReservation: this.seatReservation(),
      performanceId: this.performanceId(),
    };
    // The fields are parsed afresh, because the form builder may already have changed those of the
    // empty form. They can't be undefined here, as ngOnInit gets this far only with a readable
    // form.
    this.ticketData
      .fill$(parseFields(this.contactForm().form)!, ticket)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (filled) => this.filled.set(filled),
        error: (error) => {
          // What is shown stays as it was: the empty form of a new person, or no fields for
          // somebody with an account.
          this.hasFailed.set(true);
          this.errorHandler.handleError(error);
        },
      });
  }

  @validateBeforeSubmit()
  protected send(): void {
    if (this.isLoading()) return;
    leaveField();
    // Has to come before the subscription. If the saving ended at once, finalize would run first
    // and the form would stay busy for good.
    this.isSaving.set(true);
    this.save$(this.filled()?.model ?? {})
      .pipe(
        finalize(() => this.isSaving.set(false)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        // A profile update that fails ends without a value, so neither callback runs. The form is
        // merely released by finalize and stays open.
        next: (result) => {
          // The sheet takes a moment to go: a tap on the way would save everything again.
          this.isSaved.set(true);
          this.close(result);
        },
        // Shows what went wrong and leaves the sheet open with its data, ready for another try.
        error: (error) => void this.errorProvider.presentErrorAlert(error, ErrorContext.CART),
      });
  }

  /**
   * Fills up what the caller leaves out: after a saved profile, canContinue is true and refuse
   * false; without an argument both are false. Outside an ion-modal nothing happens.
   */
  protected close(result: Partial<PersonalInformationResult> = {}): void {
    const outcome: PersonalInformationResult = { canContinue: false, refuse: false, ...result };
    void this.host.nativeElement.closest('ion-modal')?.dismiss(outcome);
  }

  /**
   * The two paths tell their success differently: a ticket by the contact that comes back from
   * saving, the profile by canContinue alone.
   */
  private save$(model: FilledForm['model']): Observable<Partial<PersonalInformationResult>> {
    return this.contactForm().perTicket
      ? this.ticketData.save$(model, this.user()).pipe(map((contact) => ({ model: contact })))
      : this.customerData.save$(model).pipe(map(() => ({ canContinue: true })));
  }
}

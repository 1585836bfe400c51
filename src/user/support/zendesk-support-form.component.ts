/*
 * Collects a support request and hands it to the store as a ticket. On start the controls are
 * filled from the logged-in user and from prefill; on submit the values are joined with custom
 * fields about app and device. With files the ticket goes out through the action that uploads
 * first, without them through sendTicket. The component sends nothing itself: it waits for
 * sendTicketSuccess and then closes the sheet, so after an error the sheet stays open with what
 * was typed.
 */
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  OnInit,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { validateBeforeSubmit } from '../../core/forms/validate-before-submit';
import { DEVICE_PLUGIN } from '../../device/plugins/device.plugin';
import { ZendeskActions } from '../../store/actions/zendesk.actions';
import { ZendeskSupportFormType } from '../../store/model/account.enums';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { SupportTicket } from '../../store/model/support-ticket';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { CloseButtonComponent } from '../../ui/close-button/close-button.component';
import { DynamicHeaderDirective } from '../../ui/directives/dynamic-header.directive';
import { FormInputComponent } from '../../ui/form-input/form-input.component';
import { SubmitButtonComponent } from '../../ui/submit-button/submit-button.component';
import { TitleComponent } from '../../ui/title/title.component';
import { FileInputComponent } from './file-input.component';

/**
 * The names are also the keys of the form group, so a new field needs a control of the same name.
 * as const keeps them as literals, from which Field is derived.
 */
const FIELDS = [
  { name: 'name', type: 'text', autocomplete: 'name', autocapitalize: 'words' },
  { name: 'email', type: 'email', autocomplete: 'email', autocapitalize: 'off' },
  { name: 'subject', type: 'text', autocomplete: 'on', autocapitalize: 'sentences' },
  { name: 'description', type: 'textarea', autocomplete: 'off', autocapitalize: 'sentences' },
] as const;
/**
 * Attachments have no control in the form group, yet they can be hidden like the other fields.
 */
type Field = (typeof FIELDS)[number]['name'] | 'attachments';

interface Prefill {
  subject?: string;
  description?: string;
  /**
   * Has no control in the form: it goes into a custom field of the ticket.
   */
  additionalInformation?: string;
}

/** Writes to the help desk, as a sheet. It closes with `{ success: true }` once that has it. */
@Component({
  selector: 'nv-zendesk-support-form',
  templateUrl: './zendesk-support-form.component.html',
  styleUrl: './zendesk-support-form.component.scss',
  imports: [
    CloseButtonComponent,
    DynamicHeaderDirective,
    FileInputComponent,
    FormInputComponent,
    IonButtons,
    IonContent,
    IonHeader,
    IonTitle,
    IonToolbar,
    ReactiveFormsModule,
    SubmitButtonComponent,
    TitleComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ZendeskSupportFormComponent implements OnInit {
  readonly supportFormType = input(ZendeskSupportFormType.GeneralRequest);
  readonly prefill = input<Prefill>();
  /** Not shown; their values are sent all the same. */
  readonly hiddenFields = input<readonly Field[]>([]);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly device = inject(DEVICE_PLUGIN);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  /**
   * Kept beside the form group, so validation doesn't cover it and a ticket without files is
   * valid.
   */
  private readonly attachments = signal<File[]>([]);
  protected readonly sheet = inject<ElementRef<HTMLElement>>(ElementRef);
  protected readonly fields = FIELDS;
  protected readonly zendeskSupportForm = inject(NonNullableFormBuilder).group({
    name: ['', Validators.required],
    email: ['', Validators.required],
    subject: ['', Validators.required],
    description: ['', Validators.required],
  });

  constructor() {
    // Here and not in ngOnInit, because inject and takeUntilDestroyed without an argument need the
    // injection context of the constructor.
    inject(Actions)
      .pipe(ofType(ZendeskActions.sendTicketSuccess), takeUntilDestroyed())
      .subscribe(() => this.dismiss(true));
  }

  /**
   * Inputs have no bound values yet in the constructor, so hiddenFields and prefill can be read
   * here at the earliest.
   */
  ngOnInit(): void {
    // That of an account is not shown, so nobody could mend it; the server has taken it.
    if (this.isShown('email'))
      this.zendeskSupportForm.controls.email.addValidators(Validators.email);
    const user = readNow(this.store, AuthSelectors.selectUser);
    const { subject = '', description = '' } = this.prefill() ?? {};
    // Comes after addValidators, which doesn't check a control by itself; setValue does. It also
    // demands a value for every control, hence the empty strings where user or prefill has none.
    this.zendeskSupportForm.setValue({
      name: user?.authenticated ? `${user.firstname ?? ''} ${user.lastname ?? ''}` : '',
      email: user?.email ?? '',
      subject,
      description,
    });
  }

  protected isShown(field: Field): boolean {
    return !this.hiddenFields().includes(field);
  }

  protected attach(files: File[]): void {
    this.attachments.set(files);
  }

  /**
   * The decorator is given the form by the name of its property, as a string. Whoever renames the
   * property must change it here too.
   */
  @validateBeforeSubmit('zendeskSupportForm')
  protected sendTicket(): void {
    void this.createTicket();
  }

  private async createTicket(): Promise<void> {
    // Taken before the wait for the device, so typing in the meantime doesn't alter this ticket.
    const { name, email, subject, description } = this.zendeskSupportForm.getRawValue();
    const ticket: SupportTicket = {
      supportFormType: this.supportFormType(),
      data: {
        request: {
          requester: { name, email },
          subject,
          comment: { body: description },
          custom_fields: await this.gatherCustomFields(),
        },
      },
    };
    const attachments = this.attachments();
    // Only one of the two is dispatched. After the uploads the effect dispatches sendTicket
    // itself, so doing it here as well would create the ticket twice.
    this.store.dispatch(
      attachments.length
        ? ZendeskActions.uploadAttachmentsAndCreateTicket({ ticket, attachments })
        : ZendeskActions.sendTicket(ticket),
    );
  }

  protected dismiss(success?: true): void {
    // Cancelling passes undefined, success passes { success: true }, so the opener can tell them
    // apart. Outside an ion-modal nothing happens.
    void this.sheet.nativeElement.closest('ion-modal')?.dismiss(success && { success });
  }

  private async gatherCustomFields(): Promise<{ id: string; value: string }[]> {
    const { ZENDESK, VERSION, SALESCHANNEL } = this.saleschannelConfig();
    // The device's entries are spread last, so one of them named appVersion or saleschannel would
    // win over the value from the configuration.
    const metadata = {
      appVersion: VERSION,
      saleschannel: SALESCHANNEL,
      ...(await this.device.getInfo()),
    };
    // An entry is kept only with both an id and a value. With a metadata id of '7' and no id for
    // additional information, the result is the single entry '7'; with no help desk fields
    // configured it is empty.
    return [
      {
        id: ZENDESK?.ADDITIONAL_INFORMATION_TICKET_FIELD_ID,
        value: this.prefill()?.additionalInformation,
      },
      { id: ZENDESK?.METADATA_TICKET_FIELD_ID, value: JSON.stringify(metadata) },
    ].filter((field): field is { id: string; value: string } => !!field.id && !!field.value);
  }
}

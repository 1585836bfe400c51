import { NgTemplateOutlet } from '@angular/common';
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  OnInit,
  output,
  signal,
} from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { FormlyFieldConfig, FormlyFormOptions } from '@ngx-formly/core';
import { TranslatePipe } from '@ngx-translate/core';
import { validateBeforeSubmit } from '../../core/forms/validate-before-submit';
import { Overlays } from '../../core/overlay/overlays';
import { parseFields } from '../../people/form/filled-form';
import { IDDocumentType } from '../../store/model/subscription';
import { BackButtonComponent } from '../../ui/back-button/back-button.component';
import { FormFieldTypesModule } from '../../ui/form-fields/form-field-types.module';
import { SubmitButtonComponent } from '../../ui/submit-button/submit-button.component';

/** What was typed, by the key of its field. */
export type FormModel = Record<string, string>;

/** Asks for the data of a document: as a sheet, or as a part of the sign-up. */
@Component({
  selector: 'nv-subscription-sign-up-form',
  templateUrl: './subscription-sign-up-form.component.html',
  styleUrl: './subscription-sign-up-form.component.scss',
  imports: [
    BackButtonComponent,
    FormFieldTypesModule,
    IonButtons,
    IonContent,
    IonHeader,
    IonToolbar,
    NgTemplateOutlet,
    SubmitButtonComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SubscriptionSignUpFormComponent implements OnInit {
  readonly documentType = input.required<IDDocumentType>();
  readonly embedded = input(false, { transform: booleanAttribute });
  /** What was sent is on its way. */
  readonly loading = input(false);
  readonly nvSend = output<FormModel>();
  /** A group of nothing but read-only fields would count as invalid. */
  protected readonly form = new FormGroup({ always: new FormControl() });
  protected readonly model: FormModel = {};
  protected readonly options: FormlyFormOptions = {};
  protected readonly fields = signal<FormlyFieldConfig[]>([]);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly overlays = inject(Overlays);

  ngOnInit(): void {
    const parts = this.documentType().documentParts.map(({ formFieldConfig }) => formFieldConfig);
    const fields = parseFields(`[${parts.join()}]`);
    if (fields) this.fields.set(fields);
    else void this.giveUp();
  }

  @validateBeforeSubmit()
  protected dismiss(model: FormModel): void {
    if (this.embedded()) this.nvSend.emit(model);
    else this.close({ model });
  }

  /** Once it is with the server, what was typed stays nowhere else. */
  clear(): void {
    this.options.resetModel?.({});
  }

  private async giveUp(): Promise<void> {
    const subHeader = 'subscription.signup.form.jsonerror';
    await this.overlays.ask({ subHeader, buttons: ['Ok'] });
    if (!this.embedded()) this.close();
  }

  private close(result?: { model: FormModel }): void {
    void this.host.closest('ion-modal')?.dismiss(result);
  }
}

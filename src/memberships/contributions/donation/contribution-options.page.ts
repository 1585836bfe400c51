import { ChangeDetectionStrategy, Component, ElementRef, inject, signal } from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe } from '@ngx-translate/core';
import { ErrorProvider } from '../../../core/errors/error.provider';
import { validateBeforeSubmit } from '../../../core/forms/validate-before-submit';
import { ContributionOption } from '../../../store/model/contribution';
import { BackButtonComponent } from '../../../ui/back-button/back-button.component';
import { DynamicHeaderDirective } from '../../../ui/directives/dynamic-header.directive';
import { EmptyComponent } from '../../../ui/empty/empty.component';
import { FormFieldTypesModule } from '../../../ui/form-fields/form-field-types.module';
import { SubmitButtonComponent } from '../../../ui/submit-button/submit-button.component';
import { ContributionSelectionComponent } from '../amount/contribution-selection.component';
import { ContributionOptionStore } from './contribution-option.store';

/** Asks for a donation, and leads it to the checkout. */
@Component({
  selector: 'nv-contribution-options',
  templateUrl: './contribution-options.page.html',
  styleUrl: './contribution-options.page.scss',
  imports: [
    BackButtonComponent,
    ContributionSelectionComponent,
    DynamicHeaderDirective,
    EmptyComponent,
    FormFieldTypesModule,
    IonButton,
    IonButtons,
    IonContent,
    IonHeader,
    IonTitle,
    IonToolbar,
    SubmitButtonComponent,
    TranslatePipe,
  ],
  providers: [ContributionOptionStore],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ContributionOptionsPage {
  protected readonly store = inject(ContributionOptionStore);
  protected readonly page = inject<ElementRef<HTMLElement>>(ElementRef);
  /** A group of nothing but read-only fields would count as invalid. */
  protected readonly form = new FormGroup({ always: new FormControl() });
  protected readonly model = {};
  protected readonly isAmountMissing = signal(false);
  private readonly errorProvider = inject(ErrorProvider);
  private readonly id = Number(
    inject(ActivatedRoute).snapshot.paramMap.get('contributionOptionId'),
  );

  constructor() {
    this.load();
  }

  ionViewWillLeave(): void {
    this.store.leave();
  }

  protected load(): void {
    this.store.fetchContributionOption(this.id);
  }

  @validateBeforeSubmit()
  protected donate(contributionOption: ContributionOption): void {
    const { store, model } = this;
    this.isAmountMissing.set(!store.selectedAmount());
    if (store.selectedAmount()) store.continueToPayment({ contributionOption, model });
    else this.errorProvider.startRippleAnimation('nv-contribution-selection .choice');
  }
}

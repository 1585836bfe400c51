/*
 * Presents the offer of a membership and collects the proof it takes to request it. The user, the
 * chosen document type and the loading flag live in SignUpStore, and computed signals derive from
 * them what the template shows. A tap on the button and a filled-in form take different ways
 * through DocumentCapture, but their documents both end in requestMembership, which hands them to
 * the store and emits nvRequest from the callback it passes along.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  output,
  viewChild,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { arrowForward } from 'ionicons/icons';
import { Overlays } from '../../../core/overlay/overlays';
import { FAQ } from '../../../core/ports/faq';
import { CapitalizePipe } from '../../../store/format/capitalize.pipe';
import { escapeHtml } from '../../../store/format/escape-html';
import { KnownKeyPipe } from '../../../store/format/known-key.pipe';
import { SafeHtmlPipe } from '../../../store/format/safe-html.pipe';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import {
  SubscriptionMembershipState,
  VerificationMode,
} from '../../../store/model/membership.enums';
import { IDDocument, IDDocumentType, isKnownState } from '../../../store/model/subscription';
import { SubmitButtonComponent } from '../../../ui/submit-button/submit-button.component';
import { DocumentCapture } from '../../identity/document-capture';
import {
  FormModel,
  SubscriptionSignUpFormComponent,
} from '../../identity/subscription-sign-up-form.component';
import { DocumentChoiceComponent } from '../documents/document-choice.component';
import { SignUpExit } from '../sign-up-exit';
import { SignUpStore } from '../sign-up.store';

/** What a membership is, what it takes to get it, and who else could. */
@Component({
  selector: 'nv-sign-up-offer',
  templateUrl: './sign-up-offer.component.html',
  styleUrl: './sign-up-offer.component.scss',
  imports: [
    CapitalizePipe,
    DocumentChoiceComponent,
    IonButton,
    IonIcon,
    KnownKeyPipe,
    SafeHtmlPipe,
    SubmitButtonComponent,
    SubscriptionSignUpFormComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SignUpOfferComponent {
  /** The server has the request. */
  readonly nvRequest = output();
  readonly nvAddExternalUser = output();
  protected readonly store = inject(SignUpStore);
  protected readonly preventSignUpOthers = inject(SignUpExit).arrival.preventSignUpOthers;
  protected readonly loadFaq = inject(FAQ, { optional: true });
  protected readonly appName = inject(SALESCHANNEL_CONFIG)().AppName;
  private readonly documentCapture = inject(DocumentCapture);
  private readonly overlays = inject(Overlays);
  private readonly form = viewChild(SubscriptionSignUpFormComponent);

  /** Safe inside of a sentence with markup. */
  protected readonly fullName = computed(() => {
    // Empty parts drop out before the join, so a last name alone gets no leading space. Escaping
    // comes last, over the whole name.
    const { firstname, lastname } = this.store.user() ?? {};
    return escapeHtml([firstname, lastname].filter(Boolean).join(' '));
  });
  /** A single form has no need for a button that opens it. */
  protected readonly embeddedForm = computed(() => {
    // One FORM type alone gives that type; two types, or a single one that is verified otherwise,
    // give undefined.
    const type = this.store.selectedDocumentType();
    const isAlone = this.store.documentTypes().length === 1;
    return isAlone && type?.verificationMode === VerificationMode.FORM ? type : undefined;
  });
  /** The key of what there is to say to somebody who can't sign up again. */
  protected readonly refusal = computed(() => {
    const { subscriptionState, failReason } =
      this.store.subscription()?.subscriptionMembership ?? {};
    // Comes before the fail reason, so an active membership counts as registered even if a reason
    // is attached to it.
    if (subscriptionState === SubscriptionMembershipState.ACTIVE) {
      const who = this.store.isAuthUser() ? 'yourself' : 'other';
      return `subscription.signup.already-registered.${who}`;
    }
    // 'NONE' stands for no reason and falls through to the state. 'DOCNOTVALID' gives
    // 'subscription.failReason.DOCNOTVALID', whatever the state, as long as it isn't active.
    if (failReason && failReason !== 'NONE') return `subscription.failReason.${failReason}`;
    // Any other state is open for another try, unless there have been too many.
    return isKnownState(subscriptionState)
      ? `subscription.signup.state.${subscriptionState}.subtitle`
      : 'subscription.failReason.TOOMANYREQUEST';
  });

  constructor() {
    addIcons({ arrowForward });
  }

  protected onSignUp(submit: Event): void {
    submit.preventDefault();
    const type = this.store.selectedDocumentType();
    if (type) void this.startSignUpProcess(type);
    else
      void this.overlays.tell({
        message: 'subscription.signup.toast.no-doc-selected',
        duration: 3000,
      });
  }

  protected signUpWithForm(type: IDDocumentType, model: FormModel): void {
    this.requestMembership(this.documentCapture.fromForm(type, model));
  }

  protected onMoreInfo(file: string): void {
    if (this.loadFaq)
      void this.overlays.openSheet({ component: this.loadFaq(), componentProps: { file } });
  }

  private async startSignUpProcess(type: IDDocumentType): Promise<void> {
    const { store } = this;
    // The order counts: a running request blocks all else, an unsent one is offered again before
    // new documents are taken, and SHEER_ID goes its own way without a capture.
    if (store.isLoading()) return;
    if (store.isUnsent) return store.offerToResend();
    if (type.verificationMode === VerificationMode.SHEER_ID) return store.showSheerId.set(true);
    store.isLoading.set(true);
    // A capture that fails is treated like one that yields nothing: no request is made. The flag
    // is released in either case, and before requestMembership, which would return at once while
    // it is set.
    const documents = await this.documentCapture.capture(type).catch(() => undefined);
    store.isLoading.set(false);
    if (documents) this.requestMembership(documents);
  }

  private requestMembership(documents: IDDocument[]): void {
    if (this.store.isLoading()) return;
    // The form is cleared in the callback and not before, so what was typed stays until the store
    // calls back. There may be no form on the page, as when the documents were captured.
    this.store.requestMembership(documents, () => {
      this.form()?.clear();
      this.nvRequest.emit();
    });
  }
}

/*
 * Tells the parent whether the terms count as accepted, and opens the legal texts, the partner's
 * details and the FAQ in sheets. What depends on the order is computed from paymentInfo, and what
 * depends on the sales channel is read once at creation. Acceptance is held here and emitted,
 * while the newsletter choice goes to the store as an action.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  OnInit,
  output,
  signal,
} from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { LinkService } from '../../core/navigation/link.service';
import { Overlays } from '../../core/overlay/overlays';
import { FAQ } from '../../core/ports/faq';
import { LEGAL_TEXT } from '../../core/ports/legal-text';
import { PaymentActions } from '../../store/actions/payment.actions';
import { SafeHtmlPipe } from '../../store/format/safe-html.pipe';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { PaymentInfo } from '../../store/model/payment';
import { ModeDirective } from '../../ui/directives/mode.directive';

/** On whose behalf the visitor buys, and what applies to it. */
@Component({
  selector: 'nv-payment-agb',
  templateUrl: './payment-agb.component.html',
  styleUrl: './payment-agb.component.scss',
  imports: [IonCheckbox, ModeDirective, SafeHtmlPipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentAgbComponent implements OnInit {
  readonly paymentInfo = input<PaymentInfo>();
  /** The house sells its own tickets: nobody stands between. */
  readonly direct = input(false, { transform: booleanAttribute });
  readonly acceptedTermsAndConditions = output<boolean>();

  private readonly store = inject(Store);
  private readonly overlays = inject(Overlays);
  private readonly linkService = inject(LinkService);
  private readonly loadLegalText = inject(LEGAL_TEXT);
  /**
   * Called once, when the component is created: the three fields taken from it below don't follow
   * a config that is set later.
   */
  private readonly config = inject(SALESCHANNEL_CONFIG)();
  /**
   * Null where nobody provides an FAQ, and then openFaq does nothing.
   */
  protected readonly loadFaq = inject(FAQ, { optional: true });

  protected readonly legalName = this.config.legalName;
  protected readonly partnerTermsLink = this.config.PARTNER_TC_LINK;
  protected readonly page = this.config.APP_CONFIG.pages.paymentPage;
  /** Only German puts an article before a name. */
  protected readonly hasArticles = inject(TranslateService).getCurrentLang() === 'de';
  protected readonly partner = computed(
    () => this.paymentInfo()?.eventInfo?.additionalEventInfo?.partnerInformation,
  );
  /**
   * The event's own partner name comes first. The partner's name steps in only when that is null
   * or undefined.
   */
  protected readonly newsletterSender = computed(
    () => this.paymentInfo()?.eventInfo?.basicEventInfo?.partnerName ?? this.partner()?.name,
  );
  /** What the box shows is what the order sends. */
  protected readonly newsletterModel = computed(() => !!this.paymentInfo()?.newsletterSend);
  protected readonly termsAndConditionsAccepted = signal(false);

  /**
   * Gives the parent its first value, in ngOnInit because the parent isn't listening yet in the
   * constructor. With explicitTermsAndConditionsApproval set it emits false, and the visitor has
   * to accept first. Without the flag, or without a payment page in the config, it emits true,
   * though termsAndConditionsAccepted stays false.
   */
  ngOnInit(): void {
    this.acceptedTermsAndConditions.emit(!this.page?.explicitTermsAndConditionsApproval);
  }

  /**
   * Needs event info, but the partner in it may still be undefined. The sheet's code is loaded on
   * demand, and it gets the partner as it is at this moment.
   */
  protected openPartnerDetails(): void {
    if (!this.paymentInfo()?.eventInfo) return;
    void this.overlays.openSheet({
      component: import('./partner-legal.component').then((file) => file.PartnerLegalComponent),
      componentProps: { partner: this.partner() },
    });
  }

  protected openAgb(): void {
    void this.overlays.openSheet({
      component: this.loadLegalText(),
      componentProps: { legalTextType: 'TERMS_AND_CONDITIONS' },
    });
  }

  protected openPartnerAgb(): void {
    void this.linkService.open(this.partnerTermsLink);
  }

  protected openFaq(): void {
    if (this.loadFaq) void this.overlays.openSheet({ component: this.loadFaq() });
  }

  /**
   * Only dispatches. newsletterModel is computed, so it changes when paymentInfo brings another
   * newsletterSend, not through this call.
   */
  protected updateNewsletter(sendNewsletter: boolean): void {
    this.store.dispatch(PaymentActions.toggleNewsletter({ sendNewsletter }));
  }

  /**
   * Signal and output change together, so that this component and its parent agree on the answer.
   */
  protected toggleTermsAndConditions(isAccepted: boolean): void {
    this.termsAndConditionsAccepted.set(isAccepted);
    this.acceptedTermsAndConditions.emit(isAccepted);
  }
}

/*
 * Leads the customer through the steps of a carousel and tells the parent by two outputs when to
 * save the card or to close the form. The constructor gives the card check a way to ask about
 * remembering, and start() opens that check once the view has settled. next() and back() both
 * close the keyboard before they move the carousel, and both update isLastStep, which decides
 * whether next() slides on or saves.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { lockClosed } from 'ionicons/icons';
import { PaymentInfo, PayoneRequestInfo } from '../../../store/model/payment';
import { EPaymentProcessingType } from '../../../store/model/payment.enums';
import { CarouselComponent } from '../../../ui/carousel/carousel.component';
import { FIELD_IDS } from '../card-fields';
import { CardCheck } from './card-check';
import { FieldKeyboard } from './field-keyboard';
import { RememberCardComponent } from './remember-card.component';

/** The carousel needs a moment to find its width, and the frames take theirs from it. */
const SETTLED = 400;

/** Asks for a card in three steps. Its fields are frames of the processor: the app never sees them. */
@Component({
  selector: 'nv-ios-credit-card-form',
  templateUrl: './ios-credit-card-form.component.html',
  styleUrl: './ios-credit-card-form.component.scss',
  imports: [
    CarouselComponent,
    IonButton,
    IonIcon,
    IonSpinner,
    RememberCardComponent,
    TranslatePipe,
  ],
  providers: [CardCheck, FieldKeyboard],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IosCreditCardFormComponent {
  readonly paymentInfo = input<PaymentInfo>();
  readonly payoneRequestInfo = input<PayoneRequestInfo>();
  /** The card is for the account, whoever fills in the form is not asked. */
  readonly remember = input(false);
  readonly nvCloseModal = output();
  readonly nvSaveCreditCard = output();

  protected readonly ids = FIELD_IDS;
  protected readonly sliderOptions = { allowTouchMove: false, simulateTouch: false };
  protected readonly cardCheck = inject(CardCheck);
  protected readonly rememberManual = signal(false);
  protected readonly hasGoneForward = signal(false);
  protected readonly isLastStep = signal(false);
  /**
   * Undefined without payment info or without a CC entry in it, which a template treats like
   * false.
   */
  protected readonly isStorable = computed(
    () =>
      this.paymentInfo()?.paymentProcessingTypes.find(
        ({ type }) => type === EPaymentProcessingType.CC,
      )?.storable,
  );
  private readonly keyboard = inject(FieldKeyboard);
  private readonly slider = viewChild.required<CarouselComponent<unknown>>('steps');
  private readonly nowhere = viewChild.required<string, ElementRef<HTMLElement>>('nowhere', {
    read: ElementRef,
  });

  constructor() {
    addIcons({ lockClosed });
    // Inputs have no bound value yet in the constructor, so the check gets a function and reads
    // both flags when it calls it. Either one is enough.
    this.cardCheck.remember = () => this.remember() || this.rememberManual();
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      const timer = setTimeout(() => this.start(), SETTLED);
      // A form that closes during the wait must not open the check afterwards.
      destroyRef.onDestroy(() => clearTimeout(timer));
    });
  }

  protected next(): void {
    this.hasGoneForward.set(true);
    this.keyboard.close(this.nowhere().nativeElement);
    // The flag still tells of the step on screen before this tap. With three steps, the first tap
    // leads to step two, the second to step three and sets the flag, and the third one saves.
    if (this.isLastStep()) {
      this.nvSaveCreditCard.emit();
      return;
    }
    this.slider().slideNext();
    // Has to follow slideNext(): read before it, isEnd would tell of the step that is being left.
    this.isLastStep.set(this.slider().isEnd);
  }

  protected back(): void {
    this.keyboard.close(this.nowhere().nativeElement);
    this.isLastStep.set(false);
    // Asked before any sliding, so that going back from the second step shows the first one and
    // doesn't close the form as well.
    if (this.slider().isBeginning) {
      this.hasGoneForward.set(false);
      this.nvCloseModal.emit();
    } else {
      this.slider().slidePrev();
    }
  }

  private start(): void {
    const info = this.paymentInfo() ?? this.payoneRequestInfo() ?? {};
    this.cardCheck.open(info, () => this.nvCloseModal.emit());
  }
}

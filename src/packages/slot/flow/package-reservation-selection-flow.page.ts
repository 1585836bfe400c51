/*
 * Shows the current step of the slot sheet and hands its input to SlotFlow and SlotDateChoice.
 * Both are provided here together with PackagePrices, so their state lives and ends with this
 * page. The inputs go to the flow once, in ngOnInit; after that the page only derives its view
 * from the flow's currentStep signal. Each change of step scrolls the content to the top and moves
 * the focus to the title.
 */
import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  OnDestroy,
  OnInit,
  viewChild,
} from '@angular/core';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Platform } from '@ionic/angular/platform';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { CheckoutFooterComponent } from '../../../reservation/checkout-footer/checkout-footer.component';
import { OverPlanDirective } from '../../../seatplan/plan/over-plan.directive';
import { SeatplanPackageComponent } from '../../../seatplan/plan/package/seatplan-package.component';
import { TicketContainerComponent } from '../../../seatplan/selected-seats/ticket-container.component';
import { EventItem } from '../../../store/model/event';
import { Id } from '../../../store/model/key';
import { PackageReservationSelectors } from '../../../store/selectors/package-reservation.selectors';
import { RootState } from '../../../store/state/root.state';
import { BackButtonComponent } from '../../../ui/back-button/back-button.component';
import { DynamicHeaderDirective } from '../../../ui/directives/dynamic-header.directive';
import { BestSeatPackageComponent } from '../best-seat/best-seat-package.component';
import { PackageSelectDateComponent } from '../date/package-select-date.component';
import { PackageSelectEventsComponent } from '../events/package-select-events.component';
import { SlotStep } from '../slot';
import { PackagePrices } from './package-prices';
import { SlotDateChoice } from './slot-date-choice';
import { SlotFlow } from './slot-flow';

/** The sheet that fills a slot: an event, a date, then seats or categories. */
@Component({
  selector: 'nv-page-package-reservation-selection-flow',
  templateUrl: './package-reservation-selection-flow.page.html',
  styleUrl: './package-reservation-selection-flow.page.scss',
  imports: [
    BackButtonComponent,
    BestSeatPackageComponent,
    CheckoutFooterComponent,
    DynamicHeaderDirective,
    IonButtons,
    IonContent,
    IonFooter,
    IonHeader,
    IonTitle,
    IonToolbar,
    OverPlanDirective,
    PackageSelectDateComponent,
    PackageSelectEventsComponent,
    SeatplanPackageComponent,
    TicketContainerComponent,
    TranslatePipe,
  ],
  providers: [SlotDateChoice, PackagePrices, SlotFlow],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PackageReservationSelectionFlowPage implements OnInit, OnDestroy {
  readonly index = input.required<number>();
  readonly packageId = input.required<Id>();
  readonly packageItemId = input.required<Id>();
  readonly page = input<SlotStep>();
  readonly eventItem = input<EventItem>();
  private readonly content = viewChild.required(IonContent);
  /**
   * Subscribed while the page is constructed, so it has to be released by hand in ngOnDestroy;
   * otherwise the button would go on calling goBack of a page that is gone.
   */
  private readonly backButton = inject(Platform).backButton.subscribeWithPriority(10, () =>
    this.goBack(),
  );

  protected readonly flow = inject(SlotFlow);
  protected readonly dateChoice = inject(SlotDateChoice);
  protected readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  protected readonly steps = SlotStep;
  protected readonly isFetching = inject<Store<RootState>>(Store).selectSignal(
    PackageReservationSelectors.isFetching,
  );
  protected readonly step = computed(() => this.flow.currentStep().step);
  protected readonly chosen = computed(() => this.flow.currentStep().eventItem);
  /**
   * Follows both the chosen event and the events of the flow, so dates that arrive after the step
   * has opened still show up.
   */
  protected readonly dates = computed(() => {
    const event = this.chosen();
    return event ? this.flow.datesOf(event) : [];
  });
  protected readonly performanceId = computed(() => this.chosen()?.selectedPerformance?.id);
  protected readonly isSeatStep = computed(
    () => this.step() === SlotStep.SEATPLAN || this.step() === SlotStep.BEST_SEAT,
  );
  protected readonly title = computed(
    () =>
      ({
        [SlotStep.EVENTS]: 'package.select-events.title',
        [SlotStep.DATE]: 'package.select-performances.title',
        [SlotStep.SEATPLAN]: 'package.select-slots.action-sheet.seats',
        [SlotStep.BEST_SEAT]: 'package.select-slots.action-sheet.category',
      })[this.step()],
  );

  constructor() {
    // The first run belongs to the opening of the sheet, where nothing has been left behind, so it
    // neither scrolls nor moves the focus.
    let isOpening = true;
    afterRenderEffect(() => {
      // Read for tracking alone. Each step is a new object, so the effect also runs when the kind
      // of step stays the same, as from the events of a source back to the sources.
      this.flow.currentStep();
      if (!isOpening) this.showFromTop();
      isOpening = false;
    });
  }

  /**
   * Required inputs can't be read in the constructor yet. The step is set here, ahead of the first
   * render, so the opening counts as a single run of the effect above. A falsy page becomes
   * undefined, because the default in SlotFlow.open applies to undefined only.
   */
  ngOnInit(): void {
    this.flow.open({
      index: this.index(),
      packageId: this.packageId(),
      packageItemId: this.packageItemId(),
      page: this.page() || undefined,
      eventItem: this.eventItem(),
    });
  }

  ngOnDestroy(): void {
    this.backButton.unsubscribe();
  }

  /**
   * While a date is being put into the slot a step back is ignored: the choice ends by going
   * forward or closing, and would do so from a step the visitor has already left.
   */
  protected goBack(): void {
    if (!this.dateChoice.isAtWork) this.flow.goBack();
  }

  /** What led here is gone: whoever can't see the new step hears its title. */
  private showFromTop(): void {
    void this.content().scrollToTop();
    // The focus alone would make the browser scroll the title into view, against the scrolling
    // that has just begun.
    this.host.nativeElement.querySelector('ion-title')?.focus({ preventScroll: true });
  }
}

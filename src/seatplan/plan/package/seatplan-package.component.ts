/*
 * Shows the seat plan of one performance within a package and picks between three views: the
 * picture, an error, or a wait. The base class loads the plan into the store; the signals here
 * read it back and combine into the one value that the template branches on. When the picture is
 * in the page, its component reports back and the base class has the seats drawn. The plan in the
 * store is shared with other views, so it is reset before loading and checked against this
 * performance before it is shown.
 */
import { ChangeDetectionStrategy, Component, computed, input, OnInit, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SeatplanActions } from '../../../store/actions/seatplan.actions';
import { SeatplanType } from '../../../store/model/event.enums';
import { Id, isSameId } from '../../../store/model/key';
import { PackageReservationSelectors } from '../../../store/selectors/package-reservation.selectors';
import { SeatplanSelectors } from '../../../store/selectors/seatplan.selectors';
import { follow } from '../../../store/state/access';
import { EmptyComponent } from '../../../ui/empty/empty.component';
import { SeatplanPromotionOverlayComponent } from '../../promotion-overlay/seatplan-promotion-overlay.component';
import { SeatplanControlComponent } from '../control/seatplan-control.component';
import { LoadingComponent } from '../loading/loading.component';
import { SeatplanSvgComponent } from '../picture/seatplan-svg.component';
import { SeatplanBaseDirective } from '../seatplan-base.directive';

/**
 * The hall of one evening of a package. It fills whatever it stands in; the list of the chosen seats
 * and the way on belong to its host.
 */
@Component({
  selector: 'nv-seatplan-package',
  template: `
    @if (picture(); as picture) {
      <nv-seatplan-svg
        [svg]="picture"
        [seatReservations]="seatReservations()"
        (svgInitialized)="setupSVGAndDrawSeats()"
      />
      <nv-seatplan-promotion-overlay
        [currentPerformanceId]="performanceId()"
        [packageId]="packageId()"
        [showDiscounts]="false"
        [showQuotas]="isSimple()"
      />
      <nv-seatplan-control (nvZoomIn)="zoomIn()" (nvZoomOut)="zoomOut()" />
    } @else if (picture() === '') {
      <nv-empty
        role="alert"
        [heading]="'seatplan.error.title' | translate"
        [text]="'seatplan.error.unknown' | translate"
      />
    } @else {
      <nv-loading />
    }
  `,
  styleUrl: './seatplan-package.component.scss',
  imports: [
    EmptyComponent,
    LoadingComponent,
    SeatplanControlComponent,
    SeatplanPromotionOverlayComponent,
    SeatplanSvgComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SeatplanPackageComponent extends SeatplanBaseDirective implements OnInit {
  readonly eventId = input.required<Id>();
  readonly performanceId = input.required<Id>();
  /**
   * With a package id the base class leaves the selected quota out when it loads the plan.
   */
  override readonly packageId = input.required<Id>();
  override readonly packageItemId = input.required<Id>();
  /** The plan can't be shown: the host leaves it. */
  readonly nvDismiss = output();

  /**
   * The selector is built inside a function because required inputs throw when they are read
   * before the host has set them.
   */
  protected readonly seatReservations = follow(this.store, () =>
    PackageReservationSelectors.selectSeatReservations(this.packageId(), this.packageItemId()),
  );
  protected readonly isSimple = computed(() => this.planType() === SeatplanType.SIMPLE);
  /**
   * Undefined means wait, an empty string means error, and anything else is drawn. If the store
   * still holds the plan of performance 71 while this one is 72, the result is undefined, so the
   * other hall doesn't flash up. The signals read here are declared further down, which works
   * because a computed runs when it is first read.
   */
  protected readonly picture = computed(() =>
    !this.isFetching() && isSameId(this.planOf(), this.performanceId()) ? this.svg() : undefined,
  );
  private readonly svg = follow(this.store, () => SeatplanSelectors.selectSVG);
  private readonly planOf = follow(this.store, () => SeatplanSelectors.selectPerformanceId);
  private readonly planType = follow(this.store, () => SeatplanSelectors.selectSeatPlanType);
  private readonly isFetching = follow(this.store, () => SeatplanSelectors.isFetching);

  override ngOnInit(): void {
    // The same evening may be open below, with its own prices.
    this.store.dispatch(SeatplanActions.reset());
    // Has to follow the reset: the base class may open the plan within this call, and opening
    // keeps a plan that is already there.
    super.ngOnInit();
  }

  protected override cancelInitSeatplan(): void {
    this.nvDismiss.emit();
  }
}

import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { informationCircleOutline } from 'ionicons/icons';
import { Overlays } from '../../../core/overlay/overlays';
import { SeatReservationLabelsComponent } from '../../../reservation/seat-labels/seat-reservation-labels.component';
import { KnownKeyPipe } from '../../../store/format/known-key.pipe';
import { MoneyPipe } from '../../../store/format/money.pipe';
import { EventItem } from '../../../store/model/event';
import { Package, PackageItem } from '../../../store/model/package';
import { PackageItemReservationStatus } from '../../../store/model/package.enums';
import { DateDisplayComponent } from '../../../ui/date-display/date-display.component';
import { ImageComponent } from '../../../ui/image/image.component';
import { PackageSelectionItem, SlotFlowRequest, SlotStatus } from '../slot';

const { RESERVED_EXTERNAL, NO_SEATS_SELECTED, DEFAULT } = PackageItemReservationStatus;

/** One evening of a package: what fills it, how far its seats are, and what is still to do. */
@Component({
  selector: 'nv-package-select-events-item',
  templateUrl: './package-select-events-item.component.html',
  styleUrl: './package-select-events-item.component.scss',
  imports: [
    DateDisplayComponent,
    ImageComponent,
    IonButton,
    IonIcon,
    IonSpinner,
    KnownKeyPipe,
    MoneyPipe,
    NgTemplateOutlet,
    SeatReservationLabelsComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PackageSelectEventsItemComponent {
  readonly index = input.required<number>();
  readonly selectionItem = input.required<PackageSelectionItem>();
  readonly status = input<SlotStatus>();
  readonly reservationIsFetching = input(false);
  readonly package = input.required<Package>();
  readonly nvChangeEvent = output<SlotFlowRequest>();
  readonly nvRemoveOptional = output<PackageItem>();
  readonly nvEdit = output<{ index: number; eventItem: EventItem; packageItem: PackageItem }>();
  private readonly overlays = inject(Overlays);

  protected readonly packageItem = computed(() => this.selectionItem().packageItem);
  protected readonly selected = computed(() => this.selectionItem().selectedItem);
  protected readonly picture = computed(() => {
    const { largeFull, full } = this.selected()?.performance?.basicEventInfo ?? {};
    return largeFull?.src || full?.src || 'assets/images/event/default_event_item.jpg';
  });
  /** The server is still at work on the seats. */
  protected readonly isPending = computed(() => {
    const { isGenerating, isReserving } = this.status() ?? {};
    return !!isGenerating || !!isReserving;
  });
  private readonly isWaiting = computed(() => !!this.status()?.isWaiting && !this.isPending());
  protected readonly seats = computed(() =>
    this.status()?.status === RESERVED_EXTERNAL && !this.status()?.isReserving
      ? (this.selected()?.seatsWithPrices ?? []).map(({ seat, price, currency }) => ({
          id: seat.id,
          categoryName: seat.ticketCategoryName,
          place: {
            externalId: seat.id,
            sectorName: seat.sectorName,
            row: seat.row,
            number: seat.seatNumber,
          },
          price,
          currency,
        }))
      : [],
  );
  /** What there is to do or to know about the seats: the key of a sentence. */
  protected readonly hint = computed(() => {
    if (this.isWaiting()) return 'package.select-slots.labels.waiting';
    const { freeSeating, seatsChanged } = this.selected() ?? {};
    switch (this.status()?.status) {
      case RESERVED_EXTERNAL:
        return seatsChanged && 'package.select-slots.seats-changed';
      case NO_SEATS_SELECTED:
      case DEFAULT:
        if (this.isPending() || this.package().useBestSeatReservation) return undefined;
        return freeSeating
          ? 'package.select-slots.error.NO_SEATS_SELECTED_categories'
          : 'package.select-slots.error.NO_SEATS_SELECTED';
      default:
        return undefined;
    }
  });
  protected readonly error = computed(() => {
    const status = this.status()?.status;
    return status &&
      !this.isPending() &&
      !this.isWaiting() &&
      ![RESERVED_EXTERNAL, NO_SEATS_SELECTED, DEFAULT].includes(status)
      ? `package.select-slots.error.${status}`
      : undefined;
  });

  constructor() {
    addIcons({ informationCircleOutline });
  }

  protected changeEvent(): void {
    const [index, packageId, packageItemId] = [
      this.index(),
      this.package().id,
      this.packageItem().id,
    ];
    this.nvChangeEvent.emit({ index, packageId, packageItemId });
  }

  protected removeOptional(): void {
    this.nvRemoveOptional.emit(this.packageItem());
  }

  protected edit(eventItem: EventItem): void {
    this.nvEdit.emit({ index: this.index(), eventItem, packageItem: this.packageItem() });
  }

  protected showOptionalInfo(): void {
    const subHeader = 'package.select-slots.labels.optional';
    void this.overlays.ask({ subHeader, buttons: ['OK'] });
  }
}

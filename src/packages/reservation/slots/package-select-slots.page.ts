/*
 * Shows the slots of a package, lets the visitor fill or change them and has the server look for
 * seats where judgeSeats calls for it. An effect hands each new reservation to follow while the
 * EVENTS step is active, no sheet is open and no package is loading; follow opens the first slot
 * if nothing is chosen yet, then judges the seats and asks for more where needed. Seats picked in
 * the sheet come back through fill to updateSeats. The server's answer arrives as a new
 * reservation, which starts the round again.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  OnInit,
  signal,
  untracked,
} from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { PackageActions } from '../../../store/actions/package.actions';
import { EventItem } from '../../../store/model/event';
import { Id, isSameId, toKey } from '../../../store/model/key';
import {
  countPersons,
  Package,
  PackageItem,
  PackageReservation,
} from '../../../store/model/package';
import { PackageType } from '../../../store/model/package.enums';
import { SeatReservation } from '../../../store/model/reservation';
import { PackageReservationSelectors } from '../../../store/selectors/package-reservation.selectors';
import { PackageSelectors } from '../../../store/selectors/package.selectors';
import { PaymentSelectors } from '../../../store/selectors/payment.selectors';
import { RootState } from '../../../store/state/root.state';
import { PackageReservationProvider } from '../../data/package-reservation.provider';
import { PackageSelectEventsItemComponent } from '../../slot/card/package-select-events-item.component';
import { PackageSelectionItem, SlotFlowRequest, SlotStatus, SlotStep } from '../../slot/slot';
import { Changes } from '../changes';
import { PackageStep } from '../package-step';
import { isUnchanged, judgeSeats } from './seat-rules';
import { SlotOptions } from './slot-options';
import { SlotSheet } from './slot-sheet';

/** The slots of the package: what fills them, and what is still missing. */
@Component({
  selector: 'nv-page-package-select-slots',
  templateUrl: './package-select-slots.page.html',
  styleUrl: './package-select-slots.page.scss',
  imports: [IonSpinner, PackageSelectEventsItemComponent, TranslatePipe],
  providers: [SlotOptions],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PackageSelectSlotsPage implements OnInit {
  readonly packageId = input.required<Id>();
  readonly package = input.required<Package>();
  readonly reservation = input.required<PackageReservation>();
  readonly activeIndex = input.required<PackageStep>();
  private readonly store = inject<Store<RootState>>(Store);
  private readonly provider = inject(PackageReservationProvider);
  private readonly changes = inject(Changes);
  private readonly options = inject(SlotOptions);
  private readonly slotSheet = inject(SlotSheet);

  protected readonly isGerman = inject(TranslateService).getCurrentLang() === 'de';
  protected readonly isLoading = this.store.selectSignal(PackageSelectors.isFetching);
  private readonly isReserving = this.store.selectSignal(PackageReservationSelectors.isFetching);
  private readonly isPaying = this.store.selectSignal(PaymentSelectors.isFetching);
  protected readonly isFetching = computed(() => this.isReserving() || this.isPaying());
  protected readonly title = computed(() =>
    this.package().type === PackageType.FIX
      ? 'package.select-slots.title.fix'
      : 'package.select-slots.title.choose',
  );
  /**
   * Without persons there are no slots at all, which also keeps the effect below from judging
   * anything.
   */
  protected readonly slots = computed(() => {
    const reservation = this.reservation();
    return countPersons(reservation)
      ? this.package().packageItems.map((item) => toSlot(item, reservation))
      : [];
  });
  /** By slot. */
  protected readonly statuses = signal<Record<string, SlotStatus | undefined>>({});
  /**
   * Requests in a row that the judging has called for. It sends at 0, 1, 2 and 3; at 4 judgeSeats
   * gives up, and the count starts from 0 again.
   */
  private triesToGenerateSeats = 0;
  /** The answer that was judged last, and whether a slot has been opened: for one visit. */
  private judged?: PackageReservation;
  private hasOpened = false;

  constructor() {
    effect(() => {
      // Read before the conditions, so that the effect runs on each new reservation whichever
      // branch it takes.
      const reservation = this.reservation();
      if (this.activeIndex() !== PackageStep.EVENTS) {
        // Leaving the step ends the visit: on the return the same reservation is judged again and
        // the first slot may open once more.
        this.judged = undefined;
        this.hasOpened = false;
      } else if (this.slots().length && !this.isLoading() && !this.slotSheet.isOpen())
        untracked(() => this.follow(reservation));
    });
  }

  ngOnInit(): void {
    this.store.dispatch(PackageActions.openedPackageSelectSlots({ pkg: this.package() }));
  }

  protected statusOf({ packageItem }: PackageSelectionItem): SlotStatus | undefined {
    return this.statuses()[toKey(packageItem.id)];
  }

  protected openReservationFlow(request: SlotFlowRequest): void {
    this.fill(request.packageItemId, () => Promise.resolve(request));
  }

  protected edit(index: number, eventItem: EventItem): void {
    // Indexes in a request count from 1, positions in the list from 0: index 1 is the slot at
    // position 0.
    const slot = this.slots()[index - 1];
    const packageItemId = slot.packageItem.id;
    this.fill(packageItemId, async () => {
      const page = await this.options.askWhatToChange(eventItem, slot);
      // To pick another event the flow starts without the current one; the other pages keep it. No
      // choice gives undefined instead of a request.
      const event = page === SlotStep.EVENTS ? undefined : eventItem;
      return page && { index, packageId: this.packageId(), packageItemId, page, eventItem: event };
    });
  }

  protected removeOptional({ id }: PackageItem): void {
    void this.changes.sendOnce(this.provider.deselectPackageItem$(this.packageId(), id));
  }

  protected async changePriceRuleGroup(): Promise<void> {
    const group = await this.options.askPriceGroup(this.package(), this.reservation());
    if (group)
      await this.changes.send(this.provider.updatePriceRuleGroup$(this.packageId(), group.id));
  }

  private fill(packageItemId: Id, ask: () => Promise<SlotFlowRequest | undefined>): void {
    // Set before the sheet opens, so openFirstSlot does not open another one during this visit,
    // whoever asked for this one.
    this.hasOpened = true;
    void this.slotSheet.fill(ask, (seats) => this.updateSeats(packageItemId, seats));
  }

  /** Each new answer is judged once. */
  private follow(reservation: PackageReservation): void {
    // Compared by identity. The effect also runs for other reasons, such as the end of loading,
    // and the same reservation would then count as another try.
    if (reservation === this.judged) return;
    this.judged = reservation;
    this.openFirstSlot(reservation);
    const { selectedItems } = reservation;
    if (!selectedItems) return;
    const verdict = judgeSeats(selectedItems, this.package(), this.triesToGenerateSeats);
    // Slots that the verdict does not name keep their status.
    this.statuses.update((statuses) => ({ ...statuses, ...verdict.statuses }));
    this.triesToGenerateSeats = verdict.needsSeats ? this.triesToGenerateSeats + 1 : 0;
    if (verdict.needsSeats) void this.generateSeats();
  }

  private openFirstSlot({ selectedItems }: PackageReservation): void {
    // Needs at least one slot, which the effect has made sure of before it calls follow.
    const [{ packageItem }] = this.slots();
    const hasChoice = packageItem.events?.length || packageItem.queryItems?.length;
    if (this.hasOpened || selectedItems?.length || !hasChoice) return;
    this.openReservationFlow({
      index: 1,
      packageId: this.packageId(),
      packageItemId: packageItem.id,
      page: SlotStep.EVENTS,
    });
  }

  private async generateSeats(): Promise<void> {
    // On success the new reservation runs through follow and sets the statuses. Without it nothing
    // would end the waiting, so it ends here.
    if (await this.changes.send(this.provider.generateSeatReservation$(this.packageId()))) return;
    this.triesToGenerateSeats = 0;
    this.endWaiting();
  }

  private async updateSeats(packageItemId: Id, seats: readonly SeatReservation[]): Promise<void> {
    const key = toKey(packageItemId);
    const slot = this.slots().find(({ packageItem }) => isSameId(packageItem.id, key));
    // Picking the held seats again sends nothing, so no status is set that would wait for an
    // answer.
    if (isUnchanged(slot?.selectedItem, seats)) return;
    // In the new status isGenerating comes first, as a default for a slot that has none yet;
    // isReserving comes last, so that it overrides the old value.
    this.statuses.update((statuses) => ({
      ...statuses,
      [key]: { isGenerating: false, ...statuses[key], isReserving: true },
    }));
    const update$ = this.provider.updateSeatsOnPackageItem$(this.packageId(), packageItemId, seats);
    if (!(await this.changes.send(update$))) this.endWaiting();
  }

  /** No answer comes that would do it. */
  private endWaiting(): void {
    // Covers each slot, since one search may have set several to generating. The other fields of a
    // status stay.
    this.statuses.update((statuses) =>
      Object.fromEntries(
        Object.entries(statuses).map(([key, status]) => [
          key,
          status && { ...status, isGenerating: false, isReserving: false },
        ]),
      ),
    );
  }
}

/**
 * The flag onlyOneEvent counts different ids: events 5 and 5 give true, 5 and 6 give false, and no
 * events give an empty set and so false. A slot that is still empty has no selectedItem.
 */
function toSlot(packageItem: PackageItem, reservation: PackageReservation): PackageSelectionItem {
  const key = toKey(packageItem.id);
  return {
    packageItem,
    selectedItem: reservation.selectedItems?.find((item) => isSameId(item.packageItem.id, key)),
    onlyOneEvent: new Set(packageItem.events?.map(({ id }) => toKey(id))).size === 1,
  };
}

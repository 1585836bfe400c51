/*
 * Holds the state of the slot sheet: what is being filled, the current step and which events are
 * on offer. The request signal is the root, since the package, the slot and the reservation are
 * looked up in the store by its ids; open has to set it before anything else is of use. Events
 * come from the slot itself or from a source the visitor taps, and steps change through goForward
 * and goBack. The sheet closes through dismiss, with seats if their number matches the persons,
 * and destruction drops the picked seats.
 */
import { computed, ElementRef, inject, Injectable, OnDestroy, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { Overlays } from '../../../core/overlay/overlays';
import { EventProvider } from '../../../discovery/events/data/event.provider';
import { EventItem } from '../../../store/model/event';
import { defaultEventListQuery } from '../../../store/model/event-query';
import { isSameId } from '../../../store/model/key';
import { countPersons, PackageItemReservation } from '../../../store/model/package';
import { QueryItem } from '../../../store/model/query-item';
import { SeatReservation } from '../../../store/model/reservation';
import { EventItemsSelectors } from '../../../store/selectors/event-items.selectors';
import { PackageReservationSelectors } from '../../../store/selectors/package-reservation.selectors';
import { PackageSelectors } from '../../../store/selectors/package.selectors';
import { follow, readNow } from '../../../store/state/access';
import { RootState } from '../../../store/state/root.state';
import { PackageReservationProvider } from '../../data/package-reservation.provider';
import { PackageProvider } from '../../data/package.provider';
import { SlotFlowRequest, SlotStep } from '../slot';
import { PackagePrices } from './package-prices';
import { findMatchingEvents, needsSameDay } from './same-day';

/**
 * Without a previous step, going back closes the sheet. A previous step equal to the step itself
 * marks the events of a source, from which the way leads back to the sources.
 */
export interface FlowStep {
  step: SlotStep;
  /** One step back, no further. */
  previous?: SlotStep;
  eventItem?: EventItem;
}

/** The way through the sheet that fills a slot, and what the slot offers. */
@Injectable()
export class SlotFlow implements OnDestroy {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly packageProvider = inject(PackageProvider);
  private readonly reservationProvider = inject(PackageReservationProvider);
  private readonly eventProvider = inject(EventProvider);
  private readonly packagePrices = inject(PackagePrices);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private isAsking = false;

  /**
   * Placeholders until open is called; what is looked up by these ids means nothing before that.
   */
  readonly request = signal<SlotFlowRequest>({ index: 0, packageId: '', packageItemId: '' });
  readonly currentStep = signal<FlowStep>({ step: SlotStep.EVENTS });
  readonly package = follow(this.store, () =>
    PackageSelectors.selectPackage(this.request().packageId),
  );
  readonly packageItem = computed(() =>
    this.package()?.packageItems.find(({ id }) => isSameId(id, this.request().packageItemId)),
  );
  readonly reservation = follow(this.store, () =>
    PackageReservationSelectors.selectPackageReservation(this.request().packageId),
  );
  readonly numberOfPersons = computed(() => countPersons(this.reservation()));
  /** The source whose events are on their way. */
  readonly loadingSource = signal<QueryItem | undefined>(undefined);
  /**
   * Speaks of the list of events or dates only. A source that fails gives a toast and leaves this
   * false.
   */
  readonly hasFailed = signal(false);
  /** The store may still hold what an earlier visit has found in one of the sources. */
  private readonly isListed = signal(false);
  private readonly listed = follow(this.store, () =>
    PackageSelectors.selectEventsForPackageItem(this.request().packageItemId),
  );
  /** One entry for each evening. */
  readonly events = computed(() => (this.isListed() ? this.listed() : []));
  private readonly found = follow(this.store, () => EventItemsSelectors.selectOtherEvenings);
  /**
   * Empty unless the package wants its evenings on one day. It follows the listed events, so it is
   * also empty while the sources are shown.
   */
  readonly matchingEvents = computed(() =>
    needsSameDay(this.package())
      ? findMatchingEvents(this.events(), this.reservation()?.selectedItems ?? [])
      : [],
  );

  open(request: SlotFlowRequest): void {
    const { packageId, page: step = SlotStep.EVENTS, eventItem } = request;
    // Request and step are set first, because loadEvents reads both right away.
    this.request.set(request);
    this.currentStep.set({ step, eventItem });
    // Opened straight at the seats or categories, the evening has not passed through the date
    // choice, so its prices are claimed here.
    if (eventItem?.selectedPerformance) this.packagePrices.claim(eventItem.selectedPerformance.id);
    this.packageProvider.getPackageById(packageId);
    this.reservationProvider.getReservation(packageId);
    this.loadEvents();
  }

  /** Those of the slot, or the dates of the event that it has. A slot may have sources only. */
  loadEvents(): void {
    const { step, eventItem } = this.currentStep();
    // A slot that is not in the store yet counts as having no sources, so its events are asked
    // for.
    const { events, queryItems } = this.packageItem() ?? {};
    const hasSourcesOnly = !events?.length && !!queryItems?.length;
    // The dates of an event are fetched even for a slot with sources only. The two seat steps need
    // no list.
    const isNeeded = step === SlotStep.DATE || (step === SlotStep.EVENTS && !hasSourcesOnly);
    if (!isNeeded) return;
    // Set before the answer is there, so events the store already has for this slot are visible at
    // once.
    this.isListed.set(true);
    this.hasFailed.set(false);
    this.packageProvider
      .fetchEventsForPackageItem$(
        this.request().packageItemId,
        step === SlotStep.DATE ? eventItem?.id : undefined,
      )
      .subscribe((answer) => this.hasFailed.set(!answer));
  }

  selectFilter(source: QueryItem): void {
    // Compares the object itself: the same source tapped twice sends one request, while another
    // one takes its place.
    if (this.loadingSource() === source) return;
    this.loadingSource.set(source);
    const { queryData, queryUri } = source;
    this.packageProvider
      .fetchEventsForQueryItem$(this.request().packageItemId, {
        eventFilter: defaultEventListQuery(),
        queryData,
        queryUri,
        defaultUri: '/events',
      })
      .subscribe((events) => {
        // The visitor has tapped another one since, or closed the sheet.
        if (this.loadingSource() !== source) return;
        this.loadingSource.set(undefined);
        this.hasFailed.set(false);
        // No list at all means the request failed, an empty one that the source has nothing. Both
        // keep the step, with different messages.
        if (events?.length) {
          this.isListed.set(true);
          // Leads from the events step to itself, which makes previous equal to step. That is what
          // goBack looks for.
          this.goForward(SlotStep.EVENTS);
        } else {
          const message = events ? 'package.select-events.no-events' : 'failed-note.text';
          void this.overlays.tell({ message, duration: 3000 });
          // The source may have taken the place of the slot's own events.
          this.loadEvents();
        }
      });
  }

  /** A search also finds events that the slot doesn't list. */
  datesOf({ id }: EventItem): EventItem[] {
    const isOwn = (event: EventItem) => isSameId(event.id, id);
    const listed = this.events().filter(isOwn);
    return listed.length ? listed : [...this.found().values()].filter(isOwn);
  }

  goForward(step: SlotStep, eventItem?: EventItem): void {
    // A source that answers later has been passed by.
    this.loadingSource.set(undefined);
    // Only the kind of step left is remembered, not the way before it. From the dates to the plan,
    // previous is DATE and the earlier EVENTS is forgotten.
    this.currentStep.update(({ step: previous }) => ({ previous, step, eventItem }));
  }

  /**
   * The step returned to gets no previous of its own, so a further step back closes the sheet:
   * from the plan to the dates, then out. The event is kept, as the dates step needs it to list
   * its dates. The events step is skipped in favour of closing when it has nothing left to choose.
   */
  goBack(): void {
    const { step, previous, eventItem } = this.currentStep();
    if (previous === step) this.showSources();
    else if (!previous || (previous === SlotStep.EVENTS && !this.hasChoice())) this.dismiss();
    else this.currentStep.set({ step: previous, eventItem });
  }

  /** As many tickets as persons: the package is paid for no more, and for no fewer. */
  async confirmSeats(): Promise<void> {
    const { packageId, packageItemId } = this.request();
    const select = PackageReservationSelectors.selectSeatReservations(packageId, packageItemId);
    const seats = readNow(this.store, select).toArray();
    const number = this.numberOfPersons();
    // The only way in which the sheet closes with seats. Too many are turned down just like too
    // few.
    if (seats.length === number) return this.dismiss(seats);
    // A further tap while the alert is open must not put a second one on top. The flag is released
    // however the alert ends.
    if (this.isAsking) return;
    this.isAsking = true;
    const subHeader = this.translate.instant('seatplan.toast.package.toolittle', { number });
    await this.overlays.ask({ subHeader, buttons: ['OK'] }).finally(() => (this.isAsking = false));
  }

  dismiss(seats?: SeatReservation[]): void {
    // Outside an ion-modal nothing happens. Called without seats, the modal closes with undefined
    // as its result.
    void this.host.closest('ion-modal')?.dismiss(seats);
  }

  isOwn({ packageItem }: PackageItemReservation): boolean {
    // Compares the id of the slot in the package, not that of the reserved entry, which is a field
    // of its own.
    return isSameId(packageItem.id, this.request().packageItemId);
  }

  ngOnDestroy(): void {
    const { packageId, packageItemId } = this.request();
    // An answer that is still on its way no longer matches its source and is dropped, so it can't
    // show a toast after the sheet has closed.
    this.loadingSource.set(undefined);
    // However it was closed: what stays would be bought with the next choice.
    this.reservationProvider.resetSeatReservations(packageId, packageItemId);
    this.eventProvider.clearOther();
  }

  /** Whatever the last one had to offer. */
  private showSources(): void {
    // Set without a previous step, so the next step back closes the sheet. Hiding the list brings
    // the sources into view; for a slot with events of its own, loadEvents lists them again at
    // once.
    this.currentStep.set({ step: SlotStep.EVENTS });
    this.isListed.set(false);
    this.loadEvents();
  }

  /**
   * Tells whether the events step is worth returning to. Sources count only while no list covers
   * them; otherwise at least one event must not be chosen yet. If the one event on offer is
   * already in the package, the sheet closes instead.
   */
  private hasChoice(): boolean {
    const hasSources = !this.isListed() && !!this.packageItem()?.queryItems?.length;
    const events = this.reservationProvider.filterEvents(this.request().packageId, this.events());
    return hasSources || events.some(({ alreadyChosen }) => !alreadyChosen);
  }
}

/*
 * Offers a performance's ticket prices and promotions in cards beside the plan, with at most one
 * of the two lists open. What the lists hold is derived from store signals that follow
 * `currentPerformanceId`; the component itself keeps just which list is open and which promotion
 * is highlighted. Taps go back as actions for the ticket count and the seat filter, or end in an
 * alert through `Overlays`. Inside a package `selected` is undefined, and promotions, requirements
 * and ticket count empty themselves from there.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  Injector,
  input,
  signal,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { NavController } from '@ionic/angular/nav-controller';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import {
  add,
  chevronForward,
  close,
  informationCircleOutline,
  radioButtonOff,
  radioButtonOn,
  remove,
} from 'ionicons/icons';
import { Overlays } from '../../core/overlay/overlays';
import { CartActions } from '../../store/actions/cart.actions';
import { SeatplanActions } from '../../store/actions/seatplan.actions';
import { toPlainText } from '../../store/format/text';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { Id, toKey } from '../../store/model/key';
import { AppTicketPrice } from '../../store/model/price';
import { Promotion } from '../../store/model/promotion';
import { CartSelectors } from '../../store/selectors/cart.selectors';
import { PerformanceReservationSelectors } from '../../store/selectors/performance-reservation.selectors';
import { PricesSelectors } from '../../store/selectors/prices.selectors';
import { PromotionSelectors } from '../../store/selectors/promotion.selectors';
import { follow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { CategoryPricesComponent } from '../context-menu/category-prices.component';

type OpenList = 'prices' | 'promotions';

/** Prices and promotions beside the plan. A list takes the place of the card that it opens from. */
@Component({
  selector: 'nv-seatplan-promotion-overlay',
  templateUrl: './seatplan-promotion-overlay.component.html',
  styleUrl: './seatplan-promotion-overlay.component.scss',
  imports: [CategoryPricesComponent, IonIcon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SeatplanPromotionOverlayComponent {
  /**
   * A required input throws when read before it is set, so the fields below read it inside
   * functions, which run later and again when it changes.
   */
  readonly currentPerformanceId = input.required<Id>();
  /** In a package nobody chooses a promotion, and how many tickets there are is settled. */
  readonly packageId = input<Id>();
  readonly showPriceCategories = input(true);
  readonly showDiscounts = input(true);
  readonly showQuotas = input(true);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly overlays = inject(Overlays);
  private readonly navController = inject(NavController);
  private readonly edition = inject(SALESCHANNEL_CONFIG)().SALESCHANNEL;
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  private readonly injector = inject(Injector);

  protected readonly openList = signal<OpenList | undefined>(undefined);
  /**
   * Id of the promotion whose seats stand out. Closing a list leaves it set, so the next tap on
   * that promotion still turns it off.
   */
  protected readonly highlighted = signal<number | undefined>(undefined);
  private readonly reservation = follow(this.store, () =>
    PerformanceReservationSelectors.selectSelected(this.currentPerformanceId()),
  );
  /**
   * `promotions`, `required`, `number` and the seats sent with the filter all start here, so
   * inside a package they come out empty, or 0 for `number`.
   */
  private readonly selected = computed(() => (this.packageId() ? undefined : this.reservation()));
  private readonly offered = follow(this.store, () =>
    PromotionSelectors.selectPromotionsForPerformance(this.currentPerformanceId()),
  );
  private readonly withQuotas = follow(this.store, () =>
    PromotionSelectors.selectPromotionsWithQuotas(this.currentPerformanceId()),
  );
  private readonly priceGroups = follow(this.store, () =>
    PricesSelectors.selectPricesForPerformance(this.currentPerformanceId()),
  );
  /**
   * Ids become keys so that `includes` compares like with like in `promotions`, whatever form each
   * side's id came in.
   */
  private readonly required = computed(
    () => this.selected()?.requiredPromotions?.map(({ id }) => toKey(id)) ?? [],
  );
  /**
   * The offered promotions, narrowed to the required ones if there are any: of 7, 8 and 9 with 8
   * required, 8 remains. A required promotion that is not offered does not appear.
   */
  protected readonly promotions = computed(() => {
    if (!this.selected()) return [];
    const required = this.required();
    const promotions = [...this.offered().values()];
    return required.length
      ? promotions.filter(({ id }) => required.includes(toKey(id)))
      : promotions;
  });
  protected readonly ticketPrices = computed(() => {
    const group = this.priceGroups().find(({ defaultPriceGroup }) => defaultPriceGroup);
    return this.showPriceCategories() ? (group?.ticketPrices ?? []) : [];
  });
  protected readonly hasPromotions = computed(
    () => this.showDiscounts() && (this.promotions().length > 0 || this.priceGroups().length > 1),
  );
  /** Where a promotion is required, no price group stands for itself. */
  protected readonly reducedGroups = computed(() =>
    this.required().length
      ? []
      : this.priceGroups().filter(({ defaultPriceGroup }) => !defaultPriceGroup),
  );
  /**
   * Counts entries, the default price group included: 3 promotions and 2 groups make 5 and are not
   * long yet, a sixth entry is. With a requirement the groups drop out of the sum.
   */
  protected readonly isLong = computed(
    () => this.promotions().length + (this.required().length ? 0 : this.priceGroups().length) > 5,
  );
  private readonly numberOfTickets = follow(this.store, () =>
    CartSelectors.selectNumberOfTickets(this.currentPerformanceId()),
  );
  protected readonly number = computed(() =>
    this.selected()?.seatGapConfiguration?.userDecidesTicketAmount ? this.numberOfTickets() : 0,
  );

  constructor() {
    // Registers the icons under their names so that `ion-icon` can draw them without fetching
    // files; a new one in the template belongs here too.
    addIcons({
      add,
      chevronForward,
      close,
      informationCircleOutline,
      radioButtonOff,
      radioButtonOn,
      remove,
    });
  }

  protected expandPricesList(): void {
    this.change('prices');
  }

  protected expandPromotions(): void {
    this.change('promotions');
  }

  protected dismiss(): void {
    this.change(undefined);
  }

  protected changeNumberOfPersons(increment = false): void {
    const performanceId = this.currentPerformanceId();
    this.store.dispatch(CartActions.updateNumberOfTickets({ performanceId, increment }));
  }

  protected canShowSeats({ id }: Promotion): boolean {
    return this.showQuotas() && this.withQuotas().has(toKey(id));
  }

  /** A second tap shows all seats alike again. */
  protected filterQuotaSeats({ id }: Promotion): void {
    // Has to be worked out before the signal is set. Tapping 7 sends id 7 with `enable` true, 7
    // again sends no id with `enable` false, and 8 straight after 7 moves the highlight without a
    // step in between.
    const promotionId = this.highlighted() === id ? undefined : id;
    this.highlighted.set(promotionId);
    this.store.dispatch(
      SeatplanActions.filterQuotaSeats({
        enable: !!promotionId,
        promotionId,
        performanceId: toKey(this.currentPerformanceId()),
        seatReservations: this.selected()?.seatReservations ?? [],
      }),
    );
  }

  protected showPriceGroupInfo({ groupName, comment }: AppTicketPrice): void {
    if (comment)
      void this.overlays.ask({ header: groupName, subHeader: comment, buttons: ['button.close'] });
  }

  protected showPromoInfo(promotion: Promotion): void {
    const { promotionLabel, promotionDescription, allQueryItemLinks } = promotion;
    if (!promotionDescription) return;
    // The promotion's own link wins over the one for this edition. With neither, `queryItem` is
    // undefined and the alert keeps just its closing button.
    const link = promotion.queryItem ? promotion : allQueryItemLinks?.[this.edition];
    const { queryItem, queryItemRedirection } = link ?? {};
    const redirection = {
      text: queryItemRedirection ?? '',
      handler: () => {
        void this.navController.navigateForward(queryItem?.appRoute ?? '', {
          state: { queryItem },
        });
      },
    };
    void this.overlays.ask({
      header: promotionLabel,
      // An alert shows words only, and a promotion comes with markup.
      subHeader: toPlainText(promotionDescription),
      buttons: [...(queryItem ? [redirection] : []), 'button.close'],
    });
  }

  /** What had the focus slides away: the first button of what comes takes it. */
  private change(list: OpenList | undefined): void {
    // The signal comes first, and the focus waits until rendering has updated `inert`. Called from
    // event handlers, outside an injection context, `afterNextRender` needs the injector handed to
    // it.
    this.openList.set(list);
    afterNextRender(
      () =>
        this.host.nativeElement.querySelector<HTMLElement>('.card:not([inert]) button')?.focus(),
      { injector: this.injector },
    );
  }
}

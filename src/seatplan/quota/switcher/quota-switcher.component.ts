import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  input,
  linkedSignal,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronDown } from 'ionicons/icons';
import { foldByBack } from '../../../core/navigation/device-back';
import { SeatState } from '../../../store/model/event.enums';
import { Id, isSameId } from '../../../store/model/key';
import { Performance } from '../../../store/model/performance';
import { Quota, REGULAR_TICKETS } from '../../../store/model/quota';
import { ClickOutsideDirective } from '../../../ui/directives/click-outside.directive';

/** Says in which quota the visitor books, and leads to the others. */
@Component({
  selector: 'nv-quota-switcher',
  templateUrl: './quota-switcher.component.html',
  styleUrl: './quota-switcher.component.scss',
  imports: [ClickOutsideDirective, IonIcon, TranslatePipe],
  host: { '(keydown.escape)': 'closeAndReturn()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuotaSwitcherComponent {
  readonly quotas = input.required<readonly Quota[]>();
  readonly selectedQuota = input<Quota>();
  readonly eventId = input.required<Id>();
  readonly performance = input.required<Performance>();
  readonly fetching = input(false);
  readonly selectQuota = output<{ quotaId: Id; eventId: Id; performance: Performance }>();
  private readonly header = viewChild<ElementRef<HTMLElement>>('header');
  protected readonly isOpen = signal(false);

  /** What the visitor tapped, until the server has decided. */
  protected readonly current = linkedSignal<
    { isPending: boolean; quota?: Quota },
    Quota | undefined
  >({
    source: () => ({ isPending: this.fetching(), quota: this.selectedQuota() }),
    computation: ({ isPending, quota }, shown) => (isPending && shown ? shown.value : quota),
  });
  protected readonly offersRegularTickets = computed(
    () => !!this.current() && this.performance().nonQuotaSeatState !== SeatState.FULL,
  );
  protected readonly others = computed(() => {
    const { quotaSeatStates = [] } = this.performance();
    const isFull = ({ id }: Quota) =>
      quotaSeatStates.some(
        ({ quotaId, seatState }) => isSameId(quotaId, id) && seatState === SeatState.FULL,
      );
    return this.quotas().filter((quota) => quota.id !== this.current()?.id && !isFull(quota));
  });
  protected readonly hasOthers = computed(
    () => this.offersRegularTickets() || this.others().length > 0,
  );
  protected readonly regularTickets = REGULAR_TICKETS;

  constructor() {
    addIcons({ chevronDown });
    foldByBack(this.isOpen);
  }

  protected toggle(): void {
    this.isOpen.update((isOpen) => !isOpen);
  }

  protected close(): void {
    this.isOpen.set(false);
  }

  /** By the keyboard the way goes on from the header: the row that had the focus is gone. */
  protected closeAndReturn(): void {
    this.close();
    this.header()?.nativeElement.focus();
  }

  protected select(quotaId: Id): void {
    this.closeAndReturn();
    this.selectQuota.emit({ quotaId, eventId: this.eventId(), performance: this.performance() });
    this.current.set(this.quotas().find(({ id }) => isSameId(id, quotaId)));
  }
}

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
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonModal } from '@ionic/angular/ion-modal';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { checkmark, filterOutline } from 'ionicons/icons';
import { EventFilter } from '../../../store/model/event-query';
import { FilterCategory } from '../../../store/model/event.enums';
import { FilterCategoryEntity, SetFiltersEvent } from './filter-categories';
import { FilterComponent } from './filter.component';
import { MultiFilterStore } from './multi-filter.store';

/** The filters of a calendar: as a row of buttons that open a sheet each, or all of them in place. */
@Component({
  selector: 'nv-multi-filter',
  templateUrl: './multi-filter.component.html',
  styleUrl: './multi-filter.component.scss',
  providers: [MultiFilterStore],
  imports: [FilterComponent, IonIcon, IonModal, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MultiFilterComponent implements OnInit {
  readonly embedded = input(false, { transform: booleanAttribute });
  readonly eventFilter = input.required<Partial<EventFilter>>();
  readonly filterCategories = input.required<readonly FilterCategory[]>();
  readonly setFilters = output<SetFiltersEvent>();
  protected readonly store = inject(MultiFilterStore);
  /** The sheet that is open: for one category, or for all. */
  protected readonly open = signal<FilterCategory | 'all' | undefined>(undefined);
  protected readonly category = computed(() => {
    const open = this.open();
    return open === 'all' ? undefined : open;
  });
  /** What is in use stands first. */
  protected readonly buttons = computed(() =>
    this.store
      .entities()
      .map(({ category, ...entity }) => ({ category, isInUse: this.isInUse(entity) }))
      .sort((a, b) => Number(b.isInUse) - Number(a.isInUse)),
  );

  constructor() {
    addIcons({ checkmark, filterOutline });
  }

  ngOnInit(): void {
    if (this.embedded()) this.fetchFilterCategory();
  }

  fetchFilterCategory(category?: FilterCategory): void {
    this.store.fetch(category ? [category] : this.filterCategories());
  }

  protected openSheet(category?: FilterCategory): void {
    this.fetchFilterCategory(category);
    this.open.set(category ?? 'all');
  }

  protected finish(event: SetFiltersEvent): void {
    this.open.set(undefined);
    this.setFilters.emit(event);
  }

  private isInUse({
    backendFilterAttribute,
  }: Pick<FilterCategoryEntity, 'backendFilterAttribute'>): boolean {
    return !!this.eventFilter()[backendFilterAttribute]?.length;
  }
}

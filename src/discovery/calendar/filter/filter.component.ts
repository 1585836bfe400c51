import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { closeCircleOutline } from 'ionicons/icons';
import { EventFilter } from '../../../store/model/event-query';
import { FilterCategory } from '../../../store/model/event.enums';
import { CloseButtonComponent } from '../../../ui/close-button/close-button.component';
import { DynamicHeaderDirective } from '../../../ui/directives/dynamic-header.directive';
import { FilterCategoryEntity, FilterId, SetFiltersEvent } from './filter-categories';

/** An id may be a list of ids. */
const textOf = (id: FilterId): string => JSON.stringify(id);

/** Boxes to tick, for one thing to filter by or for all of them. */
@Component({
  selector: 'nv-filter',
  templateUrl: './filter.component.html',
  styleUrl: './filter.component.scss',
  imports: [
    CloseButtonComponent,
    DynamicHeaderDirective,
    IonButton,
    IonButtons,
    IonCheckbox,
    IonContent,
    IonFooter,
    IonHeader,
    IonIcon,
    IonTitle,
    IonToolbar,
    TranslatePipe,
  ],
  host: { class: 'ion-page' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FilterComponent {
  readonly eventFilter = input<Partial<EventFilter>>({});
  readonly filterCategoryEntities = input.required<readonly FilterCategoryEntity[]>();
  readonly filterCategory = input<FilterCategory>();
  readonly setFilters = output<SetFiltersEvent>();
  protected readonly element = inject<ElementRef<HTMLElement>>(ElementRef);
  protected readonly placeholders = [1, 2, 3, 4, 5];
  /** What the visitor has ticked here. The rest is as the filter in use says. */
  private readonly ticks = signal<ReadonlyMap<FilterCategory, ReadonlySet<string>>>(new Map());

  protected readonly shown = computed(() => {
    const only = this.filterCategory();
    return this.filterCategoryEntities()
      .filter(({ category }) => !only || category === only)
      .map((entity) => {
        const checked = this.ticks().get(entity.category) ?? this.inUse(entity);
        return {
          ...entity,
          options: entity.options.map((option) => ({
            ...option,
            isChecked: checked.has(textOf(option.id)),
          })),
          isAllChecked: entity.options.every(({ id }) => checked.has(textOf(id))),
        };
      });
  });
  protected readonly canReset = computed(() =>
    this.shown().some(({ backendFilterAttribute, inverted, options }) => {
      const { length = 0 } = this.eventFilter()[backendFilterAttribute] ?? [];
      return length > 0 && (inverted || length !== options.length);
    }),
  );

  constructor() {
    addIcons({ closeCircleOutline });
  }

  protected toggle(entity: FilterCategoryEntity, id: FilterId, isChecked: boolean): void {
    const checked = new Set(this.ticks().get(entity.category) ?? this.inUse(entity));
    if (isChecked) checked.add(textOf(id));
    else checked.delete(textOf(id));
    this.tick(entity, checked);
  }

  protected toggleAll(entity: FilterCategoryEntity, isAllChecked: boolean): void {
    this.tick(entity, new Set(isAllChecked ? [] : entity.options.map(({ id }) => textOf(id))));
  }

  protected confirm(): void {
    const isEverything = this.shown().every(
      ({ inverted, loaded, isAllChecked }) => !inverted && loaded && isAllChecked,
    );
    if (isEverything) this.reset();
    else this.setFilters.emit({ filter: this.read() });
  }

  protected reset(): void {
    this.ticks.set(new Map());
    const [only] = this.filterCategory() ? this.shown() : [];
    const backendFilterAttribute = only?.backendFilterAttribute;
    this.setFilters.emit({
      filter: this.read(),
      filterResetOptions: {
        reset: true,
        ...(backendFilterAttribute && { backendFilterAttribute }),
      },
    });
  }

  private tick({ category }: FilterCategoryEntity, checked: ReadonlySet<string>): void {
    this.ticks.update((ticks) => new Map([...ticks, [category, checked]]));
  }

  /** A list that never came says nothing about the filter in use: that stays. */
  private read(): Partial<EventFilter> {
    const chosen = this.shown()
      .filter(({ loaded }) => loaded)
      .map(({ backendFilterAttribute, options }) => [
        backendFilterAttribute,
        options.filter(({ isChecked }) => isChecked).map(({ id }) => id),
      ]);
    return Object.fromEntries(chosen) as Partial<EventFilter>;
  }

  private inUse({ backendFilterAttribute, inverted, options }: FilterCategoryEntity): Set<string> {
    const filter: readonly FilterId[] = this.eventFilter()[backendFilterAttribute] ?? [];
    if (filter.length) return new Set(filter.map(textOf));
    return new Set(inverted ? [] : options.map(({ id }) => textOf(id)));
  }
}

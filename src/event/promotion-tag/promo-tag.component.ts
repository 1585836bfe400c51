import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { Promotion } from '../../store/model/promotion';
import { PromotionTag } from '../../store/model/tag';

/** The chip of a promotion. One that the house points out has a colour of its own. */
@Component({
  selector: 'nv-promo-tag',
  template: `{{ label() }}`,
  styleUrl: './promo-tag.component.scss',
  host: {
    '[style.--nv-color]': 'highlight()',
    // Its colour was not chosen for the accent's wash.
    '[style.--nv-background-color]': "highlight() && 'var(--nv-page)'",
    '[style.--nv-border]': "highlight() && '1px solid ' + highlight()",
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PromoTagComponent {
  readonly tag = input<PromotionTag>();
  readonly promotion = input<Promotion>();
  protected readonly label = computed(() => (this.tag() ?? this.promotion())?.tagLabel);
  protected readonly highlight = computed(() => {
    const { highlightOnCalendar, highlightColor } = this.promotion() ?? {};
    return highlightOnCalendar && highlightColor ? highlightColor : null;
  });
}

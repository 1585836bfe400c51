import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { isLight } from '../../../store/format/colour';
import { SafeHtmlPipe } from '../../../store/format/safe-html.pipe';
import { InterstitialType } from '../../../store/model/content.enums';
import { QueryItem } from '../../../store/model/query-item';
import { ImageComponent } from '../../../ui/image/image.component';

/** Says what a list is about, in the colour or on the picture of its category. */
@Component({
  selector: 'nv-event-list-banner',
  templateUrl: './event-list-banner.component.html',
  styleUrl: './event-list-banner.component.scss',
  host: {
    '[style.background]': 'color()',
    '[class.plain]': '!picture()',
    '[class.dark]': 'isDark()',
  },
  imports: [ImageComponent, SafeHtmlPipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventListBannerComponent {
  readonly queryItem = input<QueryItem>();
  protected readonly look = computed(() => this.queryItem()?.appearanceInApp ?? {});
  protected readonly color = computed(() => this.look().backgroundColor || null);
  protected readonly isDark = computed(() => {
    const color = this.color();
    return !!color && !isLight(color);
  });
  protected readonly picture = computed(() =>
    this.color() ? undefined : this.queryItem()?.mainImage?.src || this.queryItem()?.images?.[0],
  );
  protected readonly isHostCard = computed(
    () => this.look().interstitialType === InterstitialType.QueryItemHostCard,
  );
}

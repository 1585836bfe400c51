/*
 * Prepares an order for the full card, with picture, date, description and colours, and opens its
 * ticket details on a click. Event and basic info fall back to empty objects, and the other
 * computed signals read from them, so incomplete data yields undefined values instead of errors.
 * The colours leave through host bindings as CSS custom properties for the styles to use.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
} from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { isLight, lighten } from '../../store/format/colour';
import { SafeHtmlPipe } from '../../store/format/safe-html.pipe';
import { TruncatePipe } from '../../store/format/truncate.pipe';
import { BasicEventInfo, EventItem } from '../../store/model/event';
import { EPerformanceComponents } from '../../store/model/event.enums';
import { OrderItem } from '../../store/model/order';
import { DateDisplayComponent } from '../../ui/date-display/date-display.component';
import { ModeDirective } from '../../ui/directives/mode.directive';
import { ForwardArrowComponent } from '../../ui/forward-arrow/forward-arrow.component';
import { ImageComponent } from '../../ui/image/image.component';
import { isCancelled } from './is-cancelled';

/** Tickets for one evening, as a card that leads to them. */
@Component({
  selector: 'nv-order-item',
  templateUrl: './order-item.component.html',
  styleUrl: './order-item.component.scss',
  imports: [
    DateDisplayComponent,
    ForwardArrowComponent,
    ImageComponent,
    ModeDirective,
    SafeHtmlPipe,
    TranslatePipe,
    TruncatePipe,
  ],
  host: {
    '[style.--card-background]': 'colours()?.background',
    '[style.--card-background-light]': 'colours()?.backgroundLight',
    '[style.--text-color]': 'colours()?.text',
    '[style.--text-color-light]': 'colours()?.textLight',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderItemComponent {
  readonly orderItem = input.required<OrderItem>();
  readonly showTicketCount = input(false, { transform: booleanAttribute });
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);

  /** Both may be missing in what a server sends. */
  protected readonly event = computed((): Partial<EventItem> => this.orderItem().eventItem ?? {});
  protected readonly info = computed(
    (): Partial<BasicEventInfo> => this.event().basicEventInfo ?? {},
  );
  /**
   * The normal picture is used when the large one is null or undefined; with neither there is no
   * source.
   */
  protected readonly picture = computed(() => (this.info().largeFull ?? this.info().full)?.src);
  protected readonly isCancelled = computed(() => isCancelled(this.orderItem()));
  /**
   * Undefined either because the event hides its dates or because no performance is selected; the
   * two cases look the same from here.
   */
  protected readonly date = computed(() =>
    this.info().hiddenComponents?.includes(EPerformanceComponents.DATES_CONTAINER)
      ? undefined
      : this.event().selectedPerformance?.date,
  );
  /**
   * The operator is || and not ??, so an empty short description also gives way to pressReview.
   */
  protected readonly description = computed(() => {
    const { shortDescription, pressReview } = this.event().eventDetails ?? {};
    return shortDescription || pressReview;
  });
  /** For editions that colour their cards like the event's first tag. */
  protected readonly colours = computed(() => {
    // Without a first tag, or with a tag that has no colour, the signal is undefined. The host
    // bindings then set no custom properties, and whatever the stylesheets provide applies.
    const background = this.event().additionalEventInfo?.tags?.[0]?.color;
    if (!background) return undefined;
    const backgroundLight = lighten(background, 26.5);
    // Black words on a light colour, white on a dark one. It is asked separately for each
    // background, because lightening can carry a dark colour over the threshold: the text may then
    // be white on the one and black on the other.
    const wordsOn = (colour: string) => (isLight(colour) ? '#000000' : '#ffffff');
    return {
      background,
      backgroundLight,
      text: wordsOn(background),
      textLight: wordsOn(backgroundLight),
    };
  });

  protected onClickItem(): void {
    void this.router.navigate(['ticket-details', this.orderItem().id], { relativeTo: this.route });
  }
}

/*
 * Lists what the signs on the plan mean: a circle for a free seat, a cross for an unavailable one,
 * and a picture for each special kind of seat turned on in the configuration. It keeps no state of
 * its own, as the colour comes from the parent and the rest is computed from the sales channel's
 * settings.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { SpecialSeatType } from '../../store/model/seat.enums';

/** What the signs on the plan mean. */
@Component({
  selector: 'nv-seat-legend',
  template: `
    <ul>
      <li>
        <svg viewBox="0 0 16 16" aria-hidden="true">
          <circle cx="8" cy="8" r="8" [attr.fill]="colour()" />
        </svg>
        {{ 'seatplan.promotionoverlay.seat-types.available-seat' | translate }}
      </li>
      <li>
        <svg viewBox="0 0 16 16" aria-hidden="true">
          <path d="M0 0 16 16M16 0 0 16" stroke="var(--nv-text-seatplan)" />
        </svg>
        {{ 'seatplan.promotionoverlay.seat-types.unavailable-seat' | translate }}
      </li>
      @for (type of specialTypes(); track type.text) {
        <li>
          <img alt="" [src]="type.picture" />
          {{ type.text | translate }}
        </li>
      }
    </ul>
  `,
  styleUrl: './seat-legend.component.scss',
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SeatLegendComponent {
  /**
   * Goes unchanged into the circle's fill, so it has to be a colour that SVG understands.
   */
  readonly colour = input.required<string>();
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  protected readonly specialTypes = computed(() => {
    // Without configured icons a picture is undefined, but its entry still appears with its text.
    const { icons = {}, pages } = this.saleschannelConfig().APP_CONFIG;
    const shown = pages.seatplan?.otherSeatTypes ?? {};
    // The start of each translation key. The full key also tracks the entry in the template's
    // loop, so no two entries may share one.
    const texts = 'seatplan.promotionoverlay.seat-types';
    // The order here is the order on screen. With only wheelchair and armrest turned on, two
    // entries remain, ada-seat before removable-armrest.
    return [
      {
        isShown: shown.wheelchair,
        picture: icons[SpecialSeatType.Wheelchair],
        text: `${texts}.ada-seat`,
      },
      {
        isShown: shown.wheelchairCompanion,
        picture: icons[SpecialSeatType.WheelchairCompanion],
        text: `${texts}.companion-seat`,
      },
      {
        isShown: shown.partialView,
        picture: icons[SpecialSeatType.PartialView],
        text: `${texts}.partialview-seat`,
      },
      {
        isShown: shown.armrest,
        picture: icons[SpecialSeatType.Armrest],
        text: `${texts}.removable-armrest`,
      },
    ].filter(({ isShown }) => isShown);
  });
}

/*
 * Shows one count with its icon and words. The words come from translation keys put together at
 * runtime: a prefix for singular or plural, followed by the type for the bold part and by the kind
 * for the rest.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { heartOutline, peopleOutline } from 'ionicons/icons';
import { EAttendingType } from '../../store/model/content.enums';
import { attendanceTexts } from './attendance';

/** "12 friends are attending", with the number in bold. */
@Component({
  selector: 'nv-people-count',
  template: `
    <ion-icon
      [name]="kind() === 'attending' ? 'people-outline' : 'heart-outline'"
      aria-hidden="true"
    />
    <span>
      <strong>{{ count() }} {{ texts() + type() | translate }}</strong>
      {{ texts() + kind() | translate }}
    </span>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--nv-space-2);
      align-items: center;
    }

    ion-icon {
      flex: none;
      font-size: 1.25rem;
    }
  `,
  imports: [IonIcon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PeopleCountComponent {
  readonly kind = input.required<'attending' | 'interested'>();
  readonly type = input.required<EAttendingType>();
  readonly count = input.required<number>();
  /**
   * For 1 this is performance.attendance.singular., for 12 performance.attendance.plural. The
   * values of EAttendingType are appended to it, so they are part of the translation keys and
   * can't change without them.
   */
  protected readonly texts = computed(() => attendanceTexts(this.count()));

  constructor() {
    addIcons({ heartOutline, peopleOutline });
  }
}

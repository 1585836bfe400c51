import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  output,
} from '@angular/core';
import { Friend } from '../../../store/model/friend';
import { AvatarComponent } from '../avatar.component';

/** Somebody in a row of people, to be tapped. */
@Component({
  selector: 'nv-friend-tile',
  template: `
    <button type="button" [disabled]="disabled()" (click)="nvSelect.emit()">
      <nv-avatar [person]="friend()" />
      @for (line of lines(); track $index) {
        <span>{{ line }}</span>
      }
    </button>
  `,
  styleUrl: './tile.scss',
  imports: [AvatarComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FriendTileComponent {
  readonly friend = input.required<Friend>();
  /** Whom the visitor doesn't know well yet has the whole name, on two lines. */
  readonly fullName = input(false, { transform: booleanAttribute });
  readonly disabled = input(false);
  readonly nvSelect = output();
  protected readonly lines = computed(() => {
    const { firstname, lastname, email } = this.friend();
    if (!firstname && !lastname) return [email];
    if (this.fullName()) return [firstname, lastname].filter(Boolean);
    return [[firstname, lastname && `${lastname.charAt(0)}.`].filter(Boolean).join(' ')];
  });
}

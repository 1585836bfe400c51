import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { Friend } from '../../store/model/friend';
import { ImageComponent } from '../../ui/image/image.component';

/** A person's picture in a ring, or the initials. What stands beside it says who it is. */
@Component({
  selector: 'nv-avatar',
  template: `
    @if (person()?.profilePicture?.src; as src) {
      <nv-img shape="round" [src]="src" />
    } @else {
      <ng-content>{{ initials() }}</ng-content>
    }
  `,
  styleUrl: './avatar.component.scss',
  host: { 'aria-hidden': 'true' },
  imports: [ImageComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AvatarComponent {
  /** Without one it holds what is put into it. */
  readonly person = input<Friend>();
  protected readonly initials = computed(() => {
    const { firstname = '', lastname = '' } = this.person() ?? {};
    return `${firstname?.charAt(0) ?? ''} ${lastname?.charAt(0) ?? ''}`.trim();
  });
}

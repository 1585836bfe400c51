import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { add } from 'ionicons/icons';
import { AvatarComponent } from '../avatar.component';

/** Leads a row of friends. */
@Component({
  selector: 'nv-add-friend-tile',
  template: `
    <button type="button" (click)="nvSelect.emit()">
      <nv-avatar style="--nv-avatar-background: transparent"><ion-icon name="add" /></nv-avatar>
      <span>{{ 'button.add' | translate }}</span>
    </button>
  `,
  styleUrl: './tile.scss',
  imports: [AvatarComponent, IonIcon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AddFriendTileComponent {
  readonly nvSelect = output();

  constructor() {
    addIcons({ add });
  }
}

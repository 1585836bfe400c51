import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { search } from 'ionicons/icons';
import { HeaderButtons } from './header-buttons';

/** The large heading that a tab begins with. Scrolled away, `nv-tabbar-header` takes its place. */
@Component({
  selector: 'nv-tab-title',
  template: `
    <h1>{{ title() }}<ng-content /></h1>
    @if (showSearch()) {
      <ion-button
        fill="clear"
        color="dark"
        [attr.aria-label]="'button.search' | translate"
        (click)="openSearch()"
      >
        <ion-icon slot="icon-only" name="search" aria-hidden="true" />
      </ion-button>
    }
  `,
  styleUrl: './tab-title.component.scss',
  imports: [IonButton, IonIcon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TabTitleComponent extends HeaderButtons {
  /** Or what stands inside, where the server has written it. */
  readonly title = input<string>();

  constructor() {
    super();
    addIcons({ search });
  }
}

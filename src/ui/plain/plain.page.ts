import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe } from '@ngx-translate/core';
import { RouterService } from '../../core/navigation/router.service';
import { BackButtonComponent } from '../back-button/back-button.component';
import { EmptyComponent } from '../empty/empty.component';

/** Stands in for a screen that is not built yet. */
@Component({
  selector: 'nv-plain-page',
  templateUrl: './plain.page.html',
  imports: [
    BackButtonComponent,
    EmptyComponent,
    IonButtons,
    IonContent,
    IonHeader,
    IonToolbar,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlainPage {
  protected readonly root = `/app/${inject(RouterService).currentTab}`;
}

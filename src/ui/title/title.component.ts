import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';

/** A heading line. Long headings wrap. */
@Component({
  selector: 'nv-title',
  template: `
    <ion-item lines="none">
      <ion-label class="ion-text-wrap"><ng-content /></ion-label>
    </ion-item>
  `,
  styleUrl: './title.component.scss',
  imports: [IonItem, IonLabel],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TitleComponent {}

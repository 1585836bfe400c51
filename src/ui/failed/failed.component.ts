import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';

/** Something could not be loaded: says what, and offers another try. */
@Component({
  selector: 'nv-failed',
  template: `
    <h2>{{ heading() }}</h2>
    <p>{{ text() || ('failed.text' | translate) }}</p>
    <ion-button fill="outline" (click)="nvRetry.emit()">{{
      'failed.retry' | translate
    }}</ion-button>
  `,
  styleUrl: '../empty/empty.component.scss',
  imports: [IonButton, TranslatePipe],
  host: { role: 'status' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FailedComponent {
  readonly heading = input.required<string>();
  readonly text = input<string>();
  readonly nvRetry = output();
}

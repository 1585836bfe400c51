import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { IonToggle } from '@ionic/angular/ion-toggle';

/**
 * Asks for a change and shows only what has been confirmed: whatever comes of the request, a
 * refusal or a failure too, the toggle stands as the setting does.
 */
@Component({
  selector: 'nv-async-toggle',
  template: `
    <ion-item [lines]="lines()">
      <ion-toggle #toggle [checked]="value()" [disabled]="disabled()" (ionChange)="request(toggle)">
        <ng-content />
      </ion-toggle>
    </ion-item>
  `,
  styleUrl: './async-toggle.component.scss',
  imports: [IonItem, IonToggle],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AsyncToggleComponent {
  readonly value = input(false, { transform: booleanAttribute });
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly lines = input<'full' | 'inset' | 'none'>();
  readonly nvChange = output<boolean>();

  protected request(toggle: IonToggle): void {
    toggle.checked = this.value();
    this.nvChange.emit(!this.value());
  }
}

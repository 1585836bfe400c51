import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { ConnectionReturn } from '../../core/server/connection-return';

/** Stands where something would be that could not be loaded. Back online, it asks by itself. */
@Component({
  selector: 'nv-failed-note',
  template: `
    <p role="alert">{{ text() | translate }}</p>
    <ion-button fill="outline" (click)="nvRetry.emit()">
      {{ 'failed-note.retry' | translate }}
    </ion-button>
  `,
  styles: `
    :host {
      display: block;
      padding: var(--nv-space-6) var(--nv-space-4);
      text-align: center;
    }

    p {
      margin: 0 0 var(--nv-space-3);
      color: var(--nv-ink-soft);
    }

    ion-button {
      min-height: 48px;
    }
  `,
  imports: [IonButton, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FailedNoteComponent {
  /** The key of a sentence that says what is missing. */
  readonly text = input('failed-note.text');
  readonly nvRetry = output();

  constructor() {
    inject(ConnectionReturn)
      .returned$.pipe(takeUntilDestroyed())
      .subscribe(() => this.nvRetry.emit());
  }
}

/*
 * Shows one row whose label and click depend on a flag in the store: while an update is available
 * a tap dispatches updateApp, otherwise checkForUpdate. The component keeps no state of its own.
 * The template reads the selector's signal, so a change in the store is enough to swap the row.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { syncOutline } from 'ionicons/icons';
import { AppUpdateActions } from '../../store/actions/app-update.actions';
import { AppUpdateSelectors } from '../../store/selectors/app-update.selectors';
import { RootState } from '../../store/state/root.state';

/** A new version of the app: to look for, and to take. */
@Component({
  selector: 'nv-app-update',
  template: `
    @if (isAvailable()) {
      <ion-item button [detail]="true" detailIcon="sync-outline" (click)="updateApp()">
        {{ 'update.available' | translate }}
      </ion-item>
    } @else {
      <ion-item button [detail]="true" detailIcon="sync-outline" (click)="checkForUpdate()">
        {{ 'update.check' | translate }}
      </ion-item>
    }
  `,
  styleUrl: '../account/section.scss',
  imports: [IonItem, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AppUpdateComponent {
  private readonly store = inject<Store<RootState>>(Store);
  protected readonly isAvailable = this.store.selectSignal(
    AppUpdateSelectors.selectUpdateAvailable,
  );

  constructor() {
    // Both rows ask for this icon by the name sync-outline, which resolves only once it has been
    // registered here.
    addIcons({ syncOutline });
  }

  protected checkForUpdate(): void {
    // The flag travels with the action, so its handlers can tell that a tap asked for the check.
    this.store.dispatch(AppUpdateActions.checkForUpdate({ manually: true }));
  }

  protected updateApp(): void {
    this.store.dispatch(AppUpdateActions.updateApp());
  }
}

/*
 * Explains the use of the data and has one button, which makes iOS ask its own question. The
 * answer is stored as allowTracking through updateTrackingSettings, and after that the surrounding
 * modal closes. A failed request takes the same path as a refusal.
 */
import { ChangeDetectionStrategy, Component, ElementRef, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { ProfileActions } from '../../store/actions/profile.actions';
import { DynamicHeaderDirective } from '../../ui/directives/dynamic-header.directive';
import { ROLLBAR } from '../plugins/error-reporter.plugin';
import {
  TRACKING_PERMISSION_PLUGIN,
  TrackingPermission,
} from '../plugins/tracking-permission.plugin';

/** Says what the data is good for, before iOS asks whether the app may follow the visitor. */
@Component({
  selector: 'nv-ios-custom-ad-tracking-popup',
  template: `
    <ion-header nvDynamicHeader scrollContainer="ion-content" [scope]="sheet"
      ><ion-toolbar
    /></ion-header>
    <ion-content>
      <h1>{{ 'ad-tracking.title' | translate }}</h1>
      <p>{{ 'ad-tracking.text' | translate }}</p>
      <div>
        <ion-button (click)="showNativePopup()">{{ 'button.continue' | translate }}</ion-button>
      </div>
    </ion-content>
  `,
  styleUrl: './explainer.scss',
  imports: [DynamicHeaderDirective, IonButton, IonContent, IonHeader, IonToolbar, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IosCustomAdTrackingPopupComponent {
  private readonly store = inject(Store);
  private readonly permission = inject(TRACKING_PERMISSION_PLUGIN);
  private readonly rollbar = inject(ROLLBAR);
  /**
   * Also the `scope` of the header directive in the template, which is why the ElementRef is kept
   * and not just its element.
   */
  protected readonly sheet = inject<ElementRef<HTMLElement>>(ElementRef);
  private isAsking = false;

  protected async showNativePopup(): Promise<void> {
    // The flag is never reset, so a second tap neither asks again nor sends a second action.
    if (this.isAsking) return;
    this.isAsking = true;
    // The error is reported here and becomes undefined, so the steps below still run and the
    // visitor isn't stuck in the sheet.
    const permission = await this.permission.request().catch((error: unknown) => {
      this.rollbar.error('Asking for the tracking permission failed.', error);
      return undefined;
    });
    // Only Authorized is a consent; any other status, and undefined after a failure, gives false.
    const allowTracking = permission === TrackingPermission.Authorized;
    this.store.dispatch(
      ProfileActions.updateTrackingSettings({ privacySettings: { allowTracking } }),
    );
    void this.sheet.nativeElement.closest('ion-modal')?.dismiss();
  }
}

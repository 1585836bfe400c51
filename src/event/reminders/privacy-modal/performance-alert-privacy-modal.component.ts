import { ChangeDetectionStrategy, Component, computed, ElementRef, inject } from '@angular/core';
import type { AlertOptions } from '@ionic/angular';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AlertActions } from '../../../store/actions/alert.actions';
import { ProfileActions } from '../../../store/actions/profile.actions';
import { UserSelectors } from '../../../store/selectors/user.selectors';
import { RootState } from '../../../store/state/root.state';
import { AsyncToggleComponent } from '../../../ui/async-toggle/async-toggle.component';
import { CloseButtonComponent } from '../../../ui/close-button/close-button.component';
import { DynamicHeaderDirective } from '../../../ui/directives/dynamic-header.directive';
import { FooterComponent } from '../../../ui/footer/footer.component';
import { TitleComponent } from '../../../ui/title/title.component';
import { canNotify } from '../reminder-consent';

/** Asks for the settings without which no alert could reach the visitor. */
@Component({
  selector: 'nv-performance-alert-privacy-modal',
  templateUrl: './performance-alert-privacy-modal.component.html',
  styleUrl: './performance-alert-privacy-modal.component.scss',
  imports: [
    AsyncToggleComponent,
    CloseButtonComponent,
    DynamicHeaderDirective,
    FooterComponent,
    IonButtons,
    IonContent,
    IonHeader,
    IonToolbar,
    TitleComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PerformanceAlertPrivacyModalComponent {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly translate = inject(TranslateService);
  protected readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  protected readonly settings = this.store.selectSignal(UserSelectors.selectPrivacySettings);
  protected readonly canContinue = computed(() => canNotify(this.settings()));

  /** Nobody is written to whose taste we may not know. What is on can always be switched off. */
  protected isLocked(
    setting: 'marketingMessagesSettingMail' | 'marketingMessagesSettingPush',
  ): boolean {
    const settings = this.settings();
    return !settings?.allowTracking && !settings?.[setting];
  }

  protected updateTracking(allowTracking: boolean): void {
    this.store.dispatch(ProfileActions.updateTracking({ allowTracking }));
  }

  protected updateEmailSettings(marketingMessagesSettingMail: boolean): void {
    const privacySettings = { marketingMessagesSettingMail };
    this.store.dispatch(ProfileActions.updateEmailSettings({ privacySettings }));
  }

  protected updatePushSettings(marketingMessagesSettingPush: boolean): void {
    const privacySettings = { marketingMessagesSettingPush };
    this.store.dispatch(ProfileActions.updatePushSettings({ privacySettings }));
  }

  protected continue(): void {
    if (this.canContinue()) this.dismiss(true);
    else this.store.dispatch(AlertActions.create({ options: this.createWarning() }));
  }

  protected dismiss(canContinue = false): void {
    void this.host.nativeElement.closest('ion-modal')?.dismiss({ canContinue });
  }

  private createWarning(): AlertOptions {
    return {
      header: 'performance.performance-alerts.permissions.alert.header',
      message: 'performance.performance-alerts.permissions.alert.message',
      buttons: [
        { text: this.translate.instant('button.cancel'), role: 'cancel' },
        {
          text: this.translate.instant('performance.performance-alerts.permissions.alert.reject'),
          handler: () => this.dismiss(),
        },
      ],
    };
  }
}

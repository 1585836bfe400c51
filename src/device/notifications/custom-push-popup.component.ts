/*
 * Shows the reasons for push messages and turns the visitor's answer into one
 * changeNotificationSettings action. The yes button first lets the push plugin ask the system, and
 * its answer goes to `dismiss`; the no button and the close button go there directly with a
 * refusal. `dismiss` is the one way out: it reports the decision and then closes the surrounding
 * modal.
 */
import { ChangeDetectionStrategy, Component, ElementRef, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { checkbox } from 'ionicons/icons';
import { ProfileActions } from '../../store/actions/profile.actions';
import { CloseButtonComponent } from '../../ui/close-button/close-button.component';
import { PUSH_PLUGIN } from '../plugins/push.plugin';

/** Says what push messages are good for, before the system asks its own short question. */
@Component({
  selector: 'nv-custom-push-popup',
  template: `
    <ion-header>
      <ion-toolbar>
        <ion-title>{{ 'push.alert.title' | translate }}</ion-title>
        <ion-buttons slot="end"><nv-close-button (nvClick)="dismiss()" /></ion-buttons>
      </ion-toolbar>
    </ion-header>
    <ion-content>
      <h2>{{ 'push.text.0' | translate }}</h2>
      <ul>
        @for (reason of reasons; track reason) {
          <li>
            <ion-icon name="checkbox" aria-hidden="true" />
            <span>
              {{ 'push.text.' + reason | translate }}
              <strong>{{ 'push.text.' + reason + '-' + reason | translate }}</strong>
            </span>
          </li>
        }
      </ul>
      <div>
        <ion-button fill="outline" (click)="dismiss()">{{ 'button.no' | translate }}</ion-button>
        <ion-button (click)="enablePush()">{{ 'button.yes' | translate }}</ion-button>
      </div>
    </ion-content>
  `,
  styleUrl: './explainer.scss',
  imports: [
    CloseButtonComponent,
    IonButton,
    IonButtons,
    IonContent,
    IonHeader,
    IonIcon,
    IonTitle,
    IonToolbar,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustomPushPopupComponent {
  private readonly store = inject(Store);
  private readonly push = inject(PUSH_PLUGIN);
  private readonly sheet = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /**
   * Each number makes two translation keys: 1 gives 'push.text.1' and, in bold, 'push.text.1-1'.
   * Key 0 is the heading and stays out of the list.
   */
  protected readonly reasons = [1, 2, 3];
  private isDecided = false;

  constructor() {
    // ion-icon finds an icon by its name only after it has been registered.
    addIcons({ checkbox });
  }

  protected async enablePush(): Promise<void> {
    // A request that fails counts as a refusal, so the popup still closes.
    const permission = await this.push.request().catch(() => 'denied');
    this.dismiss(permission === 'granted');
  }

  /** Decides once, however often and wherever the visitor taps. */
  protected dismiss(allowPush = false): void {
    // The buttons still work while the system's question is pending. If the visitor closes the
    // popup meanwhile, that refusal stands and the later answer is ignored.
    if (this.isDecided) return;
    this.isDecided = true;
    this.store.dispatch(ProfileActions.changeNotificationSettings({ allowPush }));
    // The modal is looked up from the host element; outside a modal there is nothing to close and
    // only the action is sent.
    void this.sheet.closest('ion-modal')?.dismiss();
  }
}

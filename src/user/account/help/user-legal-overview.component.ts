import { ChangeDetectionStrategy, Component, computed, inject, Type } from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { Overlays } from '../../../core/overlay/overlays';
import { FAQ } from '../../../core/ports/faq';
import { SUPPORT_FORM } from '../../../core/ports/support-form';
import { ZendeskSupportFormType } from '../../../store/model/account.enums';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { LegalTextType } from '../../../store/model/legal';
import { AuthSelectors } from '../../../store/selectors/auth.selectors';
import { readNow } from '../../../store/state/access';
import { RootState } from '../../../store/state/root.state';
import { hasHelpDesk } from './has-help-desk';

type LoadScreen = () => Promise<Type<unknown>>;

/** Answers, the small print, and somebody to ask. */
@Component({
  selector: 'nv-user-legal-overview',
  template: `
    <ion-list lines="inset">
      <ion-item lines="none">
        <h2>{{ 'user.moreinfo.title' | translate }}</h2>
      </ion-item>
      @if (faq; as load) {
        <ion-item button [detail]="true" (click)="openFaq(load)">
          {{ 'user.moreinfo.faq' | translate }}
        </ion-item>
      }
      <ion-item button [detail]="true" (click)="openLegalText('TERMS_AND_CONDITIONS')">
        {{ 'user.moreinfo.agb' | translate }}
      </ion-item>
      <ion-item button [detail]="true" (click)="openLegalText('PRIVACY_POLICY')">
        {{ 'user.moreinfo.ds' | translate }}
      </ion-item>
      @if (hasHelpDesk() && supportForm; as load) {
        <ion-item button [detail]="true" (click)="openZendeskForm(load)">
          {{ 'user.moreinfo.need-help' | translate }}
        </ion-item>
      }
    </ion-list>
  `,
  styleUrl: '../section.scss',
  imports: [IonItem, IonList, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserLegalOverviewComponent {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly overlays = inject(Overlays);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  protected readonly faq = inject(FAQ, { optional: true });
  protected readonly supportForm = inject(SUPPORT_FORM, { optional: true });
  protected readonly hasHelpDesk = computed(() => hasHelpDesk(this.saleschannelConfig()));

  protected openFaq(load: LoadScreen): void {
    void this.overlays.openSheet({ component: load() });
  }

  protected openLegalText(legalTextType: LegalTextType): void {
    void this.overlays.openSheet({
      component: import('../../../content/legal/legal-text.component').then(
        ({ default: LegalTextComponent }) => LegalTextComponent,
      ),
      componentProps: { legalTextType },
    });
  }

  protected openZendeskForm(load: LoadScreen): void {
    // The help desk learns from the account who asks.
    const isLoggedIn = readNow(this.store, AuthSelectors.authenticated);
    void this.overlays.openSheet({
      component: load(),
      componentProps: {
        hiddenFields: isLoggedIn ? ['name', 'email'] : [],
        supportFormType: ZendeskSupportFormType.GeneralRequest,
      },
    });
  }
}

/*
 * Draws a list of rows, each of which opens a sheet over the user page: the answers to common
 * questions, one of two legal texts, or a form for the help desk. A sheet's component is imported
 * on the tap, so none of them has to be there when the section is drawn. The configuration decides
 * through a computed signal whether the row for the help desk is shown, while the store is asked
 * for the login not before that row is tapped.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { Overlays } from '../../../core/overlay/overlays';
import { ZendeskSupportFormType } from '../../../store/model/account.enums';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { LegalTextType } from '../../../store/model/legal';
import { AuthSelectors } from '../../../store/selectors/auth.selectors';
import { readNow } from '../../../store/state/access';
import { RootState } from '../../../store/state/root.state';
import { hasHelpDesk } from './has-help-desk';

/** Answers, the small print, and somebody to ask. */
@Component({
  selector: 'nv-user-legal-overview',
  template: `
    <ion-list lines="inset">
      <ion-item lines="none">
        <h2>{{ 'user.moreinfo.title' | translate }}</h2>
      </ion-item>
      <ion-item button [detail]="true" (click)="openFaq()">
        {{ 'user.moreinfo.faq' | translate }}
      </ion-item>
      <ion-item button [detail]="true" (click)="openLegalText('TERMS_AND_CONDITIONS')">
        {{ 'user.moreinfo.agb' | translate }}
      </ion-item>
      <ion-item button [detail]="true" (click)="openLegalText('PRIVACY_POLICY')">
        {{ 'user.moreinfo.ds' | translate }}
      </ion-item>
      @if (hasHelpDesk()) {
        <ion-item button [detail]="true" (click)="openZendeskForm()">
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
  /**
   * Inside the arrow function the bare name is the imported function, not this field. A channel
   * with a SUBDOMAIN whose forms lack GeneralRequest gives false, and the row is gone.
   */
  protected readonly hasHelpDesk = computed(() => hasHelpDesk(this.saleschannelConfig()));

  protected openFaq(): void {
    void this.overlays.openSheet({
      component: import('../../faq/faq.component').then(
        ({ default: FaqComponent }) => FaqComponent,
      ),
    });
  }

  /**
   * One component serves both texts; which one it shows travels in componentProps, under a name
   * that the component has to know.
   */
  protected openLegalText(legalTextType: LegalTextType): void {
    void this.overlays.openSheet({
      component: import('../../../content/legal/legal-text.component').then(
        ({ default: LegalTextComponent }) => LegalTextComponent,
      ),
      componentProps: { legalTextType },
    });
  }

  protected openZendeskForm(): void {
    // The help desk learns from the account who asks.
    const isLoggedIn = readNow(this.store, AuthSelectors.authenticated);
    // The hidden fields are settled at this moment: a user gets a form without name and email, a
    // visitor gets an empty list and so has both to fill in. A login while the sheet is open
    // doesn't change them.
    void this.overlays.openSheet({
      component: import('../../support/zendesk-support-form.component').then(
        ({ ZendeskSupportFormComponent }) => ZendeskSupportFormComponent,
      ),
      componentProps: {
        hiddenFields: isLoggedIn ? ['name', 'email'] : [],
        supportFormType: ZendeskSupportFormType.GeneralRequest,
      },
    });
  }
}

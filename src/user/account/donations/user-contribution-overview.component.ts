/*
 * Lists donations with their title and amount. While the list is missing or empty nothing is
 * drawn, not even the heading. Rows are tracked by `orderId`, so it has to be unique within the
 * list; rows with a known id are kept when a new array arrives. Amounts have exactly two decimals
 * and the symbol of their own currency, so 12.5 shows as 12.50 in an English locale.
 */
import { CurrencyPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import { TranslatePipe } from '@ngx-translate/core';
import { Contribution } from '../../../store/model/contribution';

/** What the user has given. */
@Component({
  selector: 'nv-user-contribution-overview',
  template: `
    @if (contributions()?.length) {
      <ion-list lines="inset">
        <ion-item lines="none">
          <h2>{{ 'user.contributions.title' | translate }}</h2>
        </ion-item>
        @for (donation of contributions(); track donation.orderId) {
          <ion-item>
            <div class="text">
              <h3>{{ donation.contributionOption.title }}</h3>
              {{
                'user.contributions.amountDonated'
                  | translate
                    : {
                        amount: donation.amount | currency: donation.currency : 'symbol' : '1.2-2',
                      }
              }}
            </div>
          </ion-item>
        }
      </ion-list>
    }
  `,
  styleUrl: '../section.scss',
  imports: [CurrencyPipe, IonItem, IonList, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserContributionOverviewComponent {
  /**
   * Undefined until the parent binds a list, which looks the same as an empty one.
   */
  readonly contributions = input<readonly Contribution[]>();
}

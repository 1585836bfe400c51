import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { SUPPORT_FORM } from '../../../core/ports/support-form';
import { DateDisplayPipe } from '../../../store/format/date-display.pipe';
import { ZendeskSupportFormType } from '../../../store/model/account.enums';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { Rating } from '../../../store/model/event';
import { AuthSelectors } from '../../../store/selectors/auth.selectors';
import { RootState } from '../../../store/state/root.state';
import { RatingComponent } from '../../../ui/rating/rating.component';

/** One rating. Its author can change it, everybody else can report it. */
@Component({
  selector: 'nv-rating-item',
  templateUrl: './rating-item.component.html',
  styleUrl: './rating-item.component.scss',
  imports: [DateDisplayPipe, IonButton, RatingComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RatingItemComponent {
  readonly rating = input.required<Rating>();
  readonly nvEdit = output<Rating>();
  readonly nvRemove = output<number>();
  readonly nvReport = output<Rating>();
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  private readonly hasSupportForm = !!inject(SUPPORT_FORM, { optional: true });
  protected readonly userId = inject<Store<RootState>>(Store).selectSignal(
    AuthSelectors.selectUserId,
  );
  protected readonly isOwn = computed(() => this.userId() === this.rating().userId);
  protected readonly canReport = computed(() => {
    const { forms, SUBDOMAIN } = this.saleschannelConfig().ZENDESK ?? {};
    return (
      this.hasSupportForm && !!SUBDOMAIN && !!forms?.includes(ZendeskSupportFormType.ReportRating)
    );
  });

  protected edit(): void {
    this.nvEdit.emit(this.rating());
  }

  protected remove(): void {
    this.nvRemove.emit(this.rating().id);
  }

  protected report(): void {
    this.nvReport.emit(this.rating());
  }
}

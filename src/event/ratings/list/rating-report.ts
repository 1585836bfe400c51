import { inject, Injectable } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom, map, take } from 'rxjs';
import { Overlays } from '../../../core/overlay/overlays';
import { SUPPORT_FORM } from '../../../core/ports/support-form';
import { LoginService } from '../../../session/login/login.service';
import { AlertActions } from '../../../store/actions/alert.actions';
import { PermissionsActions } from '../../../store/actions/permissions.actions';
import { ProfileActions } from '../../../store/actions/profile.actions';
import { RatingActions } from '../../../store/actions/rating.actions';
import { formatDate } from '../../../store/format/date';
import { ZendeskSupportFormType } from '../../../store/model/account.enums';
import { Rating } from '../../../store/model/event';
import { Id } from '../../../store/model/key';
import { AuthSelectors } from '../../../store/selectors/auth.selectors';
import { readNow } from '../../../store/state/access';
import { RootState } from '../../../store/state/root.state';

const TEXTS = 'performance.rating.report.data.';

/** Hands a rating to the help desk, and spares the visitor its author from then on. */
@Injectable({ providedIn: 'root' })
export class RatingReport {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly actions$ = inject(Actions);
  private readonly loginService = inject(LoginService);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly supportForm = inject(SUPPORT_FORM, { optional: true });

  /** Whether the author is blocked now, so that other ratings are to be shown. */
  async send(rating: Rating, eventId: Id): Promise<boolean> {
    if (!this.supportForm || !(await this.isLoggedIn(eventId))) return false;
    const user = readNow(this.store, AuthSelectors.selectUser);
    const { userId } = rating;
    if (userId !== undefined && userId === user?.id) return false;
    if (!user?.emailAddressConfirmed) {
      this.askForConfirmation();
      return false;
    }
    const { data } = await this.overlays.openSheet<{ success?: boolean }>({
      component: this.supportForm(),
      componentProps: {
        supportFormType: ZendeskSupportFormType.ReportRating,
        prefill: {
          subject: this.translate.instant('support-form.report-rating.prefill.subject', {
            eventId: rating.eventId,
          }),
          additionalInformation: this.describe(rating),
        },
        hiddenFields: ['name', 'email', 'subject', 'attachments'],
      },
    });
    return !!data?.success && userId !== undefined && this.block(userId);
  }

  private async isLoggedIn(eventId: Id): Promise<boolean> {
    if (readNow(this.store, AuthSelectors.authenticated)) return true;
    if (!(await this.loginService.loginWithModal())) return false;
    this.store.dispatch(RatingActions.fetch({ eventId }));
    return true;
  }

  private block(userId: number): Promise<boolean> {
    const { blockUser, blockUserSuccess, blockUserError } = PermissionsActions;
    const outcome = firstValueFrom(
      this.actions$.pipe(
        ofType(blockUserSuccess, blockUserError),
        take(1),
        map(({ type }) => type === blockUserSuccess.type),
      ),
    );
    this.store.dispatch(blockUser({ userId }));
    return outcome;
  }

  private describe({ title, comment, rating, ratingDate, eventId, userId }: Rating): string {
    const date = formatDate(ratingDate, undefined, 'FFF');
    return Object.entries({ title, comment, rating, date, eventId, userId })
      .map(([name, value]) => `${this.translate.instant(TEXTS + name)}: ${value ?? ''}`)
      .join('\n');
  }

  private askForConfirmation(): void {
    const options = {
      header: 'cart-configuration.errors.server.REQUIRED_EMAILVERIFICATION_MISSING',
      buttons: [
        {
          text: 'auth.register.send-verification-mail',
          handler: () => this.store.dispatch(ProfileActions.sendVerificationMail()),
        },
        { text: 'Ok', role: 'cancel' },
      ],
    };
    this.store.dispatch(AlertActions.create({ options }));
  }
}
